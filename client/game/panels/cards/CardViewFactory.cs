/*
 * Chooses the template for a card by its face and the type of its controller, builds the view
 * under the given parent, and then fills and names it. CreateCardView gets its template from
 * FindTemplate, while powers and spirit panels have methods of their own that take theirs straight
 * from the shared CardViewPrefabs. A card or spirit view without a controller is built but left
 * bare, and its callback doesn't come. The other public methods hold the rules for turning cards;
 * they only read the card and its place.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The one place where views of cards, spirit panels and small innate powers are made.</summary>
public static class CardViewFactory
{
    /// <summary>
    /// Null until the first view is asked for; from then on one set of templates serves each call.
    /// </summary>
    private static CardViewPrefabs? _prefabs;

    /// <summary>The face of a card.</summary>
    public enum CardViewType
    {
        FullCardFront = 0,
        FullCardBack = 1,
        SmallCardFront = 2,
        SmallCardBack = 3,
    }

    private static CardViewPrefabs Prefabs => _prefabs ??= new();

    /// <summary>'loadedCallback' comes when all pictures are there, perhaps inside the call.</summary>
    public static CardView? CreateCardView(CardController? cardController, CardViewType type, Node parent, Action<CardView>? loadedCallback = null)
    {
        // Null comes for fronts only: a front without a controller, or one that no arm covers.
        // Callers must be ready for it.
        if (FindTemplate(cardController, type) is not { } template)
        {
            Log.Warning($"Prefab for card view is null: {cardController?.Identifier} {type}");
            return null;
        }

        var view = template.Create(parent);

        // Only backs get here without a controller, through the arms that take any card.
        if (cardController == null)
            return view;

        bool frontSide = type is CardViewType.FullCardFront or CardViewType.SmallCardFront;
        // The flag handed to the callback is ignored; the view itself is asked whether a picture
        // is still on its way. If the callback comes inside Configure, it runs before the node has
        // its name and before the caller has the return value, so it must use the view it is
        // given.
        view.Configure(cardController, frontSide, loadImage: true, _ =>
        {
            if (!view.IsLoadingImages)
                loadedCallback?.Invoke(view);
        });
        view.Node.Name = $"CardView {cardController.Identifier} {type}";
        return view;
    }

    /// <summary>A small innate power; it has one face only.</summary>
    public static PowerView? CreatePowerView(PowerController power, CardViewType type, Node parent)
    {
        var view = Prefabs.InnatePowerSmallPrefab.Create(parent);
        view.Configure(power);
        view.Node.Name = "PowerView " + power.Identifier;
        return view;
    }

    /// <summary>The panel of a spirit at full size, with its story on the back.</summary>
    public static SpiritView? CreateSpiritView(
        SpiritController? spirit, CardViewType type, Node parent, FullCardPanel? fullCardPanel, bool showHand = true, Action<SpiritView>? loadedCallback = null)
    {
        // Each type but FullCardFront gives the back, SmallCardFront too.
        var template = type == CardViewType.FullCardFront ? Prefabs.SpiritPanelFrontPrefab : Prefabs.SpiritPanelBackPrefab;
        var view = template.Create(parent);

        if (spirit == null)
            return view;

        // Painted pictures are there at once.
        view.Configure(spirit, fullCardPanel, showHand: showHand);
        view.Node.Name = "SpiritView " + spirit.Identifier;
        loadedCallback?.Invoke(view);
        return view;
    }

    /// <summary>A card that lies open in a place where cards otherwise lie face down.</summary>
    public static bool ShouldShowFrontSideInsteadOfBack(CardController card) => card.IsFlipped && LiesFaceDownPlace(card);

    /// <summary>
    /// Null falls to the last arm and gives true. A blight card can be turned unless its identifier
    /// is exactly "Blight".
    /// </summary>
    public static bool CanEverBeFlipped(CardController? card) => card switch
    {
        BlightCardController => card.Identifier != "Blight",
        TerrorLevelCardController => false,
        _ => true,
    };

    /// <summary>
    /// A power card begins on its other side even when it isn't flipped; a blight card doesn't even
    /// when it is.
    /// </summary>
    public static bool ShouldDefaultToFlipSide(CardController card) => (card.IsFlipped || card.IsPowerCard) && !card.IsBlightCard;

    /// <summary>Nobody may look under a card that lies face down.</summary>
    public static bool ShouldAllowViewingFlipSide(CardController card) => !card.IsBlightCard && !LiesFaceDownPlace(card) || card.IsFlipped;

    /// <summary>
    /// A card without an owner location counts as lying open, since null matches none of the three
    /// places.
    /// </summary>
    private static bool LiesFaceDownPlace(CardController card) =>
        card.OwnerLocationController?.LocationType is LocationType.Deck or LocationType.FearEarned or LocationType.Explore;

    /// <summary>
    /// The first arm that fits wins, so the arms for any card stand after those for certain types:
    /// the full back of an invader card is its own, that of a power card the common one. The small
    /// fear front goes by the card's IsFearCard and not by the type of the controller.
    /// </summary>
    private static Template<CardView>? FindTemplate(CardController? card, CardViewType type) => (type, card) switch
    {
        (CardViewType.FullCardFront, PowerCardController) => Prefabs.PowerCardFrontPrefab,
        (CardViewType.FullCardFront, FearCardController) => Prefabs.FearCardFrontPrefab,
        (CardViewType.FullCardFront, InvaderCardController) => Prefabs.InvaderCardFrontPrefab,
        (CardViewType.FullCardFront, ScenarioController) => Prefabs.ScenarioCardFrontPrefab,
        (CardViewType.FullCardFront, AdversaryController) => Prefabs.AdversaryCardFrontPrefab,
        (CardViewType.FullCardBack, ScenarioController) => Prefabs.ScenarioCardBackPrefab,
        (CardViewType.FullCardBack, AdversaryController) => Prefabs.AdversaryCardBackPrefab,
        (CardViewType.FullCardBack, InvaderCardController) => Prefabs.InvaderCardBackPrefab,
        (CardViewType.FullCardFront or CardViewType.FullCardBack, BlightCardController) => Prefabs.BlightCardPrefab,
        (CardViewType.FullCardFront or CardViewType.FullCardBack, TerrorLevelCardController) => Prefabs.TerrorLevelCardPrefab,
        (CardViewType.FullCardBack, _) => Prefabs.FullCardBackPrefab,
        (CardViewType.SmallCardFront, PowerCardController) => Prefabs.PowerSmallCardFrontPrefab,
        (CardViewType.SmallCardFront, _) when card?.Card.IsFearCard == true => Prefabs.FearSmallCardFrontPrefab,
        (CardViewType.SmallCardFront, InvaderCardController) => Prefabs.InvaderSmallCardFrontPrefab,
        (CardViewType.SmallCardBack, InvaderCardController) => Prefabs.InvaderSmallCardBackPrefab,
        (CardViewType.SmallCardFront or CardViewType.SmallCardBack, BlightCardController) => Prefabs.BlightSmallCardPrefab,
        (CardViewType.SmallCardFront or CardViewType.SmallCardBack, TerrorLevelCardController) => Prefabs.TerrorLevelSmallCardPrefab,
        (CardViewType.SmallCardBack, _) => Prefabs.SmallCardBackPrefab,
        _ => null,
    };
}
