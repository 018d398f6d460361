using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Play;

/// <summary>The content of the game that has rules. Games without a screen are played with nothing else.</summary>
public static class PlayableContent
{
    public static IReadOnlyList<string> SpiritIdentifiers { get; } =
        Find(Constants.AvailableSpiritIdentifiers, spirit => $"{spirit}.{spirit}SpiritController");

    public static IReadOnlyList<string> BlightCardIdentifiers { get; } =
        Find(Constants.AvailableBlightCardIdentifiers, card => $"{card}BlightCardController");

    public static IReadOnlyList<string> FearCardIdentifiers { get; } =
        Find(Constants.AvailableFearCardIdentifiers, card => $"FearCards.{card}FearCardController");

    public static IReadOnlyList<string> MajorPowerCardIdentifiers { get; } =
        Find(Constants.AvailableMajorPowerCardIdentifiers, card => $"PowerCards.{card}PowerController");

    public static IReadOnlyList<string> MinorPowerCardIdentifiers { get; } =
        Find(Constants.AvailableMinorPowerCardIdentifiers, card => $"PowerCards.{card}PowerController");

    public static IReadOnlyList<string> AdversaryIdentifiers { get; } =
        Find(Constants.AvailableAdversaryIdentifiers, adversary => $"Adversaries.{adversary}AdversaryController");

    public static IReadOnlyList<string> ScenarioIdentifiers { get; } =
        Find(Constants.AvailableScenarioIdentifiers, scenario => $"Scenarios.{scenario}ScenarioController");

    public static Game CreateGame(
        int seed,
        IReadOnlyList<string> boards,
        IReadOnlyList<string> spirits,
        string? adversary = null,
        int? adversaryLevel = null,
        string? scenario = null) => new(
            boards,
            DefaultBoardLayout.Create(boards),
            spirits,
            BlightCardIdentifiers[(int)((uint)seed % BlightCardIdentifiers.Count)],
            adversaryIdentifier: adversary,
            adversaryLevel: adversaryLevel,
            scenarioIdentifier: scenario,
            includeFearCardIdentifiers: FearCardIdentifiers,
            randomSeed: seed,
            allowedMinorPowerCardIdentifiers: MinorPowerCardIdentifiers,
            allowedMajorPowerCardIdentifiers: MajorPowerCardIdentifiers);

    private static IReadOnlyList<string> Find(IEnumerable<string> identifiers, Func<string, string> getClassName) =>
        [.. identifiers.Where(identifier => RuleClasses.Find($"{typeof(GameController).Namespace}.{getClassName(identifier)}") != null)];
}
