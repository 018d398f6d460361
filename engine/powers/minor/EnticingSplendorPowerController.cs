/*
 * Draws pieces in from adjacent lands. Each option needs a matching piece in at least one
 * neighbour; what already stands in the land itself doesn't count.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>Gather 1 explorer or town, or up to 2 Zezir.</summary>
public sealed class EnticingSplendorPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return Choose(
            Option("Gather 1 {Explorer}/{Town}", () => Gather(land, 1, Explorer, Town), when: () => Adjacent(land).Any(HasExplorersOrTowns)),
            Option("Gather up to 2 {Zezir}", () => GatherUpTo(land, 2, Zezir), when: () => Adjacent(land).Any(other => other.HasZezir)));
    }

    /// <summary>
    /// Either type is enough, since the gather that this guards takes an explorer or a town.
    /// </summary>
    private static bool HasExplorersOrTowns(LandController land) => land.HasExplorers || land.HasTowns;
}
