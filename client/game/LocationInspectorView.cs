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
    public Label? TitleLabel, SubtitleLabel;

    public override bool ShouldBlockIntent(Intent intent) => IsShown && intent.Activation is not SelectCardActivation;

    public override bool ShouldBlockGameAction(GameAction action) => IsShown && action.SourceActivation is not SelectCardActivation;

    public virtual void Configure(LocationView view)
    {
        if (view.Location is not { } location || LocationView is not { } grid)
            return;

        (grid.OrderAlphabetically, grid.ReverseOrder, grid.ShowOwner) = (view.OrderAlphabetically, view.InspectorReverseOrder, view.ShowOwner);
        grid.Configure(location);
        TitleLabel?.Text = location.Title ?? "";
        GameViewController?.ActivationViewFactory?.ReactivateUnhandledActivations();
    }

    /// <summary>Bound to its button.</summary>
    public void Close() => Node.SetActive(false);
}
