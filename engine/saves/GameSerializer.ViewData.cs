using System.Text.Json;
using System.Text.Json.Nodes;

namespace Quillmarsh.Emberveil.Engine.Model;

// What the screen keeps in a saved game.
public static partial class GameSerializer
{
    /// <summary>How many reports of a problem the player has saved with this game.</summary>
    public static int FeedbackSaveIndex { get; set; }

    public static string GetViewData(ITutorialSwitch? tutorial)
    {
        var data = new JsonObject { ["s"] = FeedbackSaveIndex };

        if (tutorial != null)
            data["t"] = tutorial.IsTutorialEnabled;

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
