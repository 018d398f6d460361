using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>The player chooses pieces that come into a land.</summary>
public class GatherPiecesActivationView : PieceCollectingActivationView<GatherPiecesActivation, List<PieceController>>
{
    public override string? GetHintText(Activation activation)
    {
        var gather = (GatherPiecesActivation)activation;
        return $"Click {GetPieceText(gather.PieceChoices, useThe: false, useA: true)} to gather it{CountRest(gather)}.";
    }

    protected override void Arm(GatherPiecesActivation activation)
    {
        base.Arm(activation);
        Log.Debug("Gather piece: " + activation.PieceChoices.ToCommaList(selectPredicate: static piece => piece.Identifier));

        if (activation.LandToGatherInto is not { } land)
            return;

        GameViewController.Marks?.ShowGoal(activation, land);
        GameViewController.Marks?.ShowLosses(activation, [(land, LandLoss.ByInvader(land, FindTypes(activation.PieceChoices)))]);
    }

    protected override void Disarm(GatherPiecesActivation activation)
    {
        GameViewController.Marks?.HideAhead(activation);
        base.Disarm(activation);
    }

    protected override IReadOnlyList<PieceController> GetChoices(GatherPiecesActivation activation) => activation.PieceChoices;

    protected override (int? Least, int? Most) GetLimits(GatherPiecesActivation activation) =>
        (activation.MinNumberOfPiecesToGather, activation.MaxNumberOfPiecesToGather);

    protected override IReadOnlyCollection<PieceController> GetSelected(GatherPiecesActivation activation) => StateOf(activation);

    protected override IEnumerable<PieceController>? GetAnswer(GatherPiecesActivation activation) => activation.SelectedPieces;

    protected override string GetFinishText(GatherPiecesActivation activation) => "Finish Gathering";

    protected override void Toggle(GatherPiecesActivation activation, PieceController piece, PieceView view)
    {
        bool isTakenBack = StateOf(activation).Remove(piece);

        if (!isTakenBack)
            StateOf(activation).Add(piece);

        view.SetSelected(!isTakenBack, activation.LandToGatherInto);
    }

    protected override void Forget(GatherPiecesActivation activation, PieceController piece) => StateOf(activation).Remove(piece);

    protected override void Intend(GatherPiecesActivation activation) => IntendActivation(activation, [.. StateOf(activation)]);
}
