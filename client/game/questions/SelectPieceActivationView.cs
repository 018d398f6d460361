/*
 * Asks for one piece on the island and tells the player what will happen to it. The base class
 * arms and disarms the pieces; this class adds the music that goes with certain choices. The hint
 * is put together from the kinds of pieces, the purpose from GetPurpose and a title from
 * FindTitle, which NameRule combines.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>The player chooses a piece on the island.</summary>
public class SelectPieceActivationView : ActivationView<SelectPieceActivation>
{
    /// <summary>The rule of a spirit that sacrifices presence to keep invaders from acting.</summary>
    private const string PreventingRule = "ChokingVines";

    public override string? GetHintText(Activation activation)
    {
        var question = (SelectPieceActivation)activation;
        string hint = $"Click {GetPieceText(question.PieceChoices, useThe: false, useA: true)} to {GetPurpose(question)}.";
        // The title is null for many questions, so NameRule has to accept that.
        return NameRule(FindTitle(question), hint);
    }

    /// <summary>
    /// Skipping such a sacrifice lets the Build or Ravage go on, so the button names that
    /// consequence.
    /// </summary>
    public override string GetSkipButtonText(Activation activation) => ((SelectPieceActivation)activation).SelectPieceReason switch
    {
        SelectPieceReason.DestroyToPreventBuild => "Allow Build",
        SelectPieceReason.DestroyToPreventRavage => "Allow Ravage",
        _ => "Skip",
    };

    protected override void Arm(SelectPieceActivation activation)
    {
        Log.Debug(
            $"SelectPieceActivationView.Activate, reason: {activation.SelectPieceReason} optional: {activation.IsOptional} "
            + $"choices: {activation.PieceChoices.ToCommaList(selectPredicate: static piece => piece.Identifier)}");

        // One such piece among the choices is enough. The activation is handed over so that Disarm
        // can stop the music for the same question.
        if (activation.PieceChoices.Any(static piece => piece.IsZezir))
            GameViewController.MusicSwitchPoints?.StartBedZezir(activation);

        base.Arm(activation);
    }

    protected override void Disarm(SelectPieceActivation activation)
    {
        // Called without the check made in Arm, so it must also accept a question for which no
        // music was started.
        GameViewController.MusicSwitchPoints?.StopBedZezir(activation);
        base.Disarm(activation);
    }

    private static string GetPurpose(SelectPieceActivation question)
    {
        switch (question.SelectPieceReason)
        {
            case SelectPieceReason.DestroyPresence or SelectPieceReason.DestroyPiece: return "destroy it";
            case SelectPieceReason.ReplacePiece: return "replace it";
            case SelectPieceReason.RemovePiece: return "remove it";
            case SelectPieceReason.DrownPiece: return "drown it";
            case SelectPieceReason.MovePiece or SelectPieceReason.MovePresence:
                // The reason is the same for both wordings; only the identifier of the source
                // power tells them apart.
                return question.SourcePowerController?.Identifier == "AbsorbEssence" ? "absorb it" : "move it";
            case SelectPieceReason.DealDamage: return "deal damage to it";
            case SelectPieceReason.DestroyToPreventBuild: return "destroy it and prevent the Build";
            case SelectPieceReason.DestroyToPreventRavage: return "destroy it and prevent the Ravage";
        }

        // Reached only by a reason without a case. The hint then ends with "to select it."
        Log.Error("Unhandled SelectPieceReason: " + question.SelectPieceReason);
        return "select it";
    }

    private static string? FindTitle(SelectPieceActivation question)
    {
        // A blight card is looked at before the reason, so its title wins over the spirit's rule.
        if (question.SourceCardController is BlightCardController card)
            return card.BlightedIslandEffectTitle;

        // Also null when there is no source spirit or the spirit doesn't have the rule.
        return question.SelectPieceReason is SelectPieceReason.DestroyToPreventBuild or SelectPieceReason.DestroyToPreventRavage
            ? question.SourceSpiritController?.GetSpecialRule(PreventingRule)?.Title
            : null;
    }
}
