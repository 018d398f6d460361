/*
 * Bundles growth options of one spirit and tells whether all were used this turn. It stores no
 * progress but asks the options each time.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>Growth options that a spirit takes together.</summary>
public class GrowthGroupController(
    GameController gameController, IEnumerable<GrowthOptionController> growthOptionControllers, SpiritController ownerSpirit, int groupNumber)
    : BaseControllerSourced(gameController, ownerSpirit)
{
    /// <summary>
    /// Copied once, so later changes to the given sequence don't reach the group.
    /// </summary>
    public IReadOnlyList<GrowthOptionController> GrowthOptionControllers { get; } = [.. growthOptionControllers];
    public SpiritController OwnerSpiritController { get; } = ownerSpirit;

    /// <summary>0 for the always group, from 1 on for the others.</summary>
    public int GroupNumber { get; } = groupNumber;

    public override BaseModel? BaseModel => null;
    public override string Identifier => $"{OwnerSpiritController.Identifier} Growth Group {GroupNumber}";
    public override string Title => Identifier;

    /// <summary>
    /// A group without options counts as completed, because All is true for an empty list.
    /// </summary>
    public bool WasGrowthGroupCompletedThisTurn => GrowthOptionControllers.All(option => option.GrowthOption.UsedThisTurn == true);
}
