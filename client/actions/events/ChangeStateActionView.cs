using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>A banner announces the next step, and its lands light up.</summary>
public class ChangeStateActionView : GameActionView<ChangeStateAction>;
