using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>Nothing to see: the pile looks the same.</summary>
public class FlipCardStackActionView : GameActionView<FlipCardStackAction>;
