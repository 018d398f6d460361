namespace Quillmarsh.Emberveil.View;

/// <summary>One page of the manual. What stands on it is a text of its own.</summary>
/// <param name="Section">It belongs to.</param>
/// <param name="Identifier">Unique in its section.</param>
/// <param name="Title">For whoever edits the table of contents.</param>
/// <param name="AtlasIndex">Of its pictures, where they are kept apart.</param>
public sealed record HelpPage(HelpSection Section, string Identifier, string Title, int AtlasIndex)
{
    /// <summary>By which its text and its template are found.</summary>
    public string Name => $"help_{Section.Identifier}_{Identifier}";
}
