using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>The year ends: played cards go, defence vanishes, the hurt stand up.</summary>
public class TimePassesActionView : GameActionView<TimePassesAction>
{
    public override bool ImplementsDidPerformAction => true;

    protected override Routine DidPerform(TimePassesAction action)
    {
        IslandView.UpdateAllDefendIndicators();

        // Those who have left the island were hurt, too.
        foreach (var piece in action.DamageTargetsClearingDamage.OfType<IslandPieceController>().Where(static piece => piece.OwnerLandController != null))
            IslandView.FindPieceView(piece)?.ShowDamage(true);

        // They kept their places while cards were discarded.
        FindPlayedViews().ForEach(static view => view.IgnoreLayout(false));
        yield return null;
    }
}
