using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>Gather up to 3 Zezir. Or with Zezir, 1 fear and push any number of explorers and towns.</summary>
public sealed class CallToFerocityPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return Choose(
            Option(FirstLine, () => GatherUpTo(land, 3, Zezir)),
            Option(LastLine, () => Run(DriveOut(land)), when: () => land.HasZezir));
    }

    private Routine DriveOut(LandController land)
    {
        yield return Fear(1);
        yield return PushAny(land, Explorer);
        yield return PushAny(land, Town);
    }
}
