/*
 * Turns games and setup choices into named parameters and sends them through the inherited
 * analytics methods. GetGameParameters describes a game for the start, the end and any other game
 * event, so a change to its keys shows in all of them. Start and end go straight to Send as
 * standard events; the others are custom events and are marked important, as they would otherwise
 * end in the log.
 */
using System.Globalization;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.View;

/// <summary>Reports what is played and how.</summary>
public abstract class EVAnalyticsHelper : AnalyticsHelper
{
    public static Dictionary<string, object> GetGameParameters(Game game, bool isContinued = false)
    {
        Dictionary<string, object> parameters = [];

        for (int i = 0; i < game.Spirits.Count; i++)
        {
            var spirit = game.Spirits[i];
            string progression = spirit.SpiritUsesPowerProgression ? ":PP" : "";
            // A spirit "River" with power progression on board "A" becomes "River:PP:A" under
            // "Spirit0"; without progression it is "River:A". With no starting board, nothing
            // follows the last colon.
            parameters[$"Spirit{i}"] = $"{spirit.Identifier}{progression}:{spirit.StartingIslandBoard?.Identifier}";
        }

        AddIfAny("BlightCard", game.BlightCard.Identifier);
        AddIfAny("Scenario", game.Scenario?.Identifier);
        AddIfAny("Adversary", game.Adversary?.Identifier);
        // Level 0 is a level too and is sent as "0"; only a missing adversary or level leaves the
        // key out.
        AddIfAny("AdversaryLevel", game.Adversary?.Level is { } level ? Text(level) : null);
        // No practice modes join to an empty text, which AddIfAny drops.
        AddIfAny("ReducedDifficulty", string.Join(",", game.PracticeModeTypes));
        parameters["IsContinued"] = isContinued;
        return parameters;

        void AddIfAny(string key, string? value)
        {
            if (!string.IsNullOrEmpty(value))
                parameters[key] = value;
        }
    }

    public static void LogGameStart(Game game, bool isContinued)
    {
        // Send would drop the event anyway; leaving here also saves collecting the parameters and
        // the line in the log.
        if (!ServiceEnabled)
            return;

        Log.Debug($"Analytics LogGameStart: {isContinued}");
        Send(AnalyticsEvent.GameStart, parameters: GetGameParameters(game, isContinued));
    }

    public static void LogGameOver(Game game, EndingResult endingResult)
    {
        if (!ServiceEnabled)
            return;

        Log.Debug("Analytics LogGameOver");
        var parameters = GetGameParameters(game);
        parameters["EndingResult"] = endingResult.ToString();
        Send(AnalyticsEvent.GameOver, parameters: parameters);
    }

    public static void LogOtherGameEvent(string name, Game game, bool isContinued = false) => LogEvent(name, GetGameParameters(game, isContinued), important: true);

    public static void LogQuickPlayEvent(string name, int? numberOfPlayers = null, int? minimumDifficulty = null)
    {
        Dictionary<string, object> parameters = [];

        // A null means that nothing was asked for and leaves the key out, while 0 is sent as "0".
        if (numberOfPlayers is { } players)
            parameters["players"] = Text(players);

        if (minimumDifficulty is { } difficulty)
            parameters["difficultyMin"] = Text(difficulty);

        parameters["level"] = GameConstants.GetPlayerExperienceLevel().ToString();
        LogEvent(name, parameters, important: true);
    }

    public static void LogPowerProgressionToggle(string spirit, bool on) =>
        LogEvent("Toggle Power Progression", new Dictionary<string, object> { ["spirit"] = spirit, ["on"] = on }, important: true);

    public static void LogExperienceLevelEvent(string name, PlayerExperienceLevel level) =>
        LogEvent(name, new Dictionary<string, object> { ["level"] = level.ToString() }, important: true);

    /// <summary>
    /// Numbers go out as text in the same form on every system, whatever its language.
    /// </summary>
    private static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
