using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>Several cards go from place to place.</summary>
public class MoveCardsActionView : GameActionView<MoveCardsAction>;
