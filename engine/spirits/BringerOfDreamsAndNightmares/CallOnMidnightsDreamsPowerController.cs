using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.BringerOfDreamsAndNightmares;

/// <summary>
/// With Zezir, gain 1 major power; if this card is forgotten for it, gain 1 energy for each Zezir, and the new card may be played now.
/// Or with invaders, 2 fear.
/// </summary>
public sealed class CallOnMidnightsDreamsPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return Choose(
            Option("Gain a Major Power", () => Run(MajorPowerResponse(land)), when: () => land.HasZezir),
            Option("2 {Fear}", () => Fear(2), when: () => land.HasInvaders()));
    }

    public Routine MajorPowerResponse(LandController land)
    {
        yield return GainPowerCard(Owner, Rules.MajorPowerDeck);

        if (GainedCard is not { } card || ForgottenCard?.PowerController != this)
            yield break;

        yield return GainEnergy(Owner, land.NumberOfZezir);
        yield return LetPlayCard(Owner, card);
    }
}
