namespace Quillmarsh.Emberveil.View;

/// <summary>A note on the testers' board.</summary>
public sealed record TrelloCard(string id, string url, string name);
