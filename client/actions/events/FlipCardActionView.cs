using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>A card turns over.</summary>
public class FlipCardActionView : GameActionView<FlipCardAction>;
