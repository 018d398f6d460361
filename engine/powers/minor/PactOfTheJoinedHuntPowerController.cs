using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>The spirit gathers 1 Zezir into one of its lands, and deals 1 damage per Zezir there.</summary>
public sealed class PactOfTheJoinedHuntPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(SpiritController spirit)
    {
        LetDecide(spirit);
        yield return InLands(1, LandsOf(spirit), SelectLocationReason.Gather, land => Gather(land, 1, Zezir));

        if (ChosenLand is { } huntingGround)
            yield return DamageBy(spirit, huntingGround.NumberOfZezir, huntingGround);
    }
}
