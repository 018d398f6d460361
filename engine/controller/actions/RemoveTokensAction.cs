/*
 * Sends tokens out of the game and afterwards corrects the health of pieces that lost strife. The
 * constructor notes each token's place, because the move changes it. AfterAction and the text both
 * look up that note through GetTokenOrigin.
 */
namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>Tokens return to the supply.</summary>
public class RemoveTokensAction : GameAction
{
    public RemoveTokensAction(GameController gameController, BaseController? source, IEnumerable<TokenController> tokensBeingRemoved)
        : base(gameController, source)
    {
        TokensBeingRemoved = [.. tokensBeingRemoved];
        // Distinct is needed because ToDictionary throws on a repeated key. A token without a
        // location is kept with null.
        Origins = TokensBeingRemoved.Distinct().ToDictionary(token => token, token => token.OwnerLocationController);
    }

    public IReadOnlyList<TokenController> TokensBeingRemoved { get; }

    /// <summary>Where each token was when the action was built.</summary>
    public IReadOnlyDictionary<TokenController, LocationController?> Origins { get; }

    public override bool ShouldCallAfterAction => true;

    /// <summary>
    /// Null means either that the token had no place or that it isn't part of this action.
    /// </summary>
    public LocationController? GetTokenOrigin(TokenController piece) => Origins.GetValueOrDefault(piece);

    public override Routine DoActionRoutine()
    {
        yield return Do(Rules.MovePieces(this, TokensBeingRemoved, Rules.OutOfGame));
    }

    public override Routine AfterAction()
    {
        if (!IsSuccessful)
            yield break;

        // Counts strife per piece that held it: two strife tokens from one piece and one from
        // another give the counts 2 and 1. OfType drops tokens whose origin is missing or isn't
        // owned by an island piece.
        var strifeByPiece = TokensBeingRemoved
            .Where(token => token.IsStrife)
            .Select(token => GetTokenOrigin(token)?.Owner)
            .OfType<IslandPieceController>()
            .CountBy(piece => piece);
        yield return Run(Rules.ChangeMaxHealth(strifeByPiece.Select(
            entry => (entry.Key, Rules.GetIslandPieceHealthAdjustmentsForHandlingTokens(entry.Key, strifeAdded: 0, entry.Value)))));
    }

    public override string ToFriendlyString(bool pastTense)
    {
        string tokens = TokensBeingRemoved.ToCommaList(selectPredicate: token => token.Identifier);
        string verb = TokensBeingRemoved.Count == 1 ? "is" : "are";
        string origins = TokensBeingRemoved.ToCommaList(selectPredicate: token => GetTokenOrigin(token)?.Title);
        return $"{tokens} {verb} {(pastTense ? "removed" : "being removed")} from {origins}.";
    }
}
