/*
 * Offers two ways to deal with blight, each only while there is some to act on: gathering needs
 * blight in an adjacent land, removing needs it in the land itself.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>Gather 1 blight, or lose 1 energy and remove 1 blight.</summary>
public sealed class AbsorbCorruptionPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return Choose(
            Option(FirstLine, () => Gather(land, 1, Blight), when: () => Adjacent(land).Any(other => other.HasBlight)),
            Option(LastLine, () => Run(RemoveBlight(land)), when: () => land.HasBlight));
    }

    /// <summary>
    /// Joins cost and effect in one routine, so that a single option covers both.
    /// </summary>
    private Routine RemoveBlight(LandController land)
    {
        yield return PayEnergy(Owner, 1);
        yield return Remove(land, 1, Blight);
    }
}
