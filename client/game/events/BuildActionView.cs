using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>The new building is shown by the action that adds it.</summary>
public class BuildActionView : GameActionView<BuildAction>;
