/*
 * Changes a spirit's remaining card plays by a signed amount, in one plain call without a routine.
 */
namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>A spirit may play more cards this turn, or fewer.</summary>
public class AdjustCardPlaysAction : GameAction
{
    public AdjustCardPlaysAction(GameController gameController, BaseController? source, SpiritController spirit, int adjustment)
        : base(gameController, source)
    {
        SpiritAdjustingCardPlays = spirit;
        NumberOfCardPlays = adjustment;

        // Zero is only logged; the action is still built and, when carried out, passes 0 on to the
        // spirit.
        if (adjustment == 0)
            Log.Warning($"{GetType().Name} was called, but NumberOfCardPlays was set to 0, so nothing will happen.");
    }

    public SpiritController SpiritAdjustingCardPlays { get; }
    public int NumberOfCardPlays { get; }

    public override bool ShouldUseRoutines => false;

    public override void DoAction() => SpiritAdjustingCardPlays.Spirit.AdjustRemainingCardPlays(NumberOfCardPlays);

    /// <summary>
    /// The format has one section each for plus, minus and zero: 2 reads "+2", -1 reads "-1", 0
    /// reads "0".
    /// </summary>
    public override string ToFriendlyString(bool pastTense) => $"{SpiritAdjustingCardPlays.Title} gets {NumberOfCardPlays:+0;-0;0} card plays this turn.";
}
