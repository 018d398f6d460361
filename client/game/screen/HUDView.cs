/*
 * Fills the strip from a game and remembers which view shows which location, so that other code
 * can ask for it by location. Configure sets up everything for one game, and the Update and Show
 * methods then refresh single parts of it. UpdateStateLabel also stores the state and whether a
 * spirit is growing. Step compares that with the present and writes the labels anew when it
 * differs, then lets UncoverPlates hide plates that lie below a window.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The strip along the lower edge: phase, invader cards, fear, terror level, blight and the common decks.</summary>
public partial class HUDView : Component, IStep
{
    // Set by the builder.
    public Label? StateLabel, FearLabel, BlightLabel;

    /// <summary>The step of the phase in large letters, below year and phase.</summary>
    public Label? StepLabel;
    public LocationView? ExploreSlotView, BuildSlotView, RavageSlotView;
    public PowerDeckView? MinorPowerDeckView, MajorPowerDeckView;
    public LocationView? EarnedFearView;
    public Label? TerrorLevelLabel;
    public Label? BlightStateLabel;
    public Color BlightedTextColor, HealthyTextColor;

    /// <summary>Names the rules behind what happens.</summary>
    public RuleNotices? RuleNotices;

    /// <summary>One tooth for each point of fear that the next card takes.</summary>
    public Node? FearBar;

    /// <summary>
    /// Two locations may lead to the same view, as the earned and the discarded fear cards do.
    /// </summary>
    private readonly Dictionary<LocationController, LocationView> _locationViews = [];
    private StateController? _state;
    /// <summary>
    /// As it was when the labels were last written; Step looks for a difference from it.
    /// </summary>
    private bool _isGrowing;

    /// <summary>What the strip shows.</summary>
    public GameController? GameController { get; private set; }

    public virtual void Configure(GameController gc)
    {
        GameController = gc;
        // Has to come before ConfigureModifiers, which may already enter the fourth invader slot.
        // Clearing later would lose that entry, and not clearing would keep locations of an
        // earlier game.
        _locationViews.Clear();
        RuleNotices?.Clear();
        ConfigureWindows(gc);
        ConfigureModifiers(gc);
        UpdateStateLabel(gc.StateController);
        ShowFear(gc.FearGenerated, gc.Game.FearRequiredForFearCard);
        UpdateBlight(gc.BlightCardController!);
        UpdateTerrorLevel(gc);
        ConfigureLocation(gc.ExploreSlot, ExploreSlotView);
        ConfigureLocation(gc.BuildSlot, BuildSlotView);
        ConfigureLocation(gc.RavageSlot, RavageSlotView);
        ConfigureLocation(gc.MinorPowerDeck, MinorPowerDeckView);
        ConfigureLocation(gc.MinorPowerDiscard, MinorPowerDeckView?.DiscardView);
        ConfigureLocation(gc.MajorPowerDeck, MajorPowerDeckView);
        ConfigureLocation(gc.MajorPowerDiscard, MajorPowerDeckView?.DiscardView);

        // Only the card that is taking effect lies face up. When it is done, it vanishes in the same pile.
        ConfigureLocation(gc.FearEarned, EarnedFearView, static card => card.IsFlipped);

        // Only the lookup is added. The view stays configured for the earned cards, so a search
        // for the discard pile ends at the same place.
        if (EarnedFearView != null)
            _locationViews[gc.FearDiscard] = EarnedFearView;
    }

    public void UpdateStateLabel(StateController? state)
    {
        // Must be set first, since IsAnySpiritGrowing reads the spirits from it. A null state
        // counts as not growing and empties both labels.
        _state = state;
        _isGrowing = IsAnySpiritGrowing();
        // TurnIndex starts at zero for the first year, hence the one added.
        StateLabel?.Text = state == null ? "" : $"YEAR {state.GameController!.TurnIndex + 1} · {state.Title?.ToUpperInvariant()}";
        StepLabel?.Text = state == null ? "" : StripTexts.NameStep(state);
    }

    public void ShowFear(int generatedFear, int totalFear)
    {
        if (FearLabel != null)
            FearLabel.Text = $"{generatedFear}<size=55%><color=#9FBAB7> / {totalFear}</color></size>";

        if (FearBar != null)
            ShowTeeth(FearBar, generatedFear, totalFear);

        FearInspectorPanel?.ShowFear(generatedFear, totalFear);
    }

    /// <summary>One for each point. So many that they would be mere strokes stand in two rows.</summary>
    internal static void ShowTeeth(Node bar, int full, int total)
    {
        const float narrowest = 17, gap = 2, height = 14, lowHeight = 10;
        float width = bar.Rect!.SizeDelta.X;
        // In a bar 170 wide, 8 points get 21.25 each and stand in one row. 12 points would get
        // about 14.2, less than 17, so they stand in two rows of 6; 13 would make 7 and 6. Max
        // keeps a total of zero from dividing by zero, and the loop then adds no tooth.
        bool isHigh = width / Math.Max(1, total) >= narrowest;
        int inRow = isHigh ? Math.Max(1, total) : (total + 1) / 2;
        float step = width / inRow, rise = isHigh ? height : lowHeight;
        bar.DestroyAllChildren();

        // The remainder gives the column and the whole quotient the row: with 6 in a row, index 7
        // is the second tooth of the second row, 12 units further along Y.
        for (int i = 0; i < total; i++)
            bar.Image("Tooth", i < full ? "frames/fear-tooth-full" : "frames/fear-tooth", i % inRow * step, i / inRow * (rise + gap), step - gap, rise);
    }

    public void UpdateBlight(BlightCardController card)
    {
        if (BlightLabel != null)
            BlightLabel.Text = card.BlightLocation.NumberOfPieces.ToString();

        // The number takes the same colour as the words, so both labels have to be there.
        if (BlightLabel != null && BlightStateLabel != null)
            (BlightStateLabel.Text, BlightLabel.Color) = (NameBlight(card), BlightStateLabel.Color = FindBlightColor(card));

        BlightCardButton?.Configure(card, frontSide: !card.IsFlipped, loadImage: false);

        // The large card shows the side that the button shows.
        if (ShowFullBlightCard != null)
            (ShowFullBlightCard.Thing, ShowFullBlightCard.OverrideShowFrontSide) = (card, !card.IsFlipped);
    }

    public void UpdateTerrorLevel(GameController gc)
    {
        if (TerrorLevelLabel != null)
            TerrorLevelLabel.Text = GoalTexts.NameTerrorLevel(gc);

        if (ShowFullTerrorLevelCard != null)
            (ShowFullTerrorLevelCard.Thing, ShowFullTerrorLevelCard.OverrideShowFrontSide) = (gc.TerrorLevelCardController, true);
    }

    /// <summary>
    /// Without a view the location isn't entered, and FindLocationView returns null for it.
    /// Configuring a location again replaces its entry.
    /// </summary>
    public void ConfigureLocation(LocationController location, LocationView? view, Func<CardController, bool>? filter = null)
    {
        if (view == null)
            return;

        view.Configure(location, cardFilter: filter);
        _locationViews[location] = view;
    }

    public LocationView? FindLocationView(LocationController location) => _locationViews.GetValueOrDefault(location);

    /// <summary>Within their phase spirits go from growth to cards without a new state.</summary>
    void IStep.Step()
    {
        // UpdateStateLabel renews the stored flag, so the labels are written once for each change
        // and not at every step.
        if (_state is { StateType: StateType.SpiritPhase } && _isGrowing != IsAnySpiritGrowing())
            UpdateStateLabel(_state);

        UncoverPlates();
    }

    /// <summary>One more for each spirit, and something bad happens.</summary>
    private static bool IsBlightShort(BlightCardController card) => card.BlightLocation.NumberOfPieces <= card.GameController!.NumberOfSpirits;

    /// <summary>
    /// Zero has to be asked first, because it also counts as short. With two spirits, 1 or 2 pieces
    /// are running out, and from 3 on the side of the card decides.
    /// </summary>
    private static string NameBlight(BlightCardController card) => card.BlightLocation.NumberOfPieces switch
    {
        0 => card.ShouldFlipWhenHasNoBlight ? "card turns" : "none left",
        _ when IsBlightShort(card) => "running out",
        _ => card.IsFlipped ? "blighted" : "healthy",
    };

    /// <summary>
    /// Shortage outweighs the side of the card, so a healthy island also gets the threat colour
    /// once the pieces run low, and at zero too.
    /// </summary>
    private Color FindBlightColor(BlightCardController card) => IsBlightShort(card) ? Palette.Threat : card.IsFlipped ? BlightedTextColor : HealthyTextColor;

    /// <summary>
    /// Without a state or spirits the comparison with null is false, so the loop never starts and
    /// the answer is no.
    /// </summary>
    private bool IsAnySpiritGrowing()
    {
        var spirits = _state?.GameController?.SpiritControllers;

        for (int i = 0; i < spirits?.Count; i++)
            if (StripTexts.IsGrowing(spirits[i]))
                return true;

        return false;
    }
}
