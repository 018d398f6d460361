using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>
/// Lights, rings and signs on the island that say where something happens and what has changed. Lights go with their step; what has
/// changed can be read until the next one begins, also behind its banner.
/// Without animations only what stays is shown, so that the outcome can be read all the same.
/// </summary>
public partial class EventMarks : Component, ILateStep
{
    /// <summary>Invaders come to these lands.</summary>
    private static readonly Color Arrival = Color.Hex("F1C49A");

    private readonly List<Mark> _marks = [];

    /// <summary>Of lands whose turn is still to come, that have it, or that were spared.</summary>
    private readonly Dictionary<LandController, LandOutline> _outlines = [];

    private MarkLayer _layer = null!, _panelLayer = null!;
    private StateController? _step;
    private int _framesUntilHold;
    private bool _areHeld;

    public IslandView IslandView = null!;

    /// <summary>Nothing is marked at all.</summary>
    public bool IsClear => _marks.Count == 0;

    /// <summary>All that is counted on the lands now.</summary>
    internal IEnumerable<LandSign> Signs => _marks.OfType<LandSign>().Where(static sign => !sign.IsLeaving);

    /// <summary>The light around a land, if it has one.</summary>
    internal Color? FindLight(LandController land) => _outlines.TryGetValue(land, out var outline) && outline.IsLit ? outline.Color : null;

    private static bool IsStill => GameConstants.UseInstantAnimations;

    private Color StepColor => _step is null or { IsRavage: true } ? Palette.Threat : Arrival;

    /// <summary>A state is announced: the lands of the last one go out, and those that it concerns light up one after another.</summary>
    /// <param name="state">The new one. Telling it twice does no harm.</param>
    /// <param name="card">Where the card of the invaders lies that says which lands these are.</param>
    public void AnnounceStep(StateController state, Node? card = null)
    {
        if (_step == state)
            return;

        _step = state;
        LeaveAll(areTraces: false);
        _badges.Clear();

        if (card != null)
            _marks.Add(new CardGlow(card));

        ShowLandsOfStep();
    }

    /// <summary>Something new begins: only now go the traces of what was before, and the pieces close up.</summary>
    public void BeginStep()
    {
        // Two frames are enough for the pieces to find their new places.
        const int framesToCloseUp = 2;

        _areHeld = true;
        LeaveAll(areTraces: true);
        _arrivals.Clear();
        _losses.Clear();
        IslandView.HoldPlaces(false);
        _framesUntilHold = framesToCloseUp;
    }

    /// <summary>In a game that goes on in the middle of a step, too, nobody moves without need.</summary>
    public void HoldPlaces()
    {
        if (_areHeld)
            return;

        _areHeld = true;
        IslandView.HoldPlaces(true);
    }

    /// <summary>Again when the rules know more: the lands of an explore card show when it lies face up.</summary>
    public void ShowLandsOfStep()
    {
        const float interval = 0.08f;
        var rules = _step?.GameController;
        var lands = rules?.FindLandsToActIn(_step!) ?? [];

        // A saved game may go on in the middle of the step.
        if (_step is { IsRavage: true } && rules!.StateController == _step)
            lands.RemoveAll(rules.HasLandBeenRavagedThisState);

        for (int i = 0; i < lands.Count; i++)
        {
            if (_outlines.TryGetValue(lands[i], out var outline) && !outline.IsTrace)
                continue;

            outline?.PutOut();
            AddOutline(lands[i], StepColor, GameConstants.GetAnimationDuration(interval * i));
        }
    }

    /// <summary>It is this land's turn.</summary>
    public void SetActive(LandController land) => Light(land, StepColor);

    /// <summary>The land has had its turn. Whoever has lost all invaders meanwhile has none any more.</summary>
    public void SetDone(LandController land)
    {
        PutOut(land);

        if (_step is not { IsRavage: true })
            return;

        foreach (var (other, outline) in _outlines)
            if (outline.IsWaiting && !other.HasInvaders())
                outline.PutOut();
    }

    /// <summary>Something has spared the land. That stays to be seen.</summary>
    public void SetHeldOff(LandController land, SpiritController? spirit)
    {
        RemoveBadge(land);
        Light(land, Palette.Spared, isTrace: true);

        if (IslandView.FindLandView(land) is { } view)
            RunLightOver(view, spirit == null ? Palette.Spared : Palette.OfSpirit(spirit.Identifier));
    }

    /// <summary>The light of a spirit runs over the land, and its outline stays until the power is done.</summary>
    public void BeginPower(LandController land, SpiritController? spirit)
    {
        var color = Palette.OfSpirit(spirit?.Identifier);
        Light(land, color);

        if (IslandView.FindLandView(land) is { } view)
            RunLightOver(view, color);
    }

    public void EndPower(LandController land) => PutOut(land);

    /// <summary>Of the screen, as the map lies now.</summary>
    public bool IsOnRightSide(LandController land) =>
        IslandView.FindLandView(land) is { } view && _layer.Find(MarkPlace.At(view, view.Node.Position)).X > 0;

    /// <summary>The power is aimed at a spirit: the light runs round its panel.</summary>
    public void LightPanel(SpiritView panel, SpiritController? spirit)
    {
        if (!IsStill)
            _marks.Add(new PanelLight(_panelLayer, panel, Palette.OfSpirit(spirit?.Identifier)));
    }

    /// <summary>At once, for the closing scene.</summary>
    public void Clear()
    {
        foreach (var mark in _marks)
            mark.Remove();

        _marks.Clear();
        _outlines.Clear();
        _badges.Clear();
        _ahead.Clear();
        _arrivals.Clear();
        _losses.Clear();
    }

    public void LateStep()
    {
        FollowChoices();
        FollowSigns();
        ExplainSigns();

        if (_framesUntilHold > 0 && --_framesUntilHold == 0)
            IslandView.HoldPlaces(true);

        for (int i = _marks.Count - 1; i >= 0; i--)
        {
            _marks[i].Advance();

            if (!_marks[i].IsOver)
                continue;

            _marks[i].Remove();
            _marks.RemoveAt(i);
        }
    }

    protected override void OnCreated() => (_layer, _panelLayer) = (new(IslandView, isOverPanels: false), new(IslandView, isOverPanels: true));

    protected override void OnDestroyed()
    {
        Clear();
        ClearShades();
        _layer.Destroy();
        _panelLayer.Destroy();
    }

    private void LeaveAll(bool areTraces)
    {
        foreach (var mark in _marks)
            if (mark.IsTrace == areTraces)
                mark.Leave();

        foreach (var (land, outline) in _outlines)
            if (outline.IsTrace == areTraces)
                _outlines.Remove(land);
    }

    private void Light(LandController land, Color color, bool isTrace = false)
    {
        if (!_outlines.TryGetValue(land, out var outline) || outline.IsOver)
            outline = AddOutline(land, color, delay: 0);

        outline?.Light(color, isTrace);
    }

    private void PutOut(LandController land)
    {
        if (_outlines.Remove(land, out var outline))
            outline.PutOut();
    }

    private LandOutline? AddOutline(LandController land, Color color, float delay)
    {
        if (IslandView.FindLandView(land) is not { } view)
            return null;

        var outline = _outlines[land] = new(view, color, delay) { IsInTheWay = () => _isChoosing };
        _marks.Add(outline);
        return outline;
    }

    private void RunLightOver(LandView land, Color color)
    {
        const float canonical = 0.7f, strength = 0.65f, width = 3.4f, white = 0.4f;

        if (IsStill)
            return;

        float seconds = GameConstants.GetAnimationDuration(canonical);
        _marks.Add(new GroundFlash(GroundPicture.Over(land), color.WithAlpha(strength), seconds));
        _marks.Add(new GroundFlash(GroundPicture.On(land, FindMiddle(land), isRing: true), Color.Mix(color, Color.White, white), seconds) { FullUntil = 0.4f, Width = (0.3f, width) });
    }
}
