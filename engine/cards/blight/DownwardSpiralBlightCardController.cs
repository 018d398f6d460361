using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>Every turn: each spirit destroys 1 of its presence.</summary>
public sealed class DownwardSpiralBlightCardController(GameController? gameController, BlightCard blight) : BlightCardController(gameController, blight)
{
    public override bool UseSingleRuleAction => false;
    public override bool ImplementsBlightedIslandEffect => true;

    /// <summary>The spirits answer in any order. One without presence on the island has nothing to answer, and the others would wait for it.</summary>
    public override Routine BlightedIslandEffect()
    {
        var prompts = SpiritControllers
            .Where(spirit => spirit.PresenceControllers.Any(presence => presence.IsOnIsland))
            .Select(spirit => Rules.CreateSelectPresenceActivation(
                this, spirit, SelectPieceReason.DestroyPresence, DestroyResponse, presence => presence.IsOnIsland, isOptional: false))
            .ToList();

        if (prompts.Count > 0)
            yield return Run(Rules.ActivateExclusive(this, prompts));
    }

    private Routine DestroyResponse(SelectPieceActivation prompt) =>
        Rules.PerformRuleAction(this, source => Rules.DoAction(Rules.DestroyPiece(source, prompt.SelectedPiece)), RuleActionType.BlightAction);
}
