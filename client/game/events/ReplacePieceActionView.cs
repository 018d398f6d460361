using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>One piece leaves, and another takes its place: the move inside shows both.</summary>
public class ReplacePieceActionView : GameActionView<ReplacePieceAction>
{
    public override bool ImplementsWillPerformAction => true;

    protected override Routine WillPerform(ReplacePieceAction action)
    {
        if (!action.PieceBeingReplaced.IsInvader || !action.ReplacementPieces.Any(static piece => piece.IsZezir))
            yield break;

        EffectsHelper.PlayEffect(GameConstants.EffectZezirReplaceInvader);
        yield return null;
    }
}
