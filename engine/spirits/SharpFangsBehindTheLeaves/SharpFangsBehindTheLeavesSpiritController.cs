/*
 * Ties the spirit to beasts in two ways. Triggers let its presence follow moving beasts, through
 * the shared following code of the base class. The special rule is offered by
 * ShouldSpecialRuleActivationBeEnabled and carried out by PerformSpecialRule; both rely on the
 * stored turn of the last use, which closes the rule until a later turn.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.SharpFangsBehindTheLeaves;

/// <summary>When beasts move, presence may go with them. Once in each spirit phase, a beast may take the place of a presence for good.</summary>
public sealed class SharpFangsBehindTheLeavesSpiritController(GameController gameController, Spirit spirit) : SpiritController(gameController, spirit)
{
    private const string CallForthPredators = "CallForthPredators";

    /// <summary>The turn of the last use; none before the first.</summary>
    public int? LastUseOfCallForthPredators
    {
        get => GetPropertyInt(Constants.CallForthPredatorsKey);
        set => SetPropertyInt(Constants.CallForthPredatorsKey, value);
    }

    public override void AddTriggers()
    {
        base.AddTriggers();
        ByRule("RunWithThePack", () => AddMovePresenceWithPieceTriggers(piece => piece.IsBeast));
    }

    public override Routine Setup()
    {
        var home = FindHighestLand(LandType.Jungle);
        yield return PlacePresence(home);
        yield return Run(Rules.AddBeasts(this, home, 1));
        // The condition is asked when play begins, so the home with its new beast qualifies, and
        // so does any other land that has beasts by then.
        yield return LetPlacePresence(land => land.HasBeasts, "lands with {Beast}");
    }

    /// <summary>
    /// Null before the first use lets the rule through. After a use in turn 3 it stays closed while
    /// TurnIndex is 3 and opens at 4.
    /// </summary>
    public override bool ShouldSpecialRuleActivationBeEnabled(SpecialRuleActivation activation) =>
        activation.SpecialRuleIdentifier == CallForthPredators
        && IsCurrentState(StateType.SpiritPhase)
        && (LastUseOfCallForthPredators is not { } lastUse || lastUse < Rules.TurnIndex);

    public override Routine PerformSpecialRule(BaseController source, string specialRuleIdentifier)
    {
        if (specialRuleIdentifier != CallForthPredators)
            yield break;

        // The owner check keeps out presence of other spirits, and IsOnIsland keeps out presence
        // still on the tracks.
        yield return Run(Rules.SelectPiecesAndDoAction(
            source,
            piece => piece.IsOnIsland && piece is PresenceController presence && presence.OwnerSpiritController == this,
            (prompt, presence) => Rules.DoAction(Rules.ReplacePieces(prompt, presence, TokenType.Beast, 1)),
            SelectPieceReason.ReplacePiece,
            numberOfPieces: 1,
            criteriaDescription: "your {Presence}",
            eliminateOptions: true));
        LastUseOfCallForthPredators = Rules.TurnIndex;
    }
}
