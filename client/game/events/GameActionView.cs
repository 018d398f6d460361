using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>
/// Shows one kind of event. The rules wait for both steps.
/// Several may run at once, one inside the other: what a step needs lives in its routine, never in a field.
/// </summary>
public abstract partial class GameActionView : Component
{
    public GameViewController GameViewController { get; set; } = null!;

    public abstract Type ActionType { get; }

    /// <summary>Only then does the step before the action run.</summary>
    public virtual bool ImplementsWillPerformAction => false;

    /// <summary>Only then does the step after the action run.</summary>
    public virtual bool ImplementsDidPerformAction => false;

    protected IslandView IslandView => GameViewController.IslandView!;
    protected HUDView HUDView => GameViewController.HUDView!;
    protected RevealAreaView RevealedCardsArea => GameViewController.RevealedCardsArea!;
    protected TemporaryFullCardPanel TemporaryFullCardPanel => GameViewController.TemporaryFullCardPanel!;
    protected DimmingPanel DimmingPanel => GameViewController.DimmingPanel!;

    public abstract Routine WillPerformAction(GameAction action);

    /// <summary>The model has changed already: a lost piece no longer knows its land.</summary>
    public abstract Routine DidPerformAction(GameAction action);

    /// <summary>The routine ends with the game, as everything that the rules wait for.</summary>
    protected new Handle Start(Routine routine) => GameViewController.IntentManager!.Start(routine);

    /// <summary>Pieces and badge of a land as they are now. Other places have neither.</summary>
    protected void UpdateLandViewIfNecessary(LocationController location)
    {
        if (GameViewController.FindLocationView(location) is not LandView land)
            return;

        land.UpdateAllPieceViews();
        land.UpdateDefendIndicator();
    }

    protected Routine ShowElements(SpiritController spirit, IEnumerable<ElementType> changed)
    {
        var panel = GameViewController.FindSpiritView(spirit);
        panel.UpdateElements(changed, animated: true);

        if (GameViewController.FullCardPanel is { IsLive: true } large)
            large.UpdateSpiritInnatePowerViewsImmediate();

        yield return Start(panel.UpdateInnatePowerViewsAnimated());
    }
}
