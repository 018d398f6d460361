using System.Text.Json;
using Quillmarsh.Emberveil.Engine;

namespace Quillmarsh.Emberveil.View;

/// <summary>Words of the narrator, and what lights up with them.</summary>
public sealed class TutorialPopup
{
    internal TutorialPopup(JsonElement entry, TutorialMoment? moment)
    {
        Moment = moment;
        string text = entry.GetProperty("text").GetString() ?? "";
        Text = Platform.IsMobilePlatform ? entry.GetText("mobileText") ?? text : text;
        Y = (Platform.IsMobilePlatform ? entry.GetNumber("mobileY") : null) ?? entry.GetNumber("y");
        Sprite = entry.GetText("sprite");
        IsModal = entry.GetFlag("modal");
        IsLastGuided = entry.GetFlag("lastGuided");
        RequireClick = entry.GetFlag("requireClick");
        State = entry.GetText("state") is { } state ? ScriptValues.ReadName<StateType>(state) : null;
        Action = entry.GetText("action");
        Variant = entry.GetText("variant");
        Activation = entry.GetText("activation");
        ZoomToLand = entry.GetText("zoomToLand");
        ResetZoom = entry.GetFlag("resetZoom");
        HighlightLands = entry.GetTexts("highlightLands");
        UnhighlightLands = entry.GetTexts("unhighlightLands");
        HighlightPieces = entry.GetTexts("highlightPieces");
        UnhighlightPieces = entry.GetTexts("unhighlightPieces");
        Teaches = entry.GetTexts("teaches");
        AllowActivations = entry.GetTexts("allows");
        HighlightInterface = entry.GetText("highlightInterface");
        UnhighlightInterface = entry.GetText("unhighlightInterface");
    }

    /// <summary>None for a hint.</summary>
    public TutorialMoment? Moment { get; }

    /// <summary>Its tokens are replaced when it is queued.</summary>
    public string Text { get; set; }

    /// <summary>The mood of the narrator.</summary>
    public string? Sprite { get; }
    public bool IsModal { get; }

    /// <summary>With it the player is left to herself.</summary>
    public bool IsLastGuided { get; }

    /// <summary>The game waits until it has been read.</summary>
    public bool RequireClick { get; }
    public float? Y { get; }

    // When a hint is wanted.
    public StateType? State { get; }
    public string? Action { get; }
    public string? Variant { get; }
    public string? Activation { get; }

    public string? ZoomToLand { get; }
    public bool ResetZoom { get; }
    public IReadOnlyList<string>? HighlightLands { get; set; }
    public IReadOnlyList<string>? UnhighlightLands { get; }
    public IReadOnlyList<string>? HighlightPieces { get; }
    public IReadOnlyList<string>? UnhighlightPieces { get; }

    /// <summary>Classes of prompts that need no hint in later games: it has explained them.</summary>
    public IReadOnlyList<string>? Teaches { get; }

    /// <summary>Prompts that are let go of as soon as it is shown, by a part of their identity.</summary>
    public IReadOnlyList<string>? AllowActivations { get; }
    public string? HighlightInterface { get; }
    public string? UnhighlightInterface { get; }

    // How far it has come.
    public bool WillBeShown { get; set; }
    public bool HasBeenShown { get; set; }
    public bool HasBeenClosed { get; set; }

    /// <summary>The game goes on when the player has clicked it away.</summary>
    public bool HoldsGame => IsModal || RequireClick;

    public string PreferenceKey() => TutorialDataModel.PostTutorialKeyPrefix + (Action ?? Activation) + Variant;

    public void SetShownInPreferences(bool shown) => TypedPreferences.SetBool(PreferenceKey(), shown);

    public bool GetShownInPreferences() => TypedPreferences.GetBool(PreferenceKey());

    public override string ToString()
    {
        string occasion = (Activation ?? Action) is { } name ? $" ({name}-{Variant})" : "";
        return $"{(IsModal ? "Modal Popup" : "Popup")}{occasion}: \"{Text}\"";
    }
}
