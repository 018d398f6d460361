using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>From now on each spirit gains 1 more energy and 1 more card play each turn.</summary>
public sealed class BackAgainstTheWallBlightCardController : BlightCardController
{
    public BackAgainstTheWallBlightCardController(GameController? gameController, BlightCard blight)
        : base(gameController, blight)
    {
        AddToAskList(AskType.SpiritEnergyPerTurnAdjustment);
        AddToAskList(AskType.SpiritCardPlaysPerTurnAdjustment);
    }

    public override int? AskForSpiritEnergyPerTurnAdjustment() => IsFlipped ? 1 : null;

    public override int? AskForSpiritCardPlaysPerTurnAdjustment() => IsFlipped ? 1 : null;
}
