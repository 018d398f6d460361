using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>Something that the player would regret to have chosen in a land.</summary>
/// <param name="Sign">Stands on the land.</param>
/// <param name="Width">Of the sign.</param>
/// <param name="Title">Heads the text.</param>
/// <param name="Text">For whoever points at the sign.</param>
internal sealed record LandLoss(string Sign, float Width, string Title, string Text)
{
    /// <summary>None where nobody would die.</summary>
    public static LandLoss? ByBlight(SelectLocationActivation question, LandController land)
    {
        int lost = question.GameController!.FindPresenceLostToBlight(question, land).Count();
        return lost == 0 ? null : new($"−{lost} {{Presence}}", 92, "Presence is lost here", "New {Blight} destroys 1 {Presence} of each Spirit in its land.");
    }

    /// <summary>None where such a piece does no more harm than elsewhere.</summary>
    public static LandLoss? ByInvader(LandController land, IEnumerable<IslandPieceType> pieces)
    {
        var rule = pieces.Select(piece => land.GameController!.FindRuleLostBy(piece, land)).FirstOrDefault(static rule => rule != null);

        return rule switch
        {
            ScenarioController scenario => Defeat(scenario.NameOfLands, scenario.AdditionalLossCondition),
            AdversaryController adversary => Defeat(adversary.AdditionalLossConditionTitle, adversary.AdditionalLossCondition),
            _ => null,
        };
    }

    /// <summary>By a step that is still to come.</summary>
    public static LandLoss By(LossAhead loss) => Defeat(null, loss.Text);

    private static LandLoss Defeat(string? title, string? text) => new("<b>Defeat</b>", 100, title ?? "Defeat", text ?? "");
}
