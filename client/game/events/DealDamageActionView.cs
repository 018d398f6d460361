/*
 * Makes the pieces that deal damage play their strike, then marks the damage on each piece that
 * takes at least 1, without waiting for either.
 */
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>Those who strike jump, and those who are hurt reel.</summary>
public class DealDamageActionView : GameActionView<DealDamageAction>
{
    public override bool ImplementsDidPerformAction => true;

    protected override Routine DidPerform(DealDamageAction action)
    {
        // Sources may be null, and those that aren't island pieces are passed over.
        foreach (var source in action.DamageSources?.OfType<IslandPieceController>() ?? [])
            IslandView.FindPieceView(source)?.AnimateDealingDamage();

        foreach (var (target, amount) in action.DamageDistribution)
            if (amount >= 1 && target is IslandPieceController piece)
                Hurt(piece, amount);

        DIZivuvaDedere.CheckDealDamageAction(action);
        yield return null;
    }

    /// <summary>Whoever doesn't survive is shown by the destruction that follows.</summary>
    private void Hurt(IslandPieceController piece, int amount)
    {
        var view = IslandView.FindPieceView(piece);

        if (view != null)
            Marks.MarkDamage(view, amount);

        // The mark above is set even when no health is left. ShowDamage needs both remaining
        // damage and at least 1 health.
        if (piece.DamageTaken < 1 || piece.CurrentHealth < 1)
            return;

        Log.Debug("Damaged piece: " + piece.Identifier);
        view?.ShowDamage(animated: true);
    }
}
