/*
 * Collects several pieces that move together. StateOf gives the list gathered so far for a
 * question: Toggle and Forget change it, the finish text counts it, and Intend sends it as the
 * answer. Choices, limits and the given answer come from the activation itself.
 */
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>The player chooses several pieces.</summary>
public class SelectPiecesActivationView : PieceCollectingActivationView<SelectPiecesActivation, List<PieceController>>
{
    /// <summary>Rules of spirits whose presence may go along when other pieces move.</summary>
    private static readonly string[] RulesOfFollowing = ["MarchTogether", "RunWithThePack"];

    public override string? GetHintText(Activation activation)
    {
        var question = (SelectPiecesActivation)activation;
        // The first rule in the order of the array that the spirit has gives the title. A source
        // that isn't a spirit gives none.
        var rule = question.SourceController is SpiritController spirit ? RulesOfFollowing.Select(spirit.GetSpecialRule).FirstOrDefault(static rule => rule != null) : null;
        return NameRule(rule?.Title, $"Click {GetPieceText(question.PieceChoices, useThe: false, useA: true)} to move it{CountRest(question)}.");
    }

    protected override IReadOnlyList<PieceController> GetChoices(SelectPiecesActivation activation) => activation.PieceChoices;

    protected override (int? Least, int? Most) GetLimits(SelectPiecesActivation activation) => (activation.MinNumberOfPieces, activation.MaxNumberOfPieces);

    protected override IReadOnlyCollection<PieceController> GetSelected(SelectPiecesActivation activation) => StateOf(activation);

    protected override IEnumerable<PieceController>? GetAnswer(SelectPiecesActivation activation) => activation.SelectedPieces;

    protected override string GetFinishText(SelectPiecesActivation activation) =>
        $"Move {StateOf(activation).Count} {GetPieceText(activation.PieceChoices, useThe: false, useA: false)}";

    protected override void Toggle(SelectPiecesActivation activation, PieceController piece, PieceView view)
    {
        // Remove tells whether the piece was in the list: the first click finds nothing and adds
        // it, the second takes it back.
        bool isTakenBack = StateOf(activation).Remove(piece);

        if (!isTakenBack)
            StateOf(activation).Add(piece);

        view.SetSelected(!isTakenBack, targetLand: null);
    }

    /// <summary>
    /// Unlike Toggle, this leaves the mark on the view alone.
    /// </summary>
    protected override void Forget(SelectPiecesActivation activation, PieceController piece) => StateOf(activation).Remove(piece);

    /// <summary>
    /// Sends a new collection, so later changes to the gathered list don't reach the answer.
    /// </summary>
    protected override void Intend(SelectPiecesActivation activation) => IntendActivation(activation, [.. StateOf(activation)]);
}
