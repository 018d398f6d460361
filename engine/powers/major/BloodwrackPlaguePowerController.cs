using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>
/// Add 2 disease. Defend 1 per disease, here and in adjacent lands. 3 animal, 2 earth, 1 water: 2 fear, and 1 damage per disease, shared out
/// among the same lands.
/// </summary>
public sealed class BloodwrackPlaguePowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        var lands = Adjacent(land).Prepend(land).ToList();
        yield return Add(land, 2, Disease);
        yield return Defend(lands, land.NumberOfDiseases);

        if (!Threshold())
            yield break;

        yield return Fear(2);
        yield return DamageAcross(lands, land.NumberOfDiseases);
    }
}
