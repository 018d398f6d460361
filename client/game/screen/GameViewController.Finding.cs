using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

// Views never hold one another: they ask here who shows a thing at the moment.
public partial class GameViewController
{
    /// <summary>The panel that shows the spirit now: the large one while it is focused.</summary>
    private readonly OrderedDictionary<SpiritController, SpiritView> _spiritViews = [];
    private readonly OrderedDictionary<SpiritController, SpiritView> _regularSpiritViews = [];

    public SpiritView FindSpiritView(SpiritController spirit) => _spiritViews[spirit];

    /// <summary>The panels that show a spirit now: its own and, while it is focused, the large one.</summary>
    public virtual IEnumerable<SpiritView> FindSpiritViews(SpiritController spirit) =>
        new[] { _spiritViews.GetValueOrDefault(spirit), _regularSpiritViews.GetValueOrDefault(spirit) }.OfType<SpiritView>().Distinct();

    /// <summary>The container of cards, or the land, that shows a location.</summary>
    public virtual LocationView? FindLocationView(LocationController location)
    {
        if (location is LandController land)
            return FindLandView(land);

        if (location.LocationType == LocationType.Reveal)
            return RevealedCardsArea?.FindLocationView(location);

        return location.Owner is SpiritController spirit ? FindSpiritView(spirit).FindLocationView(location) : HUDView?.FindLocationView(location);
    }

    /// <summary>Revealed cards first, then an open window if allowed, then the card's own place.</summary>
    public CardView? FindCardView(CardController card, bool allowInspectorView)
    {
        if (RevealedCardsArea is { IsOpen: true } revealed && revealed.FindCardView(card) is { } shown)
            return shown;

        if (allowInspectorView && InspectorPanel is { Node.IsActiveInScene: true, LocationView: { } window } && window.FindCardView(card) is { } inspected)
            return inspected;

        var view = card.OwnerLocationController is { } location ? FindLocationView(location)?.FindCardView(card) : null;
        view ??= card.IsFearCard ? HUDView?.FindCardViewInFearInspector(card) : null;

        if (view == null && IsInSight(card))
            Log.Warning($"FindCardView could not find card: {card.Identifier} owner location: {card.OwnerLocationController}");

        return view;
    }

    public PowerView? FindPowerView(PowerController power, bool allowInspectorView)
    {
        if (RevealedCardsArea is { IsOpen: true } revealed && revealed.FindPowerView(power) is { } shown)
            return shown;

        if (allowInspectorView && InspectorPanel is { Node.IsActiveInScene: true, LocationView: { } window } && window.FindPowerView(power) is { } inspected)
            return inspected;

        if (power.OwnerSpiritController is not { } spirit)
            return null;

        var panel = FindSpiritView(spirit);
        var view = panel.PlayAreaView?.FindPowerView(power) ?? panel.HandView?.FindPowerView(power);

        // Innate powers come and go with the elements.
        if (view == null && power.OwnerPowerCardController is { } card && IsInSight(card))
            Log.Warning("FindPowerView could not find power: " + power.Identifier);

        return view;
    }

    /// <summary>Whatever shows this part of the game now. Where a spirit is asked for, its presence on the island stands for it, too.</summary>
    public IEnumerable<BaseView> FindViews(object thing)
    {
        IEnumerable<BaseView?> views = thing switch
        {
            PieceController piece => [IslandView?.FindPieceView(piece)],
            LocationController place => [FindLocationView(place)],
            CardController card => [FindCardView(card, allowInspectorView: true)],
            PowerController power => [FindPowerView(power, allowInspectorView: true)],
            SpiritController spirit => [FindSpiritView(spirit), .. spirit.PresenceOnIsland.Select(presence => IslandView?.FindPieceView(presence))],
            _ => [],
        };
        return views.OfType<BaseView>();
    }

    /// <summary>Cards in a closed pile have no view, and nobody needs to hear of it.</summary>
    private bool IsInSight(CardController card) =>
        card.OwnerLocationController is { } location && FindLocationView(location) is { ShowAllCards: true };

    public LandView? FindLandView(LandController land) => IslandView?.FindLandView(land);

    /// <summary>Lands out of play, too.</summary>
    public LandView? FindLandView(string identifier) =>
        IslandView?.FindLandView(GameController?.IslandController.LandControllers.FirstOrDefault(land => land.Identifier == identifier));

    public PieceView? FindPieceView(string identifier)
    {
        var piece = GameController?.IslandController.LandControllers.SelectMany(land => land.AllPieceControllers).FirstOrDefault(piece => piece.Identifier == identifier);

        if (piece == null)
            Log.Warning("FindPieceView could not find controller for piece: " + identifier);

        return piece == null ? null : IslandView?.FindPieceView(piece);
    }

    /// <summary>For the tutorial: also when the player has switched zooming off.</summary>
    public Routine ZoomToLand(string identifier)
    {
        if (FindLandView(identifier) is { } view)
            yield return Start(IslandView!.ZoomToLand(view.Land, force: true));
    }

    /// <returns>What has been lit or put out.</returns>
    public IReadOnlyList<BaseView> HighlightInterfaceForTutorial(string thing, bool highlighted)
    {
        var views = FindPartsForTutorial(thing, FindSpiritView(GameController!.SpiritControllers[0])).OfType<BaseView>().ToList();

        foreach (var view in views)
        {
            Log.Debug("Highlighting UI for tutorial: " + view.Node.Name);
            view.ShowTutorialEffects(highlighted);
        }

        return views;
    }

    private IEnumerable<BaseView?> FindPartsForTutorial(string thing, SpiritView panel) => thing switch
    {
        "Energy" => [panel.EnergyView],
        "EnergyPerTurn" => [panel.EnergyPerTurnView],
        "CardPlaysPerTurn" => [panel.CardPlaysPerTurnView],
        "Discard" => [panel.DiscardView],
        "Hand" => panel.SpiritController!.Hand.CardControllers.Select(card => panel.HandView?.FindCardView(card)),
        "Innate" when panel.SpiritController!.InnatePowerControllers is [var power, ..] =>
            [panel.FindInnatePowerView(power, inPlayArea: true) ?? panel.FindInnatePowerView(power, inPlayArea: false)],
        "Fear" => [HUDView?.EarnedFearView],
        "Blight" => [HUDView?.BlightCardButton],
        "ExploreDeck" when GameController!.ExploreSlot.TopCard is { } card => [HUDView?.ExploreSlotView?.FindCardView(card)],
        _ => [],
    };
}
