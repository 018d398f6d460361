using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The face of one card: it fills the template from the card's controller and takes part in the player's decisions.</summary>
public partial class CardView : BaseView
{
    // Places in HighlightGraphics.
    public const int MainHighlightIndex = 0;
    public const int ForgetHighlightIndex = 1;
    public const int GiftHighlightIndex = 2;
    public const int ReclaimHighlightIndex = 3;
    public const int UnplayHighlightIndex = 4;

    private const float TooltipGap = 20;
    internal const float SmallestScale = 0.5f;

    // Set by the builder.
    public Label? TitleLabel, BodyLabel;

    /// <summary>The title below a small card, as much of it as there is room for.</summary>
    public Label? NameLabel;
    public Image? CardImage;

    /// <summary>Of large cards: seen until the picture is there.</summary>
    public Image? ArtGround;

    /// <summary>When set, every picture of the card comes from here.</summary>
    public Atlas? CardImageAtlas;

    /// <summary>Otherwise the address of the atlas with the artwork.</summary>
    public string CardImageAtlasPath = "";

    /// <summary>Small signs, like the badge of power cards.</summary>
    public Atlas? SupportAtlas;

    public Button CardButton = null!;
    public ActivationButton? ActivationButton;
    public LiftedHint? AnswerWords;

    /// <summary>Further pictures; each one's node bears the name of its sprite.</summary>
    public Image[] DelayedLoadingImages = [];

    public Node? SelectEffectButtonParent;
    public Template<SelectEffectButton>? SelectEffectButtonTemplate;
    public bool SelectEffectShowSpirit;
    public ShowFullCard? ShowFullCard;
    public CardViewTooltip? Tooltip;
    public Node? BottomTooltipLocation, TopTooltipLocation;

    private CardController? _card;
    private int _imagesLoading;

    /// <summary>Of everything on the card, its frame included.</summary>
    private List<Handle> _paintings = [];

    public CardController? Card => _card;
    public bool IsLoadingImages => _imagesLoading > 0;

    /// <summary>Nothing on it would appear later.</summary>
    public bool IsPainted => !IsLoadingImages && _paintings.TrueForAll(static painting => painting.IsDone);

    /// <summary>'callback' runs for each picture, perhaps inside the call, and hears whether there is such a picture.</summary>
    public virtual void Configure(CardController card, bool frontSide, bool loadImage, Action<bool>? callback = null)
    {
        _card = card;

        if (TitleLabel != null)
            TitleLabel.Text = card.Title ?? "";

        if (NameLabel != null)
            NameLabel.Shorten(card.Title ?? "");

        if (BodyLabel != null)
            BodyLabel.Text = GetBodyText(frontSide);

        if (loadImage)
            LoadCardImage(CardImage, GetCardImageSpriteName(card, frontSide), callback);

        foreach (var image in DelayedLoadingImages)
            LoadCardImage(image, image.Node.Name, callback);

        if (Tooltip != null)
        {
            Tooltip.Configure(card, GetBodyText(frontSide), this);
            Tooltip.Node.SetActive(false);
        }

        if (!frontSide && ShowFullCard != null)
            ShowFullCard.OverrideShowFrontSide = false;
    }

    public virtual string? GetCardImageAtlasPath() => CardImageAtlasPath;

    public virtual string? GetCardImageSpriteName(CardController? card, bool frontSide) => card?.Identifier;

    public virtual string GetBodyText(bool frontSide) => "";

    /// <summary>What must not catch the pointer while the card is shown at full size.</summary>
    public virtual List<Graphic> GetGraphicsToDisableForFullView()
    {
        var graphics = new List<Graphic>();
        Node.GetInChildren(graphics, inactive: true);
        return graphics;
    }

    /// <summary>The picture is hidden until it is there; its colour stays as the builder chose it.</summary>
    public void LoadCardImage(Image? image, string? spriteName, Action<bool>? callback)
    {
        if (image == null)
            return;

        if (CardImageAtlas != null)
        {
            Log.Debug($"<color=orange>Using CardImageAtlas {CardImageAtlas.Name} to get sprite {spriteName}</color>");
            image.Sprite = CardImageAtlas[spriteName ?? ""];
            image.Enabled = image.Sprite != null;
            callback?.Invoke(image.Sprite != null);
            return;
        }

        string address = $"{GetCardImageAtlasPath()}[{spriteName}]";
        Log.Debug($"<color=green>Looking for sprite at {address}</color>");
        image.Enabled = false;

        if (!Assets.Exists(address))
        {
            Log.Warning("There is no picture at " + address);
            callback?.Invoke(false);
            return;
        }

        _imagesLoading++;
        bool isAtOnce = true;
        Assets.LoadSprite(address, sprite => ShowLoaded(image, sprite, isAtOnce, callback));
        isAtOnce = false;
    }

    /// <summary>Before a card is turned over, large and in the middle of the screen: see <see cref="IsPainted"/>.</summary>
    public void Paint(float scale)
    {
        var images = new List<Image>();
        Node.GetInChildren(images);

        // It grows to its size, and moving pictures are drawn in their natural one.
        _paintings = [.. images.SelectMany(image => new[] { image.Prepare(), image.Prepare(scale) })];
        FitTexts(scale);
    }

    /// <summary>On small screens a text may shrink further on a card that is shown larger.</summary>
    public void FitTexts(float scale)
    {
        var labels = new List<Label>();
        Node.GetInChildren(labels, inactive: true);
        labels.ForEach(label => label.Enlargement = Math.Max(1, scale));
    }

    /// <summary>Fades in as a whole, as soon as it is painted.</summary>
    public Routine Emerge(float scale)
    {
        Fade(0, 0);
        Paint(scale);
        yield return Wait.Until(() => IsPainted || Node.IsDestroyed);

        if (!Node.IsDestroyed)
            Fade(1, GameConstants.FadeDuration / 2);
    }

    public LocationView? FindLocationView() => Node.Parent?.GetInParents<LocationView>();

    /// <summary>The right-click view at full size. The context tells among which cards the player leafs.</summary>
    public void SetupShowFull(FullCardPanel? panel, Func<CardController, IReadOnlyList<CardController>>? context)
    {
        ShowFullCard ??= Node.Get<ShowFullCard>() ?? Node.Add<ShowFullCard>();
        ShowFullCard.FullCardPanel = panel;
        ShowFullCard.MainView = this;
        ShowFullCard.Context = context;
    }

    public void ShowTooltip(bool show)
    {
        Tooltip?.Node.SetActive(show);

        if (!show)
            Node.Get<TooltipHelper>()?.HideTooltip();
    }

    /// <summary>Cards in the panel of a spirit show the tooltip where there is more room: above or below.</summary>
    public void UpdateToolTipLocation()
    {
        if (Tooltip == null)
            return;

        var tooltip = Tooltip.Node.Rect!;
        var location = IsInUpperHalf ? BottomTooltipLocation : TopTooltipLocation;

        if (location?.Rect is { } place && FindLocationView()?.Location?.Owner is SpiritController)
        {
            tooltip.Copy(place);

            // The name between both is as large on small cards.
            tooltip.AnchoredPosition /= Math.Clamp(Node.LocalScale.X, SmallestScale, 1);
            LiftOverPanel(Tooltip.Node);
        }

        // Where effects are chosen, the tooltip stands beside them.
        if (SelectEffectButtonParent is { Children.Count: > 0, Rect: { } effects })
        {
            float toMiddle = (Node.Position.X > 0 ? -1 : 1) * (effects.Size.X + tooltip.Size.X + EffectsGap) / 2;
            tooltip.AnchoredPosition = tooltip.AnchoredPosition with { X = effects.AnchoredPosition.X + toMiddle };
        }
        else if (!tooltip.HasHeightOnScreen(Camera.Interface))
        {
            // Moved up or down, it would cover the card that it explains.
            Tooltip.Node.HangBeside(left: Node.Position.X > 0, TooltipGap);
        }
    }

    private void ShowLoaded(Image image, Sprite? sprite, bool isAtOnce, Action<bool>? callback)
    {
        _imagesLoading--;

        if (!image.Node.IsDestroyed)
        {
            image.Sprite = sprite;
            image.Enabled = sprite != null;

            if (!isAtOnce)
                FadeIn(image.Node);
        }

        callback?.Invoke(true);
    }

    /// <summary>The card has been seen without its picture. The picture's own colour may change meanwhile.</summary>
    private static void FadeIn(Node picture)
    {
        var group = picture.Get<CanvasGroup>() ?? picture.Add<CanvasGroup>();
        group.Alpha = 0;
        group.FadeTo(1, GameConstants.FadeDuration);
    }
}
