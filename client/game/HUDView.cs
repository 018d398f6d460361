/*
 * Fills the strip from the game controller and remembers which view shows which location.
 * Configure does the first fill and registers slots, decks and discard piles through
 * ConfigureLocation; FindLocationView answers from that same dictionary. Later changes call the
 * single update methods again, which read current values and overwrite what was shown. Labels and
 * views have to be set before Configure, because a missing one is passed over.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The strip along the lower edge: phase, invader cards, fear, terror level, blight and the common decks.</summary>
public partial class HUDView : Component
{
    // Set by the builder.
    public Label? StateLabel, FearLabel, BlightLabel;

    /// <summary>Year and phase in small letters above the state.</summary>
    public Label? TurnLabel;
    public LocationView? ExploreSlotView, BuildSlotView, RavageSlotView;
    public PowerDeckView? MinorPowerDeckView, MajorPowerDeckView;
    public LocationView? EarnedFearView;
    public Label? TerrorLevelLabel;
    public Label? BlightStateLabel;
    public Color BlightedTextColor, HealthyTextColor;

    /// <summary>One tooth for each point of fear that the next card takes.</summary>
    public Node? FearBar;

    /// <summary>
    /// Two locations may share one view, as earned and discarded fear do. Configuring a location
    /// again replaces its entry.
    /// </summary>
    private readonly Dictionary<LocationController, LocationView> _locationViews = [];

    public virtual void Configure(GameController gc)
    {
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

        // Only the lookup gets this entry. The view itself stays configured for FearEarned, yet a
        // search for the discard pile finds it too.
        if (EarnedFearView != null)
            _locationViews[gc.FearDiscard] = EarnedFearView;
    }

    public void UpdateStateLabel(StateController? state)
    {
        if (StateLabel != null)
            StateLabel.Text = state?.Title ?? "";

        // TurnIndex counts from zero: index 2 in the invader phase with state HighImmigration
        // gives "YEAR 3 · HIGH IMMIGRATION". A null state clears the line.
        if (TurnLabel != null)
            TurnLabel.Text = state == null ? "" : $"YEAR {state.GameController!.TurnIndex + 1}{DescribeStep(state)}";
    }

    public void ShowFear(int generatedFear, int totalFear)
    {
        if (FearLabel != null)
            FearLabel.Text = $"{generatedFear}<size=55%><color=#9FBAB7> / {totalFear}</color></size>";

        if (FearBar == null)
            return;

        const float smallestStep = 10;
        // Teeth share the width of the bar but stand at least 10 apart: in a bar of 168, 4 points
        // give steps of 42, while 20 would give 8.4 and are raised to 10. The divisor of at least
        // 1 covers a total of zero, for which the loop draws nothing.
        float step = Math.Max(smallestStep, FearBar.Rect!.Size.X / Math.Max(1, totalFear));
        // The teeth are rebuilt on each call; without this the new ones would lie on the old.
        FearBar.DestroyAllChildren();

        // With 3 of 8 generated, teeth 0 to 2 are full. Each is 2 narrower than its step, which
        // leaves the gap.
        for (int i = 0; i < totalFear; i++)
            FearBar.Image("Tooth", i < generatedFear ? "frames/fear-tooth-full" : "frames/fear-tooth", i * step, 0, step - 2, 14);
    }

    public void UpdateBlight(BlightCardController card)
    {
        if (BlightLabel != null)
            BlightLabel.Text = card.BlightLocation.NumberOfPieces.ToString();

        if (BlightStateLabel != null)
            (BlightStateLabel.Text, BlightStateLabel.Color) = card.IsFlipped ? ("blighted", BlightedTextColor) : ("healthy", HealthyTextColor);
    }

    /// <summary>
    /// Levels count from 1 and the names from 0, so level 1 reads entry 0.
    /// </summary>
    public void UpdateTerrorLevel(GameController gc)
    {
        if (TerrorLevelLabel != null)
            TerrorLevelLabel.Text = GameConstants.TerrorLevelNames[gc.TerrorLevel - 1];
    }

    /// <summary>
    /// A null view leaves the location unregistered, and FindLocationView then returns null for it.
    /// </summary>
    public void ConfigureLocation(LocationController location, LocationView? view, Func<CardController, bool>? filter = null)
    {
        if (view == null)
            return;

        view.Configure(location, cardFilter: filter);
        _locationViews[location] = view;
    }

    public LocationView? FindLocationView(LocationController location) => _locationViews.GetValueOrDefault(location);

    /// <summary>The invaders' phase has several steps, all others go by the name of their phase.</summary>
    private static string DescribeStep(StateController state) => state.PhaseType != PhaseType.Invader ? "" : " · " + state.StateType switch
    {
        StateType.BlightedIsland => "BLIGHTED ISLAND",
        StateType.HighImmigration => "HIGH IMMIGRATION",
        StateType.AdvanceInvaderCards => "ADVANCE",
        _ => state.StateType.ToString().ToUpperInvariant(),
    };
}
