/*
 * Holds the texts and blight numbers of one card, read from its entry in the data file. LoadJSON
 * insists on the keys of the healthy side and leaves those of the blighted side optional, so null
 * there means that the card has no such value.
 */
using System.Text.Json;

namespace Quillmarsh.Emberveil.Engine.Model.Definitions;

/// <summary>A blight card with its healthy and its blighted side.</summary>
public class BlightCardDefinition : BaseDefinition
{
    public BlightCardDefinition()
    {
    }

    /// <summary>
    /// The base constructor already calls LoadJSON. Property initializers run before it, so they
    /// don't overwrite what was loaded.
    /// </summary>
    public BlightCardDefinition(string identifier)
        : base(identifier)
    {
    }

    public override string? JSONFilename => "BlightCardList";
    public override string? JSONBaseObjectName => "cards";

    public string Title { get; private set; } = "";
    public int HealthyIslandNumberPerPlayer { get; private set; }
    public IReadOnlyList<string> HealthyIslandBody { get; private set; } = [];

    /// <summary>Without it the card never turns: the game is lost when its blight has run out.</summary>
    public int? BlightedIslandNumberPerPlayer { get; private set; }
    public IReadOnlyList<string>? BlightedIslandBody { get; private set; }
    public string? BlightedIslandEffectTitle { get; private set; }
    public string? BlightedIslandEffectBody { get; private set; }

    public override void LoadJSON(JsonElement jsonObject)
    {
        // Comes first so that errors from the readers below can name the card.
        SetIdentifier(RequireString(jsonObject, "identifier"));
        Title = RequireString(jsonObject, "title");
        HealthyIslandNumberPerPlayer = RequireInteger(jsonObject, "healthyIslandNumberPerPlayer");
        HealthyIslandBody = RequireStrings(jsonObject, "healthyIslandBody");
        // The key must be left out to get null; a JSON null throws here.
        BlightedIslandNumberPerPlayer = GetInteger(jsonObject, "blightedIslandNumberPerPlayer");
        BlightedIslandBody = GetArrayStr(jsonObject, "blightedIslandBody");
        BlightedIslandEffectTitle = GetString(jsonObject, "blightedIslandEffectTitle");
        BlightedIslandEffectBody = GetString(jsonObject, "blightedIslandEffectBody");
    }
}
