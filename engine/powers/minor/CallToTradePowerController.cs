using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>Gather up to 1 Zezir. Or up to terror level 2, gather 1 town, and ravages there become builds this turn.</summary>
public sealed class CallToTradePowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return Choose(
            Option(FirstLine, () => GatherUpTo(land, 1, Zezir), when: () => Adjacent(land).Any(other => other.HasZezir)),
            Option(LastLine, () => Run(BringTraders(land)), when: () => Rules.TerrorLevel <= 2));
    }

    private Routine BringTraders(LandController land)
    {
        yield return Gather(land, 1, Town);
        yield return Run(Rules.CreateCancelRavageStatusEffect(this, land, CancelActionType.Build));
    }
}
