namespace Quillmarsh.Emberveil.View;

/// <summary>Notes that resemble a new one.</summary>
public sealed record TrelloSearchResult(List<TrelloCard> cards);
