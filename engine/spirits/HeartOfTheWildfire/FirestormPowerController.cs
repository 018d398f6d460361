using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.HeartOfTheWildfire;

/// <summary>
/// 2 fire: 1 damage for every 2 fire. 4 fire, 1 air: for every fire. 5 fire, 2 air: it may also go to lands with blight and your presence.
/// 6 fire, 3 air: in one of them push all Zezir, destroy all invaders and beasts, and add 1 blight.
/// </summary>
public sealed class FirestormPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        if (Threshold(0))
        {
            int fire = CountElements(ElementType.Fire);
            yield return DamageAcross(Threshold(2) ? [land, .. FindLandsOnFire()] : [land], Threshold(1) ? fire : fire / 2);
        }

        if (Threshold(3))
            yield return InLands(
                1, FindLandsOnFire(), SelectLocationReason.PerformPower, burning => Run(ChooseLandFirestormResponse(burning)), "lands with {Blight} and {Presence}");
    }

    private IEnumerable<LandController> FindLandsOnFire() => LandsOf(Owner).Where(land => land.HasBlight);

    public Routine ChooseLandFirestormResponse(LandController land)
    {
        yield return Push(land, land.NumberOfZezir, Zezir);
        yield return DestroyAll(land, Invader, Beast);
        yield return Add(land, 1, Blight);
    }
}
