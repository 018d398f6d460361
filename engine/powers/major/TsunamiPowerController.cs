using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>
/// 2 fear. 8 damage. Destroy 2 Zezir. 3 water, 2 earth, 2 moon: in each other coastal land of the board, 1 fear, 4 damage and destroy 1 Zezir.
/// </summary>
public sealed class TsunamiPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return Fear(2);
        yield return Damage(8);
        yield return Destroy(land, 2, Zezir);

        if (!Threshold())
            yield break;

        var otherCoasts = FindLandControllers(other => other != land && other.OwnerBoard == land.OwnerBoard && other.IsCoastal(this)).ToList();

        if (otherCoasts.Count > 0)
            yield return InLands(null, otherCoasts, SelectLocationReason.PerformPower, coast => Run(PerformElementsActionsInLand(coast)), "coastal lands");
    }

    private Routine PerformElementsActionsInLand(LandController coast)
    {
        yield return Fear(1);
        yield return Damage(4);
        yield return Destroy(coast, 1, Zezir);
    }
}
