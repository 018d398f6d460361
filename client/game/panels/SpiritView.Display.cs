/*
 * Binds the panel to one spirit. Configure stores the controller before anything else, because the
 * number, layout and innate power updates it calls read it from the property. It then clears what
 * an earlier spirit left and fills the look, the locations, the sub-panels, the elements and the
 * innate powers. ConfigureLocations starts the dictionary behind FindLocationView afresh each
 * time. ShowTitle runs again from Step when the scale of the stage changes.
 */
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// What the panel shows of its spirit. What the template lacks is passed over.
public partial class SpiritView
{
    /// <summary>For narrow panels.</summary>
    public bool UseShortTitle;
    public Label? TitleLabel, EnergyLabel, EnergyPerTurnLabel, CardPlaysPerTurnLabel;
    public BaseView? EnergyView, EnergyPerTurnView, CardPlaysPerTurnView;
    public Image? MainImage, MainImageBack;
    public Atlas? MainImageAtlas;
    public HandView? HandView;
    public PlayAreaView? PlayAreaView;
    public DiscardView? DiscardView;
    public DeckView? ProgressionDeckView;
    public SpecialRuleLocationView? SpecialRuleLocationView => PresencePanel?.SpecialRuleLocationView;
    public ElementIndicator[] ElementIndicators = [];
    public GrowthPanel? GrowthPanel;
    public PresencePanel? PresencePanel;
    public SpiritSubPanel? RulesPanel;

    /// <summary>Growth, presence and rules where they share one place.</summary>
    public SpiritSheets? Sheets;
    public ShowFullSpirit? ShowFullSpirit;

    /// <summary>Tinted with the spirit's colour.</summary>
    public Graphic[] SpiritColorGraphics = [];
    public Image? EmblemImage;

    /// <summary>
    /// Filled by ConfigureLocation and emptied for each spirit. A location whose view the template
    /// lacks has no entry, so FindLocationView returns null for it.
    /// </summary>
    private readonly Dictionary<LocationController, LocationView> _locationViews = [];

    /// <summary>Of the canvas when the title was chosen.</summary>
    private float _titleScale;

    /// <summary>
    /// May be called again on the same panel for another spirit. With showHand false the hand is
    /// hidden and not bound, so FindLocationView finds no view for it.
    /// </summary>
    public virtual void Configure(
        SpiritController spirit,
        FullCardPanel? fullCardPanel,
        Func<SpiritController, IReadOnlyList<SpiritController>>? context = null,
        bool showHand = true,
        bool loadImage = true,
        Action<bool>? imageLoadedCallback = null)
    {
        Log.Debug("SpiritView.Configure: " + spirit.Identifier);
        SpiritController = spirit;
        DisarmAll();
        // Without animation the energy label drops the counts still queued for the earlier spirit
        // and shows the new number at once.
        UpdateEnergy(null, null, animated: false);
        UpdateCardPlays(null, null, animated: false);
        UpdateEnergyPerTurn(null, animated: false);
        ClearStatusEffects();
        ShowLook(spirit, loadImage, imageLoadedCallback);

        // Takes the component already on the node before adding one, so configuring again doesn't
        // pile up a second.
        ShowFullSpirit ??= Node.Get<ShowFullSpirit>() ?? Node.Add<ShowFullSpirit>();
        ShowFullSpirit.FullCardPanel = fullCardPanel;
        ShowFullSpirit.MainView = this;
        ShowFullSpirit.Context = context;
        ConfigureLocations(spirit, fullCardPanel, showHand);
        GrowthPanel?.Configure(spirit);
        PresencePanel?.Configure(spirit);
        RulesPanel?.Configure(spirit);
        Sheets?.Reset();

        foreach (var indicator in ElementIndicators)
            indicator.Configure(spirit);

        // Comes after the play area is bound, since it looks there for the views of the powers.
        // The list needs no second update afterwards: ShowInnatePowers rebuilds it and configures
        // each new view itself.
        UpdateInnatePowerViewsImmediate();
        ShowInnatePowers(spirit);
        UpdatePlayAreaLayout();
        ShowDescription(spirit);
    }

    /// <summary>
    /// The panel for full cards is handed over before the view is configured, so it is already
    /// there while the view sets itself up. A null view is left out of the dictionary.
    /// </summary>
    public void ConfigureLocation(LocationController location, LocationView? view, FullCardPanel? fullCardPanel)
    {
        if (view == null)
            return;

        view.FullCardPanel = fullCardPanel;
        view.Configure(location);
        _locationViews[location] = view;
    }

    public LocationView? FindLocationView(LocationController location) => _locationViews.GetValueOrDefault(location);

    private void ConfigureLocations(SpiritController spirit, FullCardPanel? fullCardPanel, bool showHand)
    {
        // Otherwise the locations of the earlier spirit would still be found, with views that now
        // show something else.
        _locationViews.Clear();
        HandView?.Node.SetActive(showHand);

        if (showHand)
            ConfigureLocation(spirit.Hand, HandView, fullCardPanel);

        // Follows the binding of the hand because it walks the card views beneath it. Where no
        // grids collect the marks of the innate powers, the cards keep theirs.
        if (showHand && AchievementStatusGrids.Length > 0)
            HideAchievementsOfHand();

        ConfigureLocation(spirit.PlayArea, PlayAreaView, fullCardPanel);
        ConfigureLocation(spirit.Discard, DiscardView, fullCardPanel);
        // Switched in both directions, so the deck disappears when a spirit without progression
        // follows one that has it.
        ProgressionDeckView?.Node.SetActive(spirit.SpiritUsesPowerProgression);

        if (spirit.SpiritUsesPowerProgression)
            ConfigureLocation(spirit.PowerProgressionDeck, ProgressionDeckView, fullCardPanel);

        if (spirit.SpecialRuleLocation is { } location)
            ConfigureLocation(location, SpecialRuleLocationView, fullCardPanel);
    }

    private void ShowLook(SpiritController spirit, bool loadImage, Action<bool>? imageLoadedCallback)
    {
        ShowTitle(spirit);

        if (loadImage)
        {
            // Both pictures report to the same callback: it runs twice if the template has both
            // images, and not at all if it has neither. The answer for the back comes last.
            ShowArt(MainImage, spirit.Identifier, imageLoadedCallback);
            ShowArt(MainImageBack, spirit.Identifier + "Back", imageLoadedCallback);
        }

        if (EmblemImage != null)
            EmblemImage.Sprite = Assets.Sprite("emblems/Flower_" + spirit.Identifier);

        // Only the hue comes from the spirit; a graphic with an alpha of 0.4 keeps it.
        foreach (var graphic in SpiritColorGraphics)
            graphic.Color = Palette.OfSpirit(spirit.Identifier).WithAlpha(graphic.Color.A);
    }

    /// <summary>In a small window letters can't get smaller: there the short name stands where the whole one would run into the energy.</summary>
    private void ShowTitle(SpiritController spirit)
    {
        if (TitleLabel == null)
            return;

        // Step compares this with the current scale and chooses the title again when they differ.
        _titleScale = Stage.Stage.Current.Scale;
        TitleLabel.Text = (UseShortTitle ? spirit.ShortTitle : spirit.Title) ?? "";

        // The preferred width is brought to the letter size in use. A width of 300 at size 20
        // becomes 360 when 24 is used; in a rect 340 wide that exceeds 341, so the short title is
        // taken. The 1 keeps a title that just fits from being replaced.
        if (TitleLabel.PreferredSize.X * TitleLabel.UsedSize / TitleLabel.Size > TitleLabel.Node.Rect!.Size.X + 1)
            TitleLabel.Text = spirit.ShortTitle ?? "";
    }

    /// <summary>Painted pictures are there at once.</summary>
    private void ShowArt(Image? image, string? name, Action<bool>? callback)
    {
        if (image == null)
            return;

        // Without an atlas the sprite becomes null and the callback gets false, so no picture of
        // an earlier spirit remains.
        image.Sprite = MainImageAtlas?[name ?? ""];
        callback?.Invoke(image.Sprite != null);
    }
}
