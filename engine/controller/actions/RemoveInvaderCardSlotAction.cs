/*
 * Takes an invader card slot out of the game at once, first from the game's model by its location
 * and then from the rules by its controller.
 */
namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>The invaders lose a step on the way of their cards.</summary>
public class RemoveInvaderCardSlotAction(GameController gameController, BaseController? source, LocationController invaderSlotBeingRemoved)
    : GameAction(gameController, source)
{
    public LocationController InvaderSlotBeingRemoved { get; } = invaderSlotBeingRemoved;

    /// <summary>
    /// Both steps are plain calls in DoAction that wait for nothing, so no routine is needed.
    /// </summary>
    public override bool ShouldUseRoutines => false;

    public override void DoAction()
    {
        Game.RemoveInvaderCardSlot(InvaderSlotBeingRemoved.Location);
        Rules.ForgetInvaderCardSlot(InvaderSlotBeingRemoved);
    }

    public override string ToFriendlyString(bool pastTense) => $"{InvaderSlotBeingRemoved.Title} {(pastTense ? "was" : "is being")} removed.";
}
