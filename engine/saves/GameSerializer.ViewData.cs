using System.Text.Json;
using System.Text.Json.Nodes;

namespace Quillmarsh.Emberveil.Engine.Model;

// What the screen keeps in a saved game.
public static partial class GameSerializer
{
    /// <summary>How many reports of a problem the player has saved with this game.</summary>
    public static int FeedbackSaveIndex { get; set; }

    /// <summary>Where the pieces stand on the screen, in its own words; it goes into the next save.</summary>
    public static string? PiecePlaces { get; set; }

    /// <summary>What the game has added to the player's records so far, in the screen's words; it goes into the next save.</summary>
    public static string? Deeds { get; set; }

    /// <summary>What <see cref="PiecePlaces"/> was when the game was saved. None for a new game, and where it can't be read.</summary>
    public static string? FindPiecePlaces(Game game) => FindText(game, "p");

    /// <summary>What <see cref="Deeds"/> was when the game was saved. None for a new game, and where it can't be read.</summary>
    public static string? FindDeeds(Game game) => FindText(game, "d");

    public static string GetViewData(ITutorialSwitch? tutorial)
    {
        var data = new JsonObject { ["s"] = FeedbackSaveIndex };

        if (tutorial != null)
            data["t"] = tutorial.IsTutorialEnabled;

        if (PiecePlaces != null)
            data["p"] = PiecePlaces;

        if (Deeds != null)
            data["d"] = Deeds;

        return data.ToJsonString();
    }

    public static void ProcessViewData(string? data, ITutorialSwitch? tutorial)
    {
        if (string.IsNullOrEmpty(data))
        {
            Log.Warning("ProcessViewData: view data is empty.");
            return;
        }

        try
        {
            if (JsonNode.Parse(data) is JsonObject values)
                UseViewData(values, tutorial);
            else
                Log.Warning("ProcessViewData: view data is not the right type.");
        }
        catch (Exception failure) when (failure is JsonException or InvalidOperationException or FormatException or ArgumentException)
        {
            Log.Warning($"ProcessViewData: Failed to load view data: {failure.Message}. Data = {data}");
        }
    }

    private static string? FindText(Game game, string name)
    {
        if (string.IsNullOrEmpty(game.ViewData))
            return null;

        try
        {
            return JsonNode.Parse(game.ViewData)?[name]?.GetValue<string>();
        }
        catch (Exception failure) when (failure is JsonException or InvalidOperationException)
        {
            Log.Warning($"FindText {name}: {failure.Message}");
            return null;
        }
    }

    private static void UseViewData(JsonObject values, ITutorialSwitch? tutorial)
    {
        if (values["s"] is { } index)
            FeedbackSaveIndex = index.GetValue<int>();

        if (tutorial == null)
            return;

        if (values["t"] is { } isEnabled)
            tutorial.EnableTutorial(isEnabled.GetValue<bool>());

        tutorial.EnablePostTutorialHints(tutorial.ArePostTutorialHintsWanted);
    }
}
