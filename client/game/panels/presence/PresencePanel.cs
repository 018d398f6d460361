using System.Numerics;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The presence tracks of a spirit: what each space gives, and the presence that still covers it.</summary>
public class PresencePanel : SpiritSubPanel
{
    // Set by the builder.
    public Template<PresenceTrackNodeView> PresenceTrackNodeViewPrefab = null!;

    /// <summary>Holds the spaces; the first one lies at its upper left corner.</summary>
    public Node Tracks = null!;

    /// <summary>From one space to the next: at most to the side, and down.</summary>
    public Vector2 Spacing;

    /// <summary>Of the spaces; 1 is as they are made.</summary>
    public float NodeScale = 1;

    public Node DestroyedGrid = null!;

    /// <summary>Only there while something is destroyed.</summary>
    public Node? DestroyedCaption;
    public SpecialRuleLocationView? SpecialRuleLocationView;
    public Button? RepositionButton;
    public Label? RepositionButtonLabel;

    /// <summary>With the number of presence, for spirits that may have only this many.</summary>
    public Label? HeadingLabel;

    private readonly Dictionary<MovePresenceActivation, ActivationHandler<MovePresenceActivation, MovePresenceActivationView, PresenceController, LocationController>>
        _movePresenceActivationHandlers = [];
    private readonly List<PresenceTrackNodeView> _nodeViews = [];

    /// <summary>Presence of the island is moved, not presence of the tracks added.</summary>
    private bool _isOnBoard;

    public override bool IsAsking
    {
        get
        {
            foreach (var activation in _movePresenceActivationHandlers.Keys)
                if (activation.CanBeUsedByView)
                    return true;

            return false;
        }
    }

    /// <summary>Presence is dragged from it: it never waits for the linked panel.</summary>
    internal override bool HasTurn => true;

    public override void Configure(SpiritController spirit)
    {
        base.Configure(spirit);
        Node.Name = spirit.ShortTitle + " Presence Panel";
        Tracks.DestroyAllChildren();
        _nodeViews.Clear();
        AddTracks(PresenceTrackPlaces.Find(spirit.PresenceTrackNodeControllers));
        UpdateDestroyedPresence();
    }

    /// <summary>Also what still covers the tracks, what lies in the spirit's special place, and how much it may have: call it after each move of presence.</summary>
    public void UpdateDestroyedPresence()
    {
        foreach (var view in _nodeViews)
            view.UpdatePresence();

        HeadingLabel?.Text = SpiritController!.PresenceLimit is { } limit ? $"PRESENCE ({SpiritController.PresenceOnIsland.Count()}/{limit})" : "";
        DestroyedGrid.DestroyAllChildren();
        var destroyed = SpiritController!.OutOfGame.AllPresenceControllers.ToList();

        // Before the first year it only waits for its first land, also where nobody plays.
        bool isWaiting = SpiritController.GameController!.Game.State is null or { StateType: StateType.PlayerSetup };
        DestroyedCaption?.SetActive(destroyed.Count > 0 && !isWaiting);

        foreach (var presence in destroyed)
            PresenceTemplates.CreatePresence(presence, DestroyedGrid, []);

        SpecialRuleLocationView?.Node.SetActive(SpiritController.SpecialRuleLocation != null);

        if (SpiritController.SpecialRuleLocation is { } location)
            SpecialRuleLocationView?.Configure(location);
    }

    public PresenceView? FindPresenceView(PresenceController presence) => FindPresenceViews().Find(view => view.Piece == presence);

    public void ActivateForMovePresence(
        MovePresenceActivation activation,
        MovePresenceActivationView activationView,
        string? restrictedChoice,
        Action<PresenceController, LocationController> completionHandler)
    {
        _movePresenceActivationHandlers[activation] = new(activation, activationView, completionHandler);
        ShowForDecision();

        foreach (var presence in activation.PresenceChoices)
            if (restrictedChoice == null || restrictedChoice == presence.Identifier)
                FindPresenceView(presence)?.ActivateForMovePresence(activation, activationView, completionHandler);

        ShowMode(activationView.IsMovingPresenceOnBoard(activation));
        UpdateRepositionButton(activation, restrictedChoice);
    }

    public void UpdateDisplayForMovePresence(
        MovePresenceActivation activation,
        MovePresenceActivationView activationView,
        string? restrictedChoice,
        Action<PresenceController, LocationController> completionHandler)
    {
        foreach (var view in FindPresenceViews())
            view.UpdateDisplayForMovePresence(activation, activationView, restrictedChoice, completionHandler);

        UpdateRepositionButton(activation, restrictedChoice);
    }

    public void DeactivateForMovePresence(MovePresenceActivation activation)
    {
        if (!_movePresenceActivationHandlers.Remove(activation))
            return;

        // The choices may have changed since then.
        foreach (var view in FindPresenceViews())
            view.DeactivateForMovePresence(activation);

        if (_movePresenceActivationHandlers.Count > 0)
            return;

        RepositionButton?.Node.SetActive(false);
        HideAfterDecision();
    }

    /// <summary>The sheet is open where the prompts are.</summary>
    public void TransferActivations(PresencePanel toOtherView)
    {
        if (_movePresenceActivationHandlers.Count == 0)
            return;

        AnimateShowHide = toOtherView.AnimateShowHide = false;

        foreach (var handler in _movePresenceActivationHandlers.Values.ToList())
        {
            toOtherView.ActivateForMovePresence(handler.Activation, handler.ActivationView, restrictedChoice: null, handler.CompletionHandler2!);
            DeactivateForMovePresence(handler.Activation);
        }

        Show(false);

        // As long as it has to wait for another question, it doesn't lie over the cards that this one is about.
        if (!toOtherView.IsAsking)
            toOtherView.Show(false);

        AnimateShowHide = toOtherView.AnimateShowHide = true;
    }

    /// <summary>Bound to its button: presence of the tracks, or presence of the island.</summary>
    public void RepositionClicked()
    {
        foreach (var handler in _movePresenceActivationHandlers.Values.ToList())
            ShowMode(handler.ActivationView.ToggleMovingPresenceOnBoard(handler.Activation));
    }

    /// <summary>What the button does now.</summary>
    public (string Title, string Text) DescribeReposition() => (RepositionButtonLabel!.Text, _isOnBoard
        ? "Add {Presence} from your tracks instead of moving one that is on the island."
        : "Move {Presence} that is on the island instead of adding one from your tracks.");

    private void AddTracks(List<PresenceTrackPlaces.Place> places)
    {
        int columns = places.Select(static place => place.Column).DefaultIfEmpty().Max() + 1;
        float side = PresenceTemplates.NodeSide * NodeScale;
        float step = Math.Min(Spacing.X, (Tracks.Rect!.Size.X - side) / Math.Max(1, columns - 1));

        foreach (var row in places.Where(static place => place.Row % 1 == 0).GroupBy(static place => place.Row))
            PresenceTemplates.AddLine(Tracks, SpiritController!, row.Max(static place => place.Column) * step, side / 2, row.Key * Spacing.Y + side / 2);

        foreach (var (node, row, column) in places)
        {
            var view = PresenceTrackNodeViewPrefab.Create(Tracks);
            view.Rect!.AnchorMin = view.Rect.AnchorMax = new(0, 1);
            view.Rect.AnchoredPosition = new(side / 2 + column * step, -side / 2 - row * Spacing.Y);
            view.Node.LocalScale = new(NodeScale);
            view.Node.Name = node.Identifier!;
            view.Configure(node);
            _nodeViews.Add(view);
        }
    }

    private List<PresenceView> FindPresenceViews()
    {
        var views = new List<PresenceView>();
        Node.GetInChildren(views, inactive: true);
        return views;
    }

    private void ShowMode(bool isOnBoard)
    {
        _isOnBoard = isOnBoard;
        RepositionButtonLabel?.Text = isOnBoard ? "Place from Panel" : "Reposition on Island";
    }

    private void UpdateRepositionButton(MovePresenceActivation activation, string? restrictedChoice) => RepositionButton?.Node.SetActive(
        activation.CanBeUsedByView && restrictedChoice == null && activation.PresenceChoices.Any(static presence => presence.IsOnIsland));
}
