using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Emberveil.Engine.Model.Definitions;

namespace Quillmarsh.Emberveil.View;

// What the player hasn't done yet. Easier games count here, too.
public sealed partial class DIZivuvaDedere
{
    /// <summary>Spirits that were played, scenarios that were won, and adversaries with each level that was beaten.</summary>
    private const string ExperienceKey = "Experience";

    /// <summary>One sentence for whoever has won: something that can be chosen and is new to him. Nothing if he has done it all.</summary>
    public static string FindNext(Game won)
    {
        var experience = FindExperience(won, isWin: true);

        if (won.Adversary?.Identifier is { } adversary && GameConstants.AvailableAdversaries.Contains(adversary))
        {
            int beaten = Enumerable.Range(0, HighestLevel + 1).Last(level => experience.Contains(adversary + level));

            if (beaten < HighestLevel)
                return $"Next: beat {DefinitionCache.FindDefinitionByIdentifier<AdversaryDefinition>(adversary)!.ShortTitle} at level {beaten + 1}.";
        }

        if (FindNew<SpiritDefinition>(GameConstants.AvailableSpirits, Stat_Wins_Prefix, Stat_Losses_Prefix).MinBy(static spirit => spirit.Complexity) is { } spirit)
            return $"Next: play {spirit.Title}.";

        return FindNew<ScenarioDefinition>(GameConstants.AvailableScenarios, Stat_Wins_Prefix).MinBy(static scenario => scenario.Difficulty) is { } scenario
            ? $"Next: win the scenario {scenario.Title}."
            : "";

        // Records are older than this, but know nothing of easier games: nobody is told that it would be the first time.
        IEnumerable<T> FindNew<T>(IEnumerable<string> all, params string[] records)
            where T : BaseDefinition, new() => all
                .Where(identifier => !experience.Contains(identifier) && !records.Any(record => GetStat(record + identifier) > 0))
                .Select(static identifier => DefinitionCache.FindDefinitionByIdentifier<T>(identifier)!);
    }

    private static void RememberExperience(Game game, bool isWin) => SaveProgressHashset(ExperienceKey, FindExperience(game, isWin));

    /// <summary>Those of this game and of all before it.</summary>
    private static HashSet<string> FindExperience(Game game, bool isWin)
    {
        var experience = GetProgressHashset(ExperienceKey);
        experience.UnionWith(game.Spirits.Select(static spirit => spirit.Identifier!));

        if (isWin && game.Adversary is { } adversary)
            experience.Add(adversary.Identifier! + (adversary.Level ?? 0));

        if (isWin && game.Scenario is { } scenario)
            experience.Add(scenario.Identifier!);

        return experience;
    }
}
