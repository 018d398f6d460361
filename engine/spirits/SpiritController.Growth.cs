using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

// How a spirit may grow. What it has already taken stands in the journal of the current state.
public abstract partial class SpiritController
{
    /// <summary>Number 0, taken besides the others; none for most spirits.</summary>
    public GrowthGroupController? AlwaysGrowthGroupController { get; }

    /// <summary>The groups to choose from. The first has the number 1.</summary>
    public IReadOnlyList<GrowthGroupController> GrowthGroupControllers { get; }
    public List<GrowthGroupController> AllGrowthGroupControllers =>
        AlwaysGrowthGroupController is { } always ? [always, .. GrowthGroupControllers] : [.. GrowthGroupControllers];

    /// <summary>How many groups the spirit takes each turn, the always group not counted.</summary>
    public int NumberOfGrowthGroupsToUse => Spirit.NumberOfGrowthGroupsToUse;

    /// <summary>By position among all groups, not by group number.</summary>
    public int[]? GrowthGroupCosts => Spirit.GrowthGroupCosts;

    /// <summary>The groups that the spirit may take now.</summary>
    public List<GrowthGroupController> UsableGrowthGroupControllers
    {
        get
        {
            var entries = FindGrowthEntriesThisState();
            var usable = new List<GrowthGroupController>();

            if (AlwaysGrowthGroupController is { } always && !entries.Exists(entry => entry.IsAlwaysGrowthOption))
                usable.Add(always);

            var taken = GetTakenGroupNumbers(entries);

            if (taken.Count < NumberOfGrowthGroupsToUse)
                usable.AddRange(GrowthGroupControllers.Where(group => !taken.Contains(group.GroupNumber) && GetCostForGrowthGroup(group) <= Energy));

            return usable;
        }
    }

    /// <summary>The group with that group number.</summary>
    public GrowthGroupController GetGrowthGroupControllerByIndex(int index) =>
        AllGrowthGroupControllers[AlwaysGrowthGroupController == null ? index - 1 : index];

    /// <summary>By position among all groups. A missing cost is 0.</summary>
    public int GetCostForGrowthGroup(int index) => GrowthGroupCosts?.ElementAtOrDefault(index) ?? 0;

    public int GetCostForGrowthGroup(GrowthGroupController group) => GetCostForGrowthGroup(AllGrowthGroupControllers.IndexOf(group));

    internal List<UseGrowthOptionJournalEntry> FindGrowthEntriesThisState() =>
        Journal.FindJournalEntriesThisState<UseGrowthOptionJournalEntry>(entry => entry.SpirithWithGrowth == Spirit);

    /// <summary>Each number once, without the always group.</summary>
    internal static List<int> GetTakenGroupNumbers(IEnumerable<UseGrowthOptionJournalEntry> entries) =>
        [.. entries.Where(entry => !entry.IsAlwaysGrowthOption).Select(entry => entry.GrowthGroupNumber).OfType<int>().Distinct()];
}
