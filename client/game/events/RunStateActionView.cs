using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>Nothing to see: the step was announced before.</summary>
public class RunStateActionView : GameActionView<RunStateAction>;
