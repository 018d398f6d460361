using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>The year ends: played cards go, defence vanishes, the hurt stand up.</summary>
public class TimePassesActionView : GameActionView<TimePassesAction>
{
    public override bool ImplementsWillPerformAction => true;
    public override bool ImplementsDidPerformAction => true;

    protected override Routine WillPerform(TimePassesAction action)
    {
        // Cards in play keep their places while one after the other leaves.
        FindPlayedViews(action).ForEach(static view => view.IgnoreLayout(true));
        yield return null;
    }

    protected override Routine DidPerform(TimePassesAction action)
    {
        IslandView.UpdateAllDefendIndicators();

        // Those who have left the island were hurt, too.
        foreach (var piece in action.DamageTargetsClearingDamage.OfType<IslandPieceController>().Where(static piece => piece.OwnerLandController != null))
            IslandView.FindPieceView(piece)?.ShowDamage(true);

        FindPlayedViews(action).ForEach(static view => view.IgnoreLayout(false));
        yield return null;
    }

    private List<PowerView> FindPlayedViews(TimePassesAction action)
    {
        var views = new List<PowerView>();

        foreach (var spirit in action.GameController!.SpiritControllers)
            GameViewController.FindSpiritView(spirit).PlayAreaView?.CardParent?.GetInChildren(views);

        return views;
    }
}
