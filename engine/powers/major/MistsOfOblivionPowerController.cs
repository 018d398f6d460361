using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>1 damage to each invader. 1 fear per town and city that this destroys, up to 4. 3 moon, 2 water: 3 damage before the fear.</summary>
public sealed class MistsOfOblivionPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return DamageEach(land, 1, Invader);

        if (Threshold())
            yield return Damage(3);

        yield return Fear(Math.Min(4, CountForgottenBuildings()));
    }

    /// <summary>The use of the power is a rule action: all that is in the journal since the last one is its doing.</summary>
    private int CountForgottenBuildings() =>
        Rules.Journal
            .FindJournalEntriesSinceLastRuleAction<DestroyPiecesJournalEntry>(criteria: null, ruleActionCriteria: null, checkUpToNextRuleAction: true)
            .Sum(entry => entry.Destroys.Count(destroyed => destroyed.Piece is IslandPiece { IsTown: true } or IslandPiece { IsCity: true }));
}
