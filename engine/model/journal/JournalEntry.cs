namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>One thing that has happened, stamped with the time at which it did.</summary>
public abstract class JournalEntry(Game game)
{
    public int TurnIndex { get; } = game.TurnIndex;
    public int StateIndex { get; } = game.StateIndex;

    /// <summary>None only before the first state of a game.</summary>
    public State? State { get; } = game.State;
}
