namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>The players' part of the set-up is complete.</summary>
public sealed class GameSetupJournalEntry(Game game) : JournalEntry(game);
