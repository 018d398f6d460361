namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>The invaders explored a land.</summary>
public sealed class ExploreJournalEntry(Game game, Land landExplored, InvaderCard? exploreSlotInvaderCard)
    : JournalEntry(game)
{
    public Land LandExplored { get; } = landExplored;

    /// <summary>The card that sent them; none for explorers whom a rule sent.</summary>
    public InvaderCard? ExploreSlotInvaderCard { get; } = exploreSlotInvaderCard;
}
