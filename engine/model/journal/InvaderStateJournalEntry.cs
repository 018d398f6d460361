namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>
/// The lands in which the invaders will act in this state, fixed before they begin. The entry keeps the list that it is
/// given: never touch it again.
/// </summary>
public sealed class InvaderStateJournalEntry(Game game, List<Land> landsToActUpon)
    : JournalEntry(game)
{
    public List<Land> LandsToActUpon { get; } = landsToActUpon;
}
