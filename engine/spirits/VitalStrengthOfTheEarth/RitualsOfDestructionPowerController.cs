/*
 * Picks one of two strengths by the number of Zezir in the target land, then deals damage and, at
 * the greater strength, fear.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.VitalStrengthOfTheEarth;

/// <summary>2 damage. With at least 3 Zezir, 5 damage and 2 fear instead.</summary>
public sealed class RitualsOfDestructionPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        // Counted once before the damage, so losing Zezir to it cannot take away the fear.
        bool hasManyZezir = land.NumberOfZezir >= 3;
        yield return Damage(hasManyZezir ? 5 : 2);

        if (hasManyZezir)
            yield return Fear(2);
    }
}
