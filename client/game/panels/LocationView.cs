using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Shows a place of the game: the cards of a hand, a pile or a slot. Lands are places, too.</summary>
public partial class LocationView : BaseView
{
    // Places in HighlightGraphics.
    public const int CanClickHighlightIndex = 0;
    public const int CanDropHighlightIndex = 1;
    public const int DragOverHighlightIndex = 2;
    public const int ClickMouseOverHighlightIndex = 3;
    public const int ClickMouseDownHighlightIndex = 4;
    public const int TutorialHighlightIndex = 5;

    // Set by the builder.
    public Label? CardCountLabel;

    /// <summary>Is seen only while there are cards.</summary>
    public Node? Stack;
    public bool ShowTopCard;
    public bool ShowAllCards;

    /// <summary>Holds the card views; without it none are made.</summary>
    public Node? CardParent;

    public float CardScale = 1;

    /// <summary>By so much more do the effects of a card stand away from it: something else lies there.</summary>
    public float EffectsLift;
    public CardViewFactory.CardViewType CardViewType;

    /// <summary>When set, the cards can be opened at full size.</summary>
    public FullCardPanel? FullCardPanel;

    public bool OrderAlphabetically;
    public bool ReverseOrder;
    public Button? LocationButton;

    /// <summary>The window with all cards of the place, and how it orders them.</summary>
    public LocationInspectorView? InspectorPanel;
    public bool InspectorReverseOrder;
    public bool ShowOwner;

    private LocationController? _location;
    private Func<CardController, IReadOnlyList<CardController>>? _contextCards;

    public LocationController? Location => _location;

    /// <param name="location">What is shown.</param>
    /// <param name="contextCards">The cards among which a card lies, for its place and for leafing; without it, those of its location.</param>
    /// <param name="cardFilter">Leaves cards out.</param>
    public virtual void Configure(
        LocationController location, Func<CardController, IReadOnlyList<CardController>>? contextCards = null, Func<CardController, bool>? cardFilter = null)
    {
        _location = location;
        UpdateCardCount();

        if (CardParent == null)
            return;

        foreach (var view in FindCardViews(inactive: true))
            view.Node.Destroy();

        // Whoever puts innate powers beside the cards does so again.
        foreach (var view in FindInCardParent<PowerView>(inactive: true))
            view.Node.Destroy();

        _contextCards = contextCards ?? (card => FilterAndSort(card.OwnerLocationController, cardFilter));

        if (ShowTopCard)
            CreateCardView(location.TopCard, CardViewType);
        else if (ShowAllCards)
            foreach (var card in FilterAndSort(location, cardFilter))
                CreateCardView(card, CardViewType);
    }

    /// <param name="card">None gives none.</param>
    /// <param name="type">The face; a back becomes a front where the card lies open.</param>
    /// <param name="contextCards">In place of that of <see cref="Configure"/>.</param>
    /// <param name="enforceViewType">Takes the face as it is.</param>
    /// <param name="allowPartialLoading">Leaves it to the caller when the view is seen. Otherwise it appears as soon as its pictures are there.</param>
    public virtual CardView? CreateCardView(
        CardController? card,
        CardViewFactory.CardViewType type,
        Func<CardController, IReadOnlyList<CardController>>? contextCards = null,
        bool enforceViewType = false,
        bool allowPartialLoading = false)
    {
        if (card == null || CardParent == null)
            return null;

        if (type == CardViewFactory.CardViewType.SmallCardBack && !enforceViewType && CardViewFactory.ShouldShowFrontSideInsteadOfBack(card))
            type = CardViewFactory.CardViewType.SmallCardFront;

        var view = CardViewFactory.CreateCardView(card, type, CardParent, allowPartialLoading ? null : static loaded => loaded.Fade(1, 0));

        if (view == null)
            return null;

        if (!allowPartialLoading && view.IsLoadingImages)
            view.Fade(0, 0);

        _contextCards = contextCards ?? _contextCards;

        if (FullCardPanel != null)
            view.SetupShowFull(FullCardPanel, _contextCards);

        AddCardView(view);
        view.Node.LocalScale = new(CardScale);
        return view;
    }

    /// <summary>In front of the first view whose card comes later. Neighbours may still be on their way, so places can't be counted.</summary>
    public virtual void AddCardView(CardView view)
    {
        view.Node.SetParent(CardParent);
        view.Node.ToLast();

        if (CardParent == null || view.Card == null || _contextCards?.Invoke(view.Card) is not { } order || order.IndexOf(view.Card) is not (>= 0 and var place))
            return;

        for (int i = 0; i < CardParent.Children.Count - 1; i++)
        {
            var other = CardParent.Children[i].Get<CardView>()?.Card;

            // Innate powers stand behind the cards.
            if (other == null ? CardParent.Children[i].Get<PowerView>() == null : order.IndexOf(other) <= place)
                continue;

            view.Node.SiblingIndex = i;
            return;
        }
    }

    /// <summary>The caller moves it elsewhere or destroys it.</summary>
    public virtual void RemoveCardView(CardView view) => view.Node.SetParent(null);

    public virtual IReadOnlyList<CardController> SortCards(IEnumerable<CardController> cards)
    {
        var sorted = OrderAlphabetically ? cards.OrderBy(card => card.Title, StringComparer.Ordinal) : cards;
        return ReverseOrder ? [.. sorted.Reverse()] : [.. sorted];
    }

    public virtual CardView? FindCardView(CardController card) => FindCardViews().FirstOrDefault(view => view.Card == card);

    public PowerView? FindPowerView(PowerController power) => FindInCardParent<PowerView>().FirstOrDefault(view => view.Power == power);

    /// <summary>An innate power beside the cards. It opens the panel of its spirit.</summary>
    public PowerView? AddPowerView(PowerController? power, SpiritView spiritView)
    {
        if (power == null || CardParent == null || CardViewFactory.CreatePowerView(power, CardViewType, CardParent) is not { } view)
            return null;

        if (FullCardPanel != null)
            view.SetupShowFull(spiritView, FullCardPanel);

        view.Node.LocalScale = new(CardScale);
        return view;
    }

    public void ReplaceCardView(CardView oldView, CardViewFactory.CardViewType newType)
    {
        int index = oldView.Node.SiblingIndex;

        if (CreateCardView(oldView.Card, newType) is { } newView)
            newView.Node.SiblingIndex = index;

        oldView.Node.Destroy();
    }

    /// <summary>As many cards as lie there now.</summary>
    public void UpdateCardCount()
    {
        int count = _location?.NumberOfCards ?? 0;
        CardCountLabel?.Text = count.ToString();
        Stack?.SetActive(count > 0);
    }

    /// <summary>While cards are on their way.</summary>
    public void AdjustCardCount(int adjustment)
    {
        if (CardCountLabel == null)
            return;

        Log.Debug($"AdjustCardCount {Node.Name} {adjustment}");
        Stack?.SetActive(CardCountLabel.AdjustNumber(adjustment, 0) > 0);
    }

    public void ShowInspectorPanel()
    {
        Log.Debug("ShowInspectorPanel");

        if (InspectorPanel == null)
            return;

        InspectorPanel.Node.SetActive(true);
        InspectorPanel.Configure(this);
    }

    public void CardViewClickedWithoutActivation(CardView cardView)
    {
        if (InspectorPanel != null)
            ShowInspectorPanel();
    }

    private IReadOnlyList<CardController> FilterAndSort(LocationController? location, Func<CardController, bool>? filter) =>
        SortCards((location?.CardControllers ?? []).Where(card => filter?.Invoke(card) ?? true));

    private List<CardView> FindCardViews(bool inactive = false) => FindInCardParent<CardView>(inactive);

    private List<T> FindInCardParent<T>(bool inactive = false)
        where T : class
    {
        var found = new List<T>();
        CardParent?.GetInChildren(found, inactive);
        return found;
    }
}
