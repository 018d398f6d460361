using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>One card goes from place to place.</summary>
public class MoveCardActionView : GameActionView<MoveCardAction>;
