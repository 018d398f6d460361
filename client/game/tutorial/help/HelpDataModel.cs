/*
 * Reads the manual's sections and pages from JSON and finds the neighbours of a page or section.
 * Pages are stepped through as one list across all sections, and both kinds of step share the same
 * wrapping arithmetic.
 */
using System.Text.Json;

namespace Quillmarsh.Emberveil.View;

/// <summary>The table of contents of the manual. Leafing goes round through all pages.</summary>
public sealed class HelpDataModel
{
    private readonly List<HelpSection> _sections = [];

    /// <summary>A text that can't be read is reported; the sections before the fault stay.</summary>
    public HelpDataModel(string jsonText)
    {
        try
        {
            using var document = JsonDocument.Parse(jsonText);

            foreach (var section in document.RootElement.GetProperty("sections").EnumerateArray())
                Add(section);
        }
        catch (Exception error) when (error is JsonException or KeyNotFoundException or InvalidOperationException or FormatException)
        {
            // Add puts a section into the list only after its last page was read, so the one with
            // the fault is missing as a whole, as are those after it.
            Log.Error("The manual's table of contents can't be read to its end. " + error.Message);
        }
    }

    public IReadOnlyList<HelpSection> Sections => _sections;

    public HelpPage FindNextPage(HelpPage page) => Step(page, 1);
    public HelpPage FindPreviousPage(HelpPage page) => Step(page, -1);
    public HelpSection FindNextSection(HelpSection section) => Step(_sections, section, 1);
    public HelpSection FindPreviousSection(HelpSection section) => Step(_sections, section, -1);

    private HelpPage Step(HelpPage page, int step) => Step([.. _sections.SelectMany(static section => section.Pages)], page, step);

    /// <summary>
    /// Adding the count keeps the remainder from going negative: with 5 items, back from index 0
    /// gives (0 - 1 + 5) % 5 = 4. The list must not be empty, or the division fails.
    /// </summary>
    private static T Step<T>(List<T> all, T item, int step) => all[(all.IndexOf(item) + step + all.Count) % all.Count];

    /// <summary>A section without a page couldn't be opened.</summary>
    private void Add(JsonElement data)
    {
        var section = new HelpSection(data.GetProperty("id").GetString()!, data.GetProperty("title").GetString()!);

        // Pages marked standaloneOnly are left out; a missing or false mark keeps them.
        foreach (var page in data.GetProperty("pages").EnumerateArray())
            if (!page.TryGetProperty("standaloneOnly", out var only) || !only.GetBoolean())
                section._pages.Add(new(section, page.GetProperty("id").GetString()!, page.GetProperty("title").GetString()!, (int)page.GetProperty("atlas").GetDouble()));

        if (section.Pages.Count > 0)
            _sections.Add(section);
    }
}
