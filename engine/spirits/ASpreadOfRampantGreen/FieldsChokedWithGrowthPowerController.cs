/*
 * Offers a choice of two pushes, each only if the land holds the kind of piece it moves: with
 * towns but no Zezir, just the first is open.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.ASpreadOfRampantGreen;

/// <summary>Push 1 town, or push 3 Zezir.</summary>
public sealed class FieldsChokedWithGrowthPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return Choose(
            Option("Push 1 {Town}", () => Push(land, 1, Town), when: () => land.HasTowns),
            Option("Push 3 {Zezir}", () => Push(land, 3, Zezir), when: () => land.HasZezir));
    }
}
