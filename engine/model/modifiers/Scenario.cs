/*
 * Holds what a scenario adds to a game: its printed texts, a changing list of lands and one
 * location of its own. Texts and flags are read through the linked definition at each call, so
 * they need no copy here; without a definition they fall back to null, 0 or false. The lands are
 * game state, changed only through the add and remove methods. After loading, Deserialize finds
 * the definition again by Identifier.
 */
using Quillmarsh.Emberveil.Engine.Model.Definitions;

namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>The scenario of a game, with the lands and the place that its rules use.</summary>
public sealed class Scenario : GameModifier, DamageSource
{
    /// <summary>
    /// Kept in the order of adding. Nothing filters duplicates, so a land added twice stands here
    /// twice.
    /// </summary>
    private readonly List<Land> _scenarioLands = [];

    /// <summary>
    /// The base constructor runs first because the name of the location is built from Title, which
    /// reads the linked definition.
    /// </summary>
    public Scenario(ScenarioDefinition definition)
        : base(definition) =>
        ScenarioLocation = new Location(this, LocationType.Scenario, $"{Identifier}Scenario", $"{Title}'s ScenarioLocation");

    /// <summary>The lands that the rules of the scenario act on at present.</summary>
    public IReadOnlyList<Land> ScenarioLands => _scenarioLands;

    /// <summary>Where the scenario keeps cards and pieces of its own.</summary>
    public Location ScenarioLocation { get; private set; }

    public ScenarioDefinition? ScenarioDefinition => BaseDefinition as ScenarioDefinition;
    public override string? Title => ScenarioDefinition?.Title;
    public int Difficulty => ScenarioDefinition?.Difficulty ?? 0;
    public string? FlavorText => ScenarioDefinition?.FlavorText;
    public IReadOnlyList<string>? NotablyEasierBody => ScenarioDefinition?.NotablyEasierBody;
    public IReadOnlyList<string>? NotablyHarderBody => ScenarioDefinition?.NotablyHarderBody;
    public IReadOnlyList<string>? IntroductionBody => ScenarioDefinition?.IntroductionBody;
    public IReadOnlyList<string>? RulesChangesBody => ScenarioDefinition?.RulesChangesBody;
    public IReadOnlyList<string>? SetupChangesBody => ScenarioDefinition?.SetupChangesBody;
    public string? ScenarioUniqueActionDescription => ScenarioDefinition?.ScenarioUniqueActionDescription;
    public bool UseSpecialFearHandling => ScenarioDefinition?.UseSpecialFearHandling ?? false;
    public IReadOnlyList<string>? Victory => ScenarioDefinition?.Victory;

    /// <summary>
    /// Null because a scenario has no strength of its own; the rule that deals the damage must name
    /// the amount.
    /// </summary>
    public int? DamageToDeal => null;
    public bool IsIslandPiece => false;
    public bool IsSpirit => false;
    public bool IsPower => false;
    public bool IsScenario => true;

    public void AddScenarioLand(Land land) => _scenarioLands.Add(land);

    public void AddScenarioLands(IEnumerable<Land> lands) => _scenarioLands.AddRange(lands);

    /// <summary>
    /// Takes out only the first entry of the land, so one added twice remains once. A land that
    /// isn't listed changes nothing.
    /// </summary>
    public void RemoveScenarioLand(Land land) => _scenarioLands.Remove(land);

    public void RemoveScenarioLAnds(IEnumerable<Land> lands)
    {
        // The set is filled before the list changes, so even ScenarioLands itself may be passed
        // in. Unlike the single removal, this drops every entry of a land.
        var removed = lands.ToHashSet();
        _scenarioLands.RemoveAll(removed.Contains);
    }

    protected override void Deserialize() => SetDefinition(DefinitionCache.FindDefinitionByIdentifier<ScenarioDefinition>(Identifier));
}
