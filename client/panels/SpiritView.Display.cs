/*
 * Fills a spirit panel with the data of its spirit. The templates set the public fields, then
 * Configure stores the spirit, shows its look and numbers, connects hand, play area and discard to
 * their views, and passes the spirit on to growth and elements. It can run again for a new state
 * or another spirit. UpdateInnatePowerViewsImmediate can also be called alone when elements
 * change.
 */
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// What the panel shows of its spirit. Every part is optional: the template decides which there are.
public partial class SpiritView
{
    /// <summary>For narrow panels.</summary>
    public bool UseShortTitle;
    public Label? TitleLabel, EnergyLabel, EnergyPerTurnLabel, CardPlaysPerTurnLabel;
    public BaseView? EnergyView, EnergyPerTurnView, CardPlaysPerTurnView;
    public Image? MainImage;
    public Atlas? MainImageAtlas;
    public HandView? HandView;
    public PlayAreaView? PlayAreaView;
    public DiscardView? DiscardView;
    public ElementIndicator[] ElementIndicators = [];
    public GrowthPanel? GrowthPanel;
    public ShowFullSpirit? ShowFullSpirit;

    /// <summary>Tinted with the spirit's colour.</summary>
    public Graphic[] SpiritColorGraphics = [];
    public Image? EmblemImage;

    /// <summary>
    /// Filled by ConfigureLocation and read by FindLocationView, to get from a location of the game
    /// to the view that shows it.
    /// </summary>
    private readonly Dictionary<LocationController, LocationView> _locationViews = [];

    public virtual void Configure(
        SpiritController spirit,
        FullCardPanel? fullCardPanel,
        Func<SpiritController, IReadOnlyList<SpiritController>>? context = null,
        bool showHand = true,
        bool loadImage = true,
        Action<bool>? imageLoadedCallback = null)
    {
        Log.Debug("SpiritView.Configure: " + spirit.Identifier);
        // Set before the rest, because UpdateInnatePowerViewsImmediate reads it and returns at
        // once while it is null.
        SpiritController = spirit;
        ShowLook(spirit, loadImage);
        ShowNumbers(spirit);

        // An existing component is reused, so configuring again does not add a second one.
        ShowFullSpirit ??= Node.Get<ShowFullSpirit>() ?? Node.Add<ShowFullSpirit>();
        (ShowFullSpirit.FullCardPanel, ShowFullSpirit.MainView, ShowFullSpirit.Context) = (fullCardPanel, this, context);

        // Without showHand the hand is hidden and also not registered by this call.
        HandView?.Node.SetActive(showHand);

        if (showHand)
            ConfigureLocation(spirit.Hand, HandView, fullCardPanel);

        ConfigureLocation(spirit.PlayArea, PlayAreaView, fullCardPanel);
        ConfigureLocation(spirit.Discard, DiscardView, fullCardPanel);
        // Comes after the play area is configured, since it looks for power views there and adds
        // new ones.
        UpdateInnatePowerViewsImmediate();

        GrowthPanel?.Configure(spirit);

        foreach (var indicator in ElementIndicators)
            indicator.Configure(spirit);
    }

    /// <summary>
    /// A missing view is skipped and not registered, so FindLocationView gives null for such a
    /// location. The same location configured again replaces its former entry.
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

    /// <summary>Innate powers stand beside the played cards as soon as one of their thresholds is reached.</summary>
    public void UpdateInnatePowerViewsImmediate()
    {
        if (PlayAreaView?.CardParent == null || SpiritController == null)
            return;

        foreach (var power in SpiritController.InnatePowerControllers)
        {
            var view = PlayAreaView.FindPowerView(power);

            // A power needs both conditions to stay. If one fails, its view is destroyed, or
            // nothing happens where there was none.
            if (!SpiritController.DoesHaveEnoughElementsToUsePower(power) || !power.DoesSpiritHavePowerElements())
                view?.Node.Destroy();
            else if (view == null)
                PlayAreaView.AddPowerView(power, this);
            else
                view.Configure(power);
        }
    }

    private void ShowLook(SpiritController spirit, bool loadImage)
    {
        if (TitleLabel != null)
            TitleLabel.Text = (UseShortTitle ? spirit.ShortTitle : spirit.Title) ?? "";

        // With loadImage off, the present sprite stays. Without an atlas it becomes null.
        if (loadImage && MainImage != null)
            MainImage.Sprite = MainImageAtlas?[spirit.Identifier ?? ""];

        if (EmblemImage != null)
            EmblemImage.Sprite = Assets.Sprite("emblems/Flower_" + spirit.Identifier);

        // The graphic's own alpha is kept, so the template decides how strong the tint is.
        foreach (var graphic in SpiritColorGraphics)
            graphic.Color = Palette.OfSpirit(spirit.Identifier).WithAlpha(graphic.Color.A);
    }

    private void ShowNumbers(SpiritController spirit)
    {
        if (EnergyLabel != null)
            EnergyLabel.Text = spirit.Energy.ToString();

        if (EnergyPerTurnLabel != null)
            EnergyPerTurnLabel.Text = "+" + spirit.GetEnergyPerTurn();

        if (CardPlaysPerTurnLabel != null)
            CardPlaysPerTurnLabel.Text = spirit.RemainingCardPlays.ToString();
    }
}
