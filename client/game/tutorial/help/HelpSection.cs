namespace Quillmarsh.Emberveil.View;

/// <summary>Some pages of the manual under one title.</summary>
public sealed class HelpSection(string identifier, string title)
{
    internal readonly List<HelpPage> _pages = [];

    public string Identifier => identifier;
    public string Title => title;
    public IReadOnlyList<HelpPage> Pages => _pages;
}
