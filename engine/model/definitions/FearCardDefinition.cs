/*
 * Reads one entry of the fear card list into an identifier, a title and the paragraphs of the
 * body, which the base class and its JSON helpers fetch by key.
 */
using System.Text.Json;

namespace Quillmarsh.Emberveil.Engine.Model.Definitions;

/// <summary>A fear card; its text has one paragraph for each terror level.</summary>
public class FearCardDefinition : BaseDefinition
{
    public FearCardDefinition()
    {
    }

    /// <summary>
    /// Knows only its identifier: title and body stay empty until LoadJSON runs.
    /// </summary>
    public FearCardDefinition(string identifier)
        : base(identifier)
    {
    }

    public override string? JSONFilename => "FearCardList";
    public override string? JSONBaseObjectName => "cards";

    public string Title { get; private set; } = "";
    public IReadOnlyList<string> Body { get; private set; } = [];

    public override void LoadJSON(JsonElement jsonObject)
    {
        SetIdentifier(RequireString(jsonObject, "identifier"));
        Title = RequireString(jsonObject, "title");
        Body = RequireStrings(jsonObject, "body");
    }
}
