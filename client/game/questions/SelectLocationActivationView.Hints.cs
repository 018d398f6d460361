/*
 * Words the hint for a question about a land or a power deck. GetHintText picks the sentence by
 * the reason of the question. Helpers add what depends on the choices: WarnOfLoss the presence
 * that a cascade destroys, DescribeBuild the kind of building, FindAmount the damage or defence.
 * Names in braces, such as {Blight}, stay in the returned text as templates.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

// What the place is chosen for.
public partial class SelectLocationActivationView
{
    public override string? GetHintText(Activation activation)
    {
        var question = (SelectLocationActivation)activation;
        // Only the two reasons that move a piece use this text. A question without associated
        // pieces is treated like one with an empty list.
        string piece = GetPieceText(question.AssociatedPieces ?? [], useThe: true, useA: true);

        switch (question.SelectLocationReason)
        {
            case SelectLocationReason.PowerDeckToDrawFrom: return "Click a power deck to gain cards from it.";
            // One land where presence would be lost is enough for the warning, even if the other
            // choices cost nothing. The words "of each spirit" come only with more than one spirit
            // in the game.
            case SelectLocationReason.CascadingBlight: return "Click a land to cascade {Blight} to that land." + WarnOfLoss(question);
            case SelectLocationReason.AddingPresence: return "Click a land to add {Presence} to it.";
            case SelectLocationReason.RemovingInvaders: return "Click a land to remove Invaders from it.";
            case SelectLocationReason.GatherAndDamage: return "Click a land to gather into and deal damage.";
            case SelectLocationReason.PerformPower: return "Click a land to perform the power action on it.";
            case SelectLocationReason.Push: return "Click a land to push from.";
            case SelectLocationReason.MovePieceToLand: return $"Click a land to move {piece} to it.";
            // The question's own amount goes first. Otherwise the lands must agree: 2 and 2 give
            // "deal 2 damage", while 2 and 3 give no number, because a single one would be wrong
            // for one of them.
            case SelectLocationReason.DealDamage: return FindAmount(question) is { } damage ? $"Click a land to deal {damage} damage." : "Click a land to deal damage.";
            case SelectLocationReason.SelectEffect: return "Click a land to select it for the effect.";
            case SelectLocationReason.Gather: return "Click a land to gather into.";
            case SelectLocationReason.PushOrGather: return "Click a land to push from or gather into.";
            case SelectLocationReason.AddingTown: return "Click a land to add a {Town} to it.";
            // The building is named only if all lands would get the same one: Town and Town give
            // "build a {Town}", while Town and City give the general rule.
            case SelectLocationReason.BuildingInLand: return DescribeBuild(question);
            case SelectLocationReason.AddingExplorer: return "Click a land to add an {Explorer} to it.";
            case SelectLocationReason.RemoveBlight: return "Click a land to remove {Blight} from it.";
            case SelectLocationReason.ReplacingInvaders: return "Click a land to replace Invaders in it.";
            case SelectLocationReason.RavageLand: return "Click a land to ravage in it.\n<size=80%>All of them will be ravaged: you choose the order.</size>";
            case SelectLocationReason.DestroyPresenceAndPush: return "Click a land to destroy presence and push pieces from.";
            case SelectLocationReason.MovePresence: return "Click a land to move presence into.";
            case SelectLocationReason.InnerLand: return "Click a land to select it as an Inner land.";
            // Finds its number as for damage, so lands with different amounts get the sentence
            // without one.
            case SelectLocationReason.Defend: return FindAmount(question) is { } defence ? $"Click a land to Defend {defence}." : "Click a land to Defend.";
            case SelectLocationReason.MovePieceToLegalPosition: return $"Click a legal position to move {piece} to it.";
        }

        // Each case above returns, so only a reason without a case comes here. A new reason needs
        // its own case, or the player reads just the general sentence.
        Log.Warning("Unhandled SelectLocationReason: " + question.SelectLocationReason);
        return "Click a land to select it.";
    }

    /// <summary>Nobody should lose his presence because he didn't know.</summary>
    private static string WarnOfLoss(SelectLocationActivation question) =>
        question.LocationChoices.OfType<LandController>().Any(land => question.GameController!.FindPresenceLostToBlight(question, land).Any())
            ? $"\n<size=80%>It destroys 1 {{Presence}}{(question.GameController is { NumberOfSpirits: > 1 } ? " of each spirit" : "")} there.</size>"
            : "";

    private static string DescribeBuild(SelectLocationActivation question) =>
        question.LocationChoices.OfType<LandController>().Select(BuildAction.FindBuildingType).Distinct().ToList() is [var building]
            ? $"Click a land to build a {{{building}}} in it."
            : "Click a land to build in it: a {City} where there are more {Town} than {City}, else a {Town}.";

    /// <summary>None when it depends on the land.</summary>
    private static int? FindAmount(SelectLocationActivation question) =>
        question.Amount ?? (question.LocationChoices.Select(question.GetAssociatedAmount).Distinct().ToList() is [var amount] ? amount : null);
}
