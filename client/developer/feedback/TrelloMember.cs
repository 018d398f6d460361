namespace Quillmarsh.Emberveil.View;

/// <summary>A tester.</summary>
public sealed record TrelloMember(string id, string fullName, string username);
