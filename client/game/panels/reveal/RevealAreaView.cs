using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The floating panel with cards that a spirit may gain. Several spirits have a tab each.</summary>
public partial class RevealAreaView : BaseView
{
    // Set by the builder.
    public GameViewController GameViewController = null!;
    public Template<LocationView> LocationView = null!;
    public Node LocationParent = null!;
    public Template<RevealTabButton> TabButtonPrefab = null!;
    public Node TabContainer = null!;

    /// <summary>What to do with the cards, as long as there is room beside the tabs.</summary>
    public Label InstructionLabel = null!;
    public int MostTabsBesideInstruction;

    /// <summary>With the same spirits, in the order in which they revealed cards.</summary>
    private readonly OrderedDictionary<SpiritController, LocationView> _locationViews = [];
    private readonly OrderedDictionary<SpiritController, RevealTabButton> _tabButtons = [];
    private bool _makesWay, _isAsking;

    /// <summary>It fades, and nothing in it answers any more.</summary>
    private bool _isLeaving;

    public bool IsOpen => Node.IsActive && !_isLeaving;

    public void AddGainPowerCardTab(SpiritController spirit, IEnumerable<CardController> cards)
    {
        // Of an earlier choice, if it is still there.
        Remove(spirit);

        var view = LocationView.Create(LocationParent);
        view.Node.Name = spirit.Identifier!;
        view.FullCardPanel = GameViewController.FullCardPanel;
        view.Configure(spirit.RevealLocation);
        _locationViews[spirit] = view;

        var tab = TabButtonPrefab.Create(TabContainer);
        tab.Node.Name = spirit.Identifier!;
        tab.Configure(spirit, FindKind([.. cards]), () => ShowTabForSpirit(spirit));
        _tabButtons[spirit] = tab;
        UpdateInstruction();
    }

    /// <param name="isAsking">One of the cards can be gained now.</param>
    public void Ask(bool isAsking)
    {
        _isAsking = isAsking;
        UpdateInstruction();
    }

    public void ShowTabForSpirit(SpiritController spirit)
    {
        foreach (var (owner, view) in _locationViews)
            view.Node.SetActive(owner == spirit);

        foreach (var (owner, tab) in _tabButtons)
            tab.SetSelected(owner == spirit);
    }

    public void ShowForSpiritView(SpiritView spiritView)
    {
        Restore();
        ShowTabForSpirit(spiritView.SpiritController!);
    }

    public void RevealCardsImmediate(IEnumerable<CardController> cards, SpiritController spirit)
    {
        IReadOnlyList<CardController> revealed = [.. cards];
        AddGainPowerCardTab(spirit, revealed);
        ShowTabForSpirit(spirit);

        foreach (var card in revealed)
            _locationViews[spirit].CreateCardView(card, CardViewFactory.CardViewType.FullCardFront, _ => revealed);

        ShowFullCard.AllowLeftClicks(_locationViews[spirit].Node);
    }

    public bool IsShowingCards(SpiritController spirit, IEnumerable<CardController> cards) =>
        _locationViews.TryGetValue(spirit, out var view) && cards.All(card => view.FindCardView(card) != null);

    public bool IsShowingForSpirit(SpiritController spirit) => _tabButtons.ContainsKey(spirit);

    public CardView? FindCardView(CardController card) => _locationViews.Values.Select(view => view.FindCardView(card)).FirstOrDefault(static view => view != null);

    public PowerView? FindPowerView(PowerController power) =>
        power.OwnerPowerCardController is { } card ? (FindCardView(card) as PowerCardView)?.PowerView : null;

    public LocationView? FindLocationView(LocationController location) =>
        location is { LocationType: LocationType.Reveal, Owner: SpiritController spirit } ? _locationViews.GetValueOrDefault(spirit) : null;

    /// <summary>Another question needs what lies below. Nothing calls the player back to the cards until it is answered.</summary>
    public void MakeWay()
    {
        _makesWay = true;
        Minimize();
    }

    /// <summary>Bound to its button. The panels of the spirits then offer to bring the cards back.</summary>
    public void Minimize()
    {
        ShowForgottenCards();

        if (_tabButtons.Count > 0)
            Show(false);
    }

    public void Restore()
    {
        _makesWay = false;

        if (_tabButtons.Count > 0)
            Show(true);
    }

    /// <summary>For cards that are revealed now.</summary>
    public void Open()
    {
        _makesWay = false;
        Node.SetActive(true);

        if (!_isLeaving)
            return;

        _isLeaving = false;
        Node.Get<CanvasGroup>()!.BlocksPointer = true;
        Fade(1, GameConstants.FadeDuration / 2);
    }

    /// <summary>For a panel that now shows another spirit, or whose spirit has revealed cards out of sight.</summary>
    public void UpdateRestoreButton(SpiritView panel)
    {
        if (panel is not { RestoreRevealedCardsButton: { } button, SpiritController: { } spirit })
            return;

        button.ClearClicked();
        button.Clicked += () => ShowForSpiritView(panel);
        button.Node.SetActive(!IsOpen && !_makesWay && IsShowingForSpirit(spirit));
    }

    /// <summary>For another game.</summary>
    public void ResetAndClear()
    {
        _makesWay = false;
        List<SpiritController> spirits = [.. _tabButtons.Keys];
        _locationViews.Clear();
        _tabButtons.Clear();
        spirits.ForEach(UpdateRestoreButtons);
        LocationParent.DestroyAllChildren();
        TabContainer.DestroyAllChildren();
        Node.SetActive(false);
    }

    public void ClearLocation(LocationController location, bool hideIfEmpty)
    {
        if (location.Owner is SpiritController spirit)
        {
            Remove(spirit);
            UpdateRestoreButtons(spirit);
        }

        if (_locationViews.Count > 0)
            ShowTabForSpirit(_locationViews.GetAt(0).Key);
        else if (hideIfEmpty)
            Close();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Fade(0, 0);
        Fade(1, GameConstants.FadeDuration / 2);
    }

    private void Close()
    {
        if (GameConstants.UseInstantAnimations || !Node.IsActiveInScene)
            Node.SetActive(false);
        else if (!_isLeaving)
            Start(Leave());
    }

    /// <summary>It may be opened again meanwhile.</summary>
    private Routine Leave()
    {
        _isLeaving = true;
        Node.Get<CanvasGroup>()!.BlocksPointer = false;
        Fade(0, GameConstants.FadeDuration / 2);
        yield return Wait.Seconds(GameConstants.FadeDuration / 2);

        if (_isLeaving)
            Node.SetActive(false);
    }

    /// <summary>None for a mixture.</summary>
    private static bool? FindKind(List<CardController> cards)
    {
        if (cards.TrueForAll(static card => card.IsMajorPowerCard))
            return true;

        return cards.TrueForAll(static card => card.IsMinorPowerCard) ? false : null;
    }

    private void Remove(SpiritController spirit)
    {
        if (_locationViews.Remove(spirit, out var view))
            view.Node.Destroy();

        if (_tabButtons.Remove(spirit, out var tab))
            tab.Node.Destroy();

        UpdateInstruction();
    }

    private void UpdateInstruction() => InstructionLabel.Node.SetActive(_isAsking && _tabButtons.Count <= MostTabsBesideInstruction);

    private void Show(bool show)
    {
        if (show)
            Open();
        else
            Close();

        foreach (var spirit in _tabButtons.Keys)
            UpdateRestoreButtons(spirit);
    }

    private void UpdateRestoreButtons(SpiritController spirit)
    {
        foreach (var panel in GameViewController.FindSpiritViews(spirit))
            UpdateRestoreButton(panel);
    }

    /// <summary>A game that was saved while cards lay here goes on with an empty area.</summary>
    private void ShowForgottenCards()
    {
        foreach (var spirit in GameViewController.HUDView?.GameController?.SpiritControllers ?? [])
            if (spirit.RevealLocation.NumberOfCards > 0 && !IsShowingForSpirit(spirit))
                RevealCardsImmediate(spirit.RevealLocation.CardControllers, spirit);
    }
}
