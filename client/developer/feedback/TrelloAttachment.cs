namespace Quillmarsh.Emberveil.View;

/// <summary>What hangs on a note.</summary>
public sealed record TrelloAttachment(string id, string name, string url);
