/*
 * Each turn after the card has turned over, the spirits are picked one after another, and each
 * pick opens a choice between forgetting a power and destroying presence.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>Every turn: each spirit forgets a power or destroys 1 of its presence.</summary>
public sealed class MemoryFadesToDustBlightCardController(GameController? gameController, BlightCard blight) : BlightCardController(gameController, blight)
{
    public override bool ImplementsBlightedIslandEffect => true;

    /// <summary>
    /// As many picks as there are spirits, with each one struck out once picked, give every spirit
    /// one turn: 3 spirits mean 3 picks, in an order the players choose.
    /// </summary>
    public override Routine BlightedIslandEffect()
    {
        yield return Run(Rules.SelectSpiritsAndDoAction(
            this, _ => true, ForgetOrDestroyForSpirit, SelectSpiritReason.ForgetPowerOrDestroyPresence, numberOfSpirits: NumberOfSpirits, eliminateOptions: true));
    }

    /// <summary>
    /// The options are lambdas, so neither routine is created before its option is chosen.
    /// </summary>
    private Routine ForgetOrDestroyForSpirit(BaseController source, SpiritController spirit) =>
        Rules.ActivateSelectEffect(
            source,
            spirit,
            [
                new(GameController, "Forget a Power", () => Rules.SelectAndForgetPower(source, spirit, storedResults: null)),
                new(GameController, "Destroy 1 Presence", () => DestroyPresence(source, spirit)),
            ]);
}
