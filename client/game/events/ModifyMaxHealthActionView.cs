/*
 * After the action, refreshes the health marks of each modified piece that has a view on the
 * island, and passes over the others.
 */
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>Pieces that bear more or less than usual are marked.</summary>
public class ModifyMaxHealthActionView : GameActionView<ModifyMaxHealthAction>
{
    public override bool ImplementsDidPerformAction => true;

    protected override Routine DidPerform(ModifyMaxHealthAction action)
    {
        foreach (var piece in action.PiecesToModify)
            IslandView.FindPieceView(piece)?.UpdateExtraHealthIndicators(animated: true);

        // The marks' animation isn't waited for.
        yield return null;
    }
}
