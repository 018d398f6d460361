/*
 * Records the use of a scenario's action, with its location or null where none was given.
 */
namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>The scenario's own action was used.</summary>
public sealed class ScenarioUniqueActionJournalEntry(Game game, Scenario scenario, Location? locationForAction)
    : JournalEntry(game)
{
    public Scenario Scenario { get; } = scenario;
    public Location? LocationForAction { get; } = locationForAction;
}
