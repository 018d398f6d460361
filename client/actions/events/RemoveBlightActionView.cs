using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>Blight leaves a land.</summary>
public class RemoveBlightActionView : GameActionView<RemoveBlightAction>;
