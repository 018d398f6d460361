namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>
/// What has happened in the game, in order: rules that look back, loaded games, statistics and a few displays read it.
/// Entries are added at the end and stay as they are.
/// </summary>
public sealed partial class Journal(Game game)
{
    private readonly List<JournalEntry> _journalEntries = [];

    public Game Game { get; } = game;
    public IReadOnlyList<JournalEntry> JournalEntries => _journalEntries;

    /// <summary>Gives the index of the entry, which never changes.</summary>
    public int AddJournalEntry(JournalEntry entry)
    {
        _journalEntries.Add(entry);
        return _journalEntries.Count - 1;
    }

    public int? GetJournalIndexOfEntry(JournalEntry? entry) => entry == null ? null : _journalEntries.IndexOf<JournalEntry>(entry);

    public override string ToString() => $"[{nameof(Journal)}: JournalEntries={_journalEntries.ToCommaList()}]";
}
