using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>One power: that of a card, or an innate one of a spirit. From here the player aims it.</summary>
public partial class PowerView : BaseView
{
    // Set by the builder.
    public Label? TitleLabel, BodyLabel;
    public TargetBarView? TargetBarView;
    public Image? MainImage;
    public Atlas? MainImageAtlas;

    /// <summary>Tinted by the printed speed.</summary>
    public Image[] SpeedColorImages = [];

    public bool ShowElementOptions;
    public Node? ElementOptionContainer;
    public Template<ElementOptionView>? ElementOptionTemplate;

    /// <summary>One for each element that the met threshold costs; its node bears the element's name.</summary>
    public Image[] ElementImages = [];

    /// <summary>One long threshold makes all of them smaller.</summary>
    public bool ReduceAllOptionsIfNecessary;
    public int ReducedOptionBodyThreshold = int.MaxValue;
    public LayoutGroup? ElementOptionLayoutGroup;
    public float ReducedOptionSpacing;

    /// <summary>Shows in the card library whether the power has ever been used.</summary>
    public Image? AchievementIndicator;
    public Atlas? AchievementSpriteAtlas;

    public ShowFullSpirit? ShowFullSpirit;
    public HighlightGraphic? EffectIndicatorHighlight;

    /// <summary>A second view of the same power, shown as tooltip and kept in step.</summary>
    public PowerView? TooltipPowerView;
    public Node? BottomTooltipLocation, TopTooltipLocation;

    private readonly Dictionary<PowerElementOption, ElementOptionView> _optionViews = [];
    private readonly HashSet<EffectIndicator> _effectIndicators = [];

    public PowerController? Power { get; private set; }

    /// <summary>Of the power and of its thresholds.</summary>
    public IEnumerable<Image> AchievementIndicators => _optionViews.Values.Select(static option => option.AchievementIndicator).Prepend(AchievementIndicator).OfType<Image>();

    public virtual void Configure(PowerController power)
    {
        Power = power;

        if (TitleLabel != null)
            TitleLabel.Text = power.Title ?? "";

        if (BodyLabel != null)
            BodyLabel.Text = TextHelper.FormatRules(string.Join('\n', power.Body));

        if (MainImage != null && MainImageAtlas != null)
            MainImage.Sprite = MainImageAtlas[power.Identifier ?? ""];

        ConfigureOptions(power);
        ShowElementsOfMetThreshold(power);
        ConfigureTargeting(power);
        UpdateSpeedDisplay();
        UpdateOptionViews();
        UpdateInteractions();
        TooltipPowerView?.Configure(power);
        AchievementMark.Update(
            AchievementIndicator, AchievementSpriteAtlas, DIZivuvaDedere.Achievement_UseAllPowers, power, () => DIZivuvaDedere.HasPowerBeenUsed(power));
    }

    /// <summary>The colour follows what is printed, the target bar what holds now.</summary>
    public void UpdateSpeedDisplay()
    {
        if (Power == null)
            return;

        TargetBarView?.Configure(Power);
        var color = Power.Power.PowerDefinition!.Speed ? GameConstants.FastColor : GameConstants.SlowColor;

        foreach (var image in SpeedColorImages)
            image.Color = color;

        TooltipPowerView?.UpdateSpeedDisplay();
    }

    public void SetupShowFull(SpiritView spiritView, FullCardPanel fullCardPanel)
    {
        ShowFullSpirit ??= Node.Get<ShowFullSpirit>() ?? Node.Add<ShowFullSpirit>();
        (ShowFullSpirit.MainView, ShowFullSpirit.FullCardPanel) = (spiritView, fullCardPanel);
    }

    public ElementOptionView? GetOptionView(PowerElementOption option) => _optionViews.GetValueOrDefault(option);

    public void AddEffectIndicator(EffectIndicator indicator) => _effectIndicators.Add(indicator);

    public void RemoveEffectIndicator(EffectIndicator indicator) => _effectIndicators.Remove(indicator);

    public void ShowEffectIndicatorHighlight(bool show) => EffectIndicatorHighlight?.SetHighlighted(show);

    public void HideTooltip()
    {
        TooltipPowerView?.Node.SetActive(false);
        Node.Get<TooltipHelper>()?.HideTooltip();
        Node.GetInParents<CardView>()?.ShowTooltip(false);
    }

    /// <summary>The tooltip opens where there is more room: above or below.</summary>
    public void UpdateToolTipLocation()
    {
        var location = IsInUpperHalf ? BottomTooltipLocation : TopTooltipLocation;

        if (location?.Rect is not { } place || TooltipPowerView is not { } tooltip)
            return;

        var rect = tooltip.Rect!;
        rect.Copy(place);

        // The name between both is as large on small pictures.
        rect.AnchoredPosition /= Math.Clamp(Node.LocalScale.X, CardView.SmallestScale, 1);
        LiftOverPanel(tooltip.Node);
    }

    private void ConfigureOptions(PowerController power)
    {
        if (ElementOptionContainer == null)
            return;

        bool hasOptions = power.PowerElementOptions.Count > 0;
        ElementOptionContainer.SetActive(hasOptions && ShowElementOptions);

        if (!hasOptions || ElementOptionTemplate == null)
            return;

        bool reduce = ReduceAllOptionsIfNecessary && power.PowerElementOptions.Any(option => option.Body?.Length > ReducedOptionBodyThreshold);

        if (reduce && ElementOptionLayoutGroup != null)
            ElementOptionLayoutGroup.Spacing = ReducedOptionSpacing;

        foreach (var option in power.PowerElementOptions)
        {
            if (!_optionViews.TryGetValue(option, out var view))
            {
                view = _optionViews[option] = ElementOptionTemplate.Create(ElementOptionContainer);
                view.Node.Name = option.Identifier ?? "";
            }

            view.Configure(power, option, power.OwnerSpiritController, _optionViews);

            if (reduce)
                view.UseReducedSize();
        }

        if (BodyLabel != null)
            BodyLabel.MinimumSize = Palette.SmallestRules;
    }

    private void ShowElementsOfMetThreshold(PowerController power)
    {
        var met = power.PowerElementOptions.LastOrDefault(option => power.OwnerSpiritController?.DoesHaveEnoughElementsToUsePowerElementOption(option) == true);

        foreach (var image in ElementImages)
            image.Node.SetActive(met != null && met.GetCost(Enum.Parse<ElementType>(image.Node.Name)) > 0);
    }
}
