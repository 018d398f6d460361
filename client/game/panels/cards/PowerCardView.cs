using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The face of a power card: cost, speed, elements and the power itself. It can be played and taken back.</summary>
public partial class PowerCardView : CardView
{
    private const string CoreExpansion = "Core";
    private const int ElementsSideBySide = 3;
    private const float OverlapPerElement = -0.7f;

    /// <summary>Cards with more elements than these have smaller signs, in two lines.</summary>
    private const int MostLargeElements = 4;
    private const float LargeElement = 25, SmallElement = 17;

    /// <summary>Below the cost there is room for a column of this height.</summary>
    private const float ColumnHeight = 68, ColumnWidth = 31;

    // Set by the builder.
    public PowerView? PowerView;
    public Image? CostSpeedImage;
    public Label? CostLabel;

    /// <summary>Each one's node bears the name of its element.</summary>
    public Image[] ElementImages = [];
    public GridLayout? ElementGrid;
    public Label? ArtistLabel;
    public Image? PowerTypeImage;
    public Sprite? MinorPowerSprite, MajorPowerSprite;
    public Label? PowerTypeLabel;
    public Image? BorderImage;
    public Color MinorPowerBorderColor, MajorPowerBorderColor;

    /// <summary>The card's ground in the colour of its printed speed.</summary>
    public Image? FrameImage;
    public Sprite? FastFrame, SlowFrame;

    /// <summary>
    /// Whether a neighbour hides the right side of a small card. The elements then stand below each other at the left, otherwise side by side at the foot.
    /// </summary>
    public bool IsCovered
    {
        get;
        set
        {
            field = value;
            AnswerWords?.FreeLeft = value ? ColumnWidth : 0;
            ArrangeElements(PowerCard?.ElementTypes.Count ?? 0);
        }
    }

    public PowerCardController? PowerCard { get; private set; }

    public override void Configure(CardController card, bool frontSide, bool loadImage, Action<bool>? callback = null)
    {
        PowerCard = card as PowerCardController;
        base.Configure(card, frontSide, loadImage, callback);

        if (PowerCard == null)
            return;

        PowerView?.Configure(PowerCard.PowerController);
        UpdateCostDisplay();
        ShowElements(PowerCard.ElementTypes);

        if (ArtistLabel != null)
            ArtistLabel.Text = PowerCard.ArtistName ?? "";

        bool isFast = PowerCard.PowerController.Power.PowerDefinition!.Speed;
        FrameImage?.Sprite = isFast ? FastFrame : SlowFrame;
        ArtGround?.Color = Color.Mix(isFast ? Palette.Fast : Palette.Slow, Palette.Ink, 0.65f);

        ShowPowerType(PowerCard);
    }

    /// <summary>Other rules may have changed the cost and the speed.</summary>
    public void UpdateCostDisplay()
    {
        if (PowerCard == null)
            return;

        if (CostLabel != null)
        {
            CostLabel.Text = PowerCard.EnergyCost.ToString();
            CostLabel.Color = PowerCard.EnergyCost == PowerCard.PowerCard!.EnergyCost ? Color.White : Palette.Changed;
        }

        if (CostSpeedImage != null)
            CostSpeedImage.Sprite = SupportAtlas?["Cost" + TargetBarView.DescribeSpeed(PowerCard.PowerController)];
    }

    /// <summary>Unique cards lie in the atlas of the spirit that had them first, whoever has them now.</summary>
    public override string? GetCardImageAtlasPath()
    {
        if (CardImageAtlasPath.Length > 0 || PowerCard == null)
            return CardImageAtlasPath;

        return PowerCard.PowerType switch
        {
            PowerType.Major or PowerType.Minor => $"{PowerCard.Expansion ?? CoreExpansion}{PowerCard.PowerType}",
            PowerType.Unique => FindFirstOwner(PowerCard) + PowerCard.PowerType,
            _ => null,
        };
    }

    public override string GetBodyText(bool frontSide) => TextHelper.FormatRules(string.Join(Environment.NewLine, PowerCard?.PowerBody ?? []));

    private static string? FindFirstOwner(PowerCardController card) =>
        card.PowerController.GetPropertyString(Constants.UniquePowerCardInitialOwner) ?? card.PowerCard!.OwnerSpirit?.Identifier;

    private void ShowElements(IReadOnlyList<ElementType> elements)
    {
        foreach (var image in ElementImages)
        {
            bool isOnCard = elements.Contains(Enum.Parse<ElementType>(image.Node.Name));

            if (ElementGrid != null)
                image.Node.SetActive(isOnCard);
            else
                image.Enabled = isOnCard;
        }

        ArrangeElements(elements.Count);
    }

    private void ArrangeElements(int count)
    {
        if (ElementGrid == null)
            return;

        int lines = count > MostLargeElements ? 2 : 1, longest = (count + lines - 1) / lines;
        float side = lines == 1 ? LargeElement : SmallElement;
        ElementGrid.Cell = new(side);
        ElementGrid.Columns = IsCovered ? lines : longest;
        ElementGrid.ChildAlignment = new(IsCovered ? 0.03f : 0.5f, 0);

        if (IsCovered)
            ElementGrid.Spacing = longest < 2 ? 0 : Math.Min(0, (ColumnHeight - longest * side) / (longest - 1));
        else
            ElementGrid.Spacing = lines == 1 && count > ElementsSideBySide ? OverlapPerElement * count : 0;
    }

    private void ShowPowerType(PowerCardController card)
    {
        PowerTypeImage?.Node.SetActive(!card.IsUnique);
        BorderImage?.Node.SetActive(!card.IsUnique);

        if (PowerTypeImage != null)
            PowerTypeImage.Sprite = card.IsMinor ? MinorPowerSprite : MajorPowerSprite;

        if (PowerTypeLabel != null)
            PowerTypeLabel.Text = card.IsUnique ? "" : card.PowerType + " Power";

        if (BorderImage != null)
            BorderImage.Color = card.IsMinor ? MinorPowerBorderColor : MajorPowerBorderColor;
    }
}
