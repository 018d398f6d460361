/*
 * Sends a power card to a place chosen by its type and leaves the move itself to MoveCardAction.
 * The base constructor gets null as destination; DoAction fills it in just before calling the base
 * body, so don't count on ToLocationController earlier.
 */
namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>A spirit gives a power card up. Only common cards may come to another spirit later.</summary>
public class ForgetPowerCardAction(GameController gameController, BaseController? source, PowerCardController powerCardController)
    : MoveCardAction(gameController, source, powerCardController, toLocationController: null, MoveCardReason.ForgettingPowerCard)
{
    public SpiritController? SpiritForgettingPowerCard { get; } = powerCardController.OwnerSpiritController;
    public PowerCardController PowerCardBeingForgotten => (PowerCardController)CardBeingMoved;

    public override void DoAction()
    {
        ToLocationController = PowerCardBeingForgotten.PowerType switch
        {
            PowerType.Unique => SpiritForgettingPowerCard?.OutOfGame,
            PowerType.Major => Rules.MajorPowerDiscard,
            _ => Rules.MinorPowerDiscard,
        };
        base.DoAction();
    }
}
