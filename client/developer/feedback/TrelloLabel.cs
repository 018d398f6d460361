namespace Quillmarsh.Emberveil.View;

/// <summary>Sorts notes.</summary>
public sealed record TrelloLabel(string id, string name);
