using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>The invader cards slide one place on.</summary>
public class AdvanceInvaderCardsActionView : MoveCardsActionView
{
    public override Type ActionType => typeof(AdvanceInvaderCardsAction);
}
