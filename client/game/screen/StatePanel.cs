using System.Numerics;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>
/// The banner that announces a phase, an event or the end. It lies over the panels of the spirits, so that the island stays free.
/// Whoever shows it waits until it has passed.
/// </summary>
public partial class StatePanel : Component, IStep
{
    /// <summary>While it is read, it goes on from so far left of the middle to so far right of it.</summary>
    private const float Drift = 50;

    // Set by the builder.
    public Image? BackgroundImage;
    public Atlas? SpriteAtlas;
    public Label? HeadingLabel, BodyLabel, NoteLabel;

    /// <summary>Hidden where the picture says it all.</summary>
    public Node? TextParent;

    /// <summary>The share of its height that lies beyond the edge of the screen.</summary>
    public float Overhang;

    /// <summary>The banner lies over the spirits, wherever they are.</summary>
    public bool IsInverted;

    /// <summary>Catches the click that ends the banner.</summary>
    public DimmingPanel? DimmingPanel;

    /// <summary>Lies above everything while a banner is shown: this is the last moment to take something back.</summary>
    public Canvas? UndoButtonCanvas;

    /// <summary>Beside it: whoever wants the menu doesn't want to turn over a card.</summary>
    public Canvas? MenuButtonCanvas;

    /// <summary>The parts of its way. With the last one it leaves.</summary>
    private Tween[] _way = [];

    /// <summary>A banner has come, or is gone.</summary>
    public event Action? Changed;

    /// <summary>The game can still be taken back to what was before.</summary>
    public bool IsShown => Node.IsActive;

    public Rect RectTransform => Node.Rect!;

    // Of any width that the window has.
    public Vector2 LeftOffscreenPosition => new(-RectTransform.Size.X, 0);
    public Vector2 RightOffscreenPosition => new(RectTransform.Size.X, 0);

    /// <summary>Right before each showing.</summary>
    public void Prepare()
    {
        Stretch();
        Node.SetActive(true);
        RectTransform.AnchoredPosition = LeftOffscreenPosition;
    }

    /// <summary>The pictures are painted one after the other while the game begins: none of them slides in as a blur. The banner itself is hidden then and runs nothing.</summary>
    public Routine PaintPictures()
    {
        // Others paint what they need when they need it.
        if (Assets.Synchronous)
            yield break;

        Stretch();

        foreach (string name in UsualSprites)
        {
            if (SpriteAtlas?["banner-" + name] is not { } sprite)
                continue;

            var fill = RectTransform.Size / sprite.Size;
            yield return sprite.WithSoftEnds.Load(Math.Max(fill.X, fill.Y));
        }
    }

    /// <summary>Gone at once, for another game.</summary>
    public void Cancel()
    {
        StopRoutines();
        DimmingPanel?.Hide(animated: false);
        PutAway();
    }

    public Routine Show(string bodyText, string headingText, string noteText, bool requireClick, string spriteName) =>
        Show(bodyText, headingText, noteText, requireClick ? GameConstants.ForeverDuration : GameConstants.StateChangePanelPauseDuration, spriteName);

    private Routine Show(string bodyText, string headingText, string noteText, float pause, string spriteName)
    {
        HeadingLabel?.Text = TextHelper.ReplaceTemplates(headingText.ToUpperInvariant());
        BodyLabel?.Text = TextHelper.ReplaceTemplates(bodyText);
        NoteLabel?.Text = TextHelper.ReplaceTemplates(noteText);
        TextParent?.SetActive(bodyText.Length > 0 || headingText.Length > 0);
        BackgroundImage?.Sprite = SpriteAtlas?["banner-" + spriteName]?.WithSoftEnds;
        LiftButtons(true);
        RectTransform.AnchoredPosition = LeftOffscreenPosition;
        Changed?.Invoke();

        float move = GameConstants.StateChangePanelMoveDuration;
        _way = Pass(move, pause);
        EffectsHelper.PlayEffect(GameConstants.EffectStartOfPhaseArrive, delay: move);
        yield return Start(DimmingPanel!.ShowForDuration(pause + 2 * move, clickToHide: true));
        yield return null;

        if (_way is [.., { IsDone: false }] || pause >= GameConstants.ForeverDuration)
        {
            // When its time is up, all but the last step of its way lies behind it.
            float rest = move * Math.Min(1, 1 - RectTransform.AnchoredPosition.X / RightOffscreenPosition.X);
            Tweens.Kill(Node);
            RectTransform.AnchorTo(RightOffscreenPosition, rest).With(Ease.Linear);
            yield return Wait.Seconds(rest);
        }

        PutAway();
    }

    /// <summary>Many states have none.</summary>
    /// <param name="asks">For a click where a card is to be turned over. Otherwise somebody else does.</param>
    public Routine ShowForState(StateController state, bool asks = true)
    {
        if (GetStatePanelText(state, out string heading, out string note, out bool requireClick, out string sprite) is { } body)
            return HasNothingToDo(state) || HasNoLands(state)
                ? Show(body, heading, note, GameConstants.IdleStatePauseDuration, sprite)
                : Show(body, heading, asks ? note : "", requireClick && asks, sprite);

        PutAway();
        return Nothing();
    }

    public Routine ShowForStartingExplore(InvaderCardController card) =>
        Show($"The Invaders explore in the {NameLands(card.LandTypes)}...", "Invaders' Starting Action", "", requireClick: false, InvaderSprite);

    public Routine ShowForGameOver(GameOverAction gameOver) => Show(
        GetReason(gameOver.EndingResult, gameOver.GameController!),
        "Game Over: " + (gameOver.IsVictory ? "Victory!" : "Defeat..."),
        "(click to continue)",
        requireClick: true,
        gameOver.IsVictory ? "PhaseVictory" : "PhaseDefeat");

    /// <summary>It stands still behind the menu.</summary>
    void IStep.Step()
    {
        if (DimmingPanel?.IsCovered() != true)
            return;

        foreach (var part in _way)
            part.After(Clock.Delta);
    }

    private void Stretch()
    {
        int edge = IsInverted ? 0 : 1;
        var rect = RectTransform;
        rect.AnchorMin = new(0, edge);
        rect.AnchorMax = new(1, edge);
        rect.Pivot = new(0.5f, Math.Abs(edge - Overhang));
    }

    private static Routine Nothing()
    {
        yield break;
    }

    /// <summary>Comes, drifts and leaves by itself; a banner that waits for a click only comes.</summary>
    private Tween[] Pass(float move, float pause)
    {
        if (pause >= GameConstants.ForeverDuration || GameConstants.UseInstantAnimations)
            return [RectTransform.AnchorTo(Vector2.Zero, move).With(Ease.Linear)];

        return
        [
            RectTransform.AnchorTo(new(-Drift, 0), move).With(Ease.Linear),
            RectTransform.AnchorTo(new(Drift, 0), pause).With(Ease.Linear).After(move),
            RectTransform.AnchorTo(RightOffscreenPosition, move).With(Ease.Linear).After(move + pause),
        ];
    }

    private void LiftButtons(bool isLifted)
    {
        UndoButtonCanvas?.OverridesOrder = isLifted;
        MenuButtonCanvas?.OverridesOrder = isLifted;
    }

    private void PutAway()
    {
        Tweens.Kill(Node);
        _way = [];
        LiftButtons(false);
        RectTransform.AnchoredPosition = LeftOffscreenPosition;
        Node.SetActive(false);
        Changed?.Invoke();
    }
}
