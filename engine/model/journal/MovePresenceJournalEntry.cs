/*
 * Records one move of presence, which may cover several spirits and pieces. The movements are the
 * only source for the three sequences below, which are worked out anew at each reading.
 */
namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>Presence moved. The entry keeps the lists that it is given: never touch them again.</summary>
public sealed class MovePresenceJournalEntry(
    Game game, BaseModel? moveSource, List<Spirit> spiritsMovingPresence, List<(Presence Presence, Location? From, Location To)> presenceMovements)
    : JournalEntry(game)
{
    public readonly BaseModel? MoveSource = moveSource;
    public readonly List<Spirit> SpiritsMovingPresence = spiritsMovingPresence;
    public readonly List<(Presence Presence, Location? From, Location To)> PresenceMovements = presenceMovements;

    /// <summary>
    /// This sequence, the origins and the destinations follow the order of the movements, so items
    /// at the same position belong together. A movement without an origin keeps its place as null.
    /// </summary>
    public IEnumerable<Presence> PresenceBeingMoved => PresenceMovements.Select(movement => movement.Presence);
    public IEnumerable<Location?> PresenceOrigins => PresenceMovements.Select(movement => movement.From);
    public IEnumerable<Location> PresenceDestinations => PresenceMovements.Select(movement => movement.To);

    public override string ToString() =>
        $"{nameof(MovePresenceJournalEntry)}: MoveSource:{MoveSource?.Title} SpiritsMovingPresence: [{SpiritsMovingPresence.ToCommaList()}] "
        + $"PresenceBeingMoved: {PresenceBeingMoved.ToCommaList()}";
}
