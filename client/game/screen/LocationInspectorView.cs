using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>A window with all cards of one pile. Cards can be chosen in it.</summary>
public class LocationInspectorView : BlockingPanel
{
    /// <summary>None on screens without a running game.</summary>
    public GameViewController? GameViewController;

    // Set by the builder: the grid of the cards, and what stands above it.
    public LocationView? LocationView;
    public Label? TitleLabel, SubtitleLabel, EmptyLabel;

    /// <summary>Gets the number of cards.</summary>
    public Action<int>? FitWindow;

    private bool _showsDiscard;

    public override bool ShouldBlockIntent(Intent intent) => IsShown && intent.Activation is not SelectCardActivation;

    public override bool ShouldBlockGameAction(GameAction action) => IsShown && action.SourceActivation is not SelectCardActivation;

    public virtual void Configure(LocationView view)
    {
        if (view.Location is not { } location || LocationView is not { } grid)
            return;

        grid.OrderAlphabetically = view.OrderAlphabetically;
        grid.ReverseOrder = view.InspectorReverseOrder;
        grid.ShowOwner = view.ShowOwner;
        grid.FullCardPanel = GameViewController?.FullCardPanel;
        FitWindow?.Invoke(location.NumberOfCards);
        grid.Configure(location);
        ShowFullCard.AllowLeftClicks(grid.Node);
        grid.Node.Get<ScrollView>()?.Normalized = new(0, 1);
        TitleLabel?.Text = location.Title ?? "";
        SubtitleLabel?.Text = FindHint(location) ?? Explain(location);
        EmptyLabel?.Node.SetActive(location.NumberOfCards == 0);

        if (GameViewController is not { } screen)
            return;

        screen.ActivationViewFactory?.ReactivateUnhandledActivations();
        _showsDiscard = location.IsDiscard;

        if (_showsDiscard)
            TutorialManager.MarkInterfaceUsed("OpenDiscard");
    }

    /// <summary>Bound to its button.</summary>
    public void Close() => Node.SetActive(false);

    protected override void OnDisabled()
    {
        if (_showsDiscard)
            TutorialManager.MarkInterfaceUsed("CloseDiscard");

        _showsDiscard = false;
        LocationView?.CardParent?.DestroyAllChildren();
    }

    /// <summary>The window covers the line that says what to do with the cards.</summary>
    private string? FindHint(LocationController location) =>
        GameViewController?.FindActivations<SelectCardActivation>().FirstOrDefault(question => question.CardChoices.Any(card => card.OwnerLocationController == location)) is { } question
            ? GameViewController.ActivationViewFactory?.GetViewForActivation(question)?.GetHintText(question)
            : null;

    private static string Explain(LocationController location) => location.LocationType switch
    {
        LocationType.OutOfGame => "Forgotten unique power cards are permanently removed from the game.",
        LocationType.MajorPowerDeck or LocationType.MinorPowerDeck => "Actual order of power cards not as shown.",
        _ => "",
    };
}
