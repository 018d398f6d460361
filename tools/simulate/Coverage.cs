using System.Collections.Concurrent;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Simulate;

/// <summary>Counts how often each part of the rules came up in the played games, and tells what never did.</summary>
internal sealed class Coverage
{
    private const string Powers = "powers";
    private const string Elements = "elements";
    private const string Growth = "growth";
    private const string Fear = "fear";
    private const string Endings = "endings";

    /// <summary>Of adversaries and scenarios only some can end a game, so nobody waits for these.</summary>
    private static readonly EndingResult[] _specialEndings = [EndingResult.WinScenario, EndingResult.LoseScenario, EndingResult.LoseAdversary];

    private readonly ConcurrentDictionary<(string Kind, string Name), int> _counts = new();

    public Coverage()
    {
        foreach (var ending in Enum.GetValues<EndingResult>().Except(_specialEndings))
            Expect(Endings, $"{ending}");
    }

    public static IReadOnlyList<string> Kinds { get; } = [Powers, Elements, Growth, Fear, Endings];

    /// <summary>Call it before the game is played.</summary>
    public void Watch(GameController rules)
    {
        foreach (var power in rules.PowerControllers)
            ExpectPower(power);

        foreach (var card in rules.FearDeck.FearCardControllers)
            Expect(Fear, $"{card.Identifier}");

        foreach (var (group, option) in rules.SpiritControllers.SelectMany(spirit => spirit.AllGrowthGroupControllers).SelectMany(GetOptions))
            Expect(Growth, GetName(group, option));

        rules.AddTrigger<UsePowerAction>(null, _ => true, CountUse, TriggerTiming.Before, TriggerPriority.Low);
    }

    /// <summary>Call it when the game has ended.</summary>
    public void Finish(GameController rules)
    {
        foreach (var entry in rules.Journal.FindJournalEntries<ResolveFearCardJournalEntry>())
            Count(Fear, $"{entry.FearCardResolved.Identifier}");

        foreach (var entry in rules.Journal.FindJournalEntries<UseGrowthOptionJournalEntry>())
            if (entry.GrowthOptionIndex is { } index)
                Count(Growth, GetName(rules.FindSpiritController(entry.SpirithWithGrowth)!.GetGrowthGroupControllerByIndex(entry.GrowthGroupNumber ?? 0), index));

        if (rules.EndingResult is { } ending)
            Count(Endings, $"{ending}");
    }

    /// <summary>False when something never came up that the run should not miss.</summary>
    public bool Print(TextWriter output, IReadOnlyList<string> mayMiss)
    {
        foreach (string kind in Kinds)
        {
            var counts = _counts.Where(count => count.Key.Kind == kind).OrderBy(count => count.Value).ThenBy(count => count.Key.Name, StringComparer.Ordinal).ToList();
            int missing = counts.Count(count => count.Value == 0);
            output.WriteLine($"{kind}: {counts.Count - missing} of {counts.Count} came up");

            foreach (var (key, count) in counts)
                output.WriteLine($"{(count == 0 ? "never" : count),8}  {key.Name}");
        }

        var missed = _counts.Where(count => count.Value == 0 && !mayMiss.Contains(count.Key.Kind)).GroupBy(count => count.Key.Kind).ToList();

        if (missed.Count > 0)
            output.WriteLine($"Never came up: {missed.ToCommaList(useWordAnd: true, selectPredicate: kind => $"{kind.Count()} of the {kind.Key}")}.");

        return missed.Count == 0;
    }

    private void ExpectPower(PowerController power)
    {
        Expect(Powers, $"{power.Identifier}");

        for (int i = 0; i < power.PowerElementOptions.Count; i++)
        {
            Expect(Elements, GetName(power, i, isMet: true));

            if (CanMiss(power, power.PowerElementOptions[i]))
                Expect(Elements, GetName(power, i, isMet: false));
        }
    }

    /// <summary>
    /// A card brings elements of its own, which may be enough. An innate power can't be used without elements: another option must allow it, and
    /// must not need as much as this one.
    /// </summary>
    private static bool CanMiss(PowerController power, PowerElementOption option)
    {
        if (power.OwnerPowerCardController is { } card)
            return Constants.AllElementTypes.Any(element => option.GetCost(element) > card.ElementTypes.Count(own => own == element));

        return power.PowerElementOptions.Any(other =>
            other != option && !other.RequiresAnotherElementOption && Constants.AllElementTypes.Any(element => other.GetCost(element) < option.GetCost(element)));
    }

    private Routine CountUse(UsePowerAction use)
    {
        var power = use.PowerToUse;
        Count(Powers, $"{power.Identifier}");

        for (int i = 0; i < power.PowerElementOptions.Count; i++)
            Count(Elements, GetName(power, i, power.ShouldUseElementalThreshold(use.PowerTarget, use.ElementsInUse, i)));

        yield break;
    }

    private static IEnumerable<(GrowthGroupController Group, int Option)> GetOptions(GrowthGroupController group) =>
        group.GrowthOptionControllers.Select((_, i) => (group, i));

    private static string GetName(GrowthGroupController group, int option) => $"{group.Identifier}, {group.GrowthOptionControllers[option].GrowthType}";

    private static string GetName(PowerController power, int option, bool isMet) => $"{power.Identifier} {(isMet ? "with" : "without")} option {option + 1}";

    private void Expect(string kind, string name) => _counts.TryAdd((kind, name), 0);

    private void Count(string kind, string name) => _counts.AddOrUpdate((kind, name), 1, (_, count) => count + 1);
}
