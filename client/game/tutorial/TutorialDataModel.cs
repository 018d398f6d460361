using System.Text;
using System.Text.Json;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>The script of the first game and the hints of later ones. It lasts as long as the game screen, also across an undo.</summary>
public sealed class TutorialDataModel
{
    /// <summary>In a list of choices: the player may also finish early.</summary>
    public const string RestrictedSkip = "skip";

    /// <summary>A hint that has been seen stands under it in the preferences.</summary>
    public const string PostTutorialKeyPrefix = "PopupShown-";

    private readonly List<OrderedDictionary<StateType, TutorialState>> _turns = [];
    private readonly List<TutorialPopup> _popups = [];
    private TutorialState? _pregameState;

    /// <summary>A damaged script keeps what could be read before the fault.</summary>
    public TutorialDataModel(string jsonText)
    {
        try
        {
            Read(JsonElement.Parse(jsonText));
        }
        catch (Exception error) when (error is JsonException or KeyNotFoundException or InvalidOperationException or FormatException)
        {
            Log.Error("Failed to load tutorial data! Check for JSON errors.");
            Log.Error(error.Message);
        }
    }

    public int NumberOfTurns => _turns.Count;

    internal IEnumerable<TutorialPopup> Hints => _popups;

    /// <summary>Of the opening show and the guided turns.</summary>
    internal IEnumerable<TutorialPopup> GuidedPopups => _turns.SelectMany(static turn => turn.Values).Prepend(_pregameState).OfType<TutorialState>().SelectMany(static state => state.Popups);

    /// <summary>Where the script has something to say in the state; without a state, at the opening show.</summary>
    public TutorialState? GetTutorialState(StateController? state, bool allowPregame)
    {
        if (state == null)
            return allowPregame ? _pregameState : null;

        int turn = state.GameController?.TurnIndex ?? 0;
        return turn < _turns.Count ? _turns[turn].GetValueOrDefault(state.StateType) : null;
    }

    /// <summary>The first hint that fits and hasn't been seen yet.</summary>
    public TutorialPopup? GetPopup(StateType? state, string? action, string? variant, string? activation) => _popups.Find(popup =>
        popup is { HasBeenShown: false, WillBeShown: false }
        && (state == null || popup.State == state)
        && (action == null || popup.Action == action)
        && (activation == null || popup.Activation == activation)
        && popup.Variant == variant
        && !popup.GetShownInPreferences());

    /// <summary>The tour has explained it: a hint would say it again.</summary>
    public void CountAsSeen(string activation) =>
        _popups.FindAll(popup => popup.Activation == activation && popup.Variant == null).ForEach(static popup => popup.SetShownInPreferences(true));

    /// <summary>Whoever plays the tutorial again sees the hints again.</summary>
    public void ResetPostTutorialHintPopups() => _popups.ForEach(static popup => popup.SetShownInPreferences(false));

    public override string ToString()
    {
        var text = new StringBuilder().AppendLine("** Pregame Sequence **").AppendLine($"{_pregameState}").AppendLine();

        foreach (var (index, turn) in _turns.Index())
        {
            text.AppendLine($"** Start of Turn {index + 1} **");

            foreach (var state in GameConstants.StateOrdering.Where(turn.ContainsKey))
                text.AppendLine($"State: {state}").AppendLine($"{turn[state]}");
        }

        text.AppendLine("** Post-Tutorial Hints (can appear in later games) **");
        _popups.ForEach(popup => text.AppendLine($"  ◦ {popup}"));
        return text.ToString();
    }

    private void Read(JsonElement script)
    {
        // The steps are counted through all turns.
        int step = 0;

        foreach (var turn in script.GetProperty("turns").EnumerateArray())
        {
            var states = new OrderedDictionary<StateType, TutorialState>();

            foreach (var state in turn.EnumerateObject())
            {
                var type = ScriptValues.ReadName<StateType>(state.Name);
                states[type] = new(type, step++, state.Value);
            }

            _turns.Add(states);
        }

        foreach (var popup in script.GetProperty("popups").EnumerateArray())
            _popups.Add(new(popup, moment: null));

        _pregameState = new(StateType.PlayerSetup, 0, script.GetProperty("pregame"));
    }
}
