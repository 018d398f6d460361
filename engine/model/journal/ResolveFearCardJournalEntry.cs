namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>A fear card took effect.</summary>
public sealed class ResolveFearCardJournalEntry(Game game, FearCard fearCardResolved, int terrorLevel)
    : JournalEntry(game)
{
    public FearCard FearCardResolved { get; } = fearCardResolved;

    /// <summary>The terror level whose effect it was.</summary>
    public int TerrorLevel { get; } = terrorLevel;
}
