/*
 * Lets the player either add tokens to the land or remove tokens from it for fear and damage. Use
 * tests the threshold once, before any token changes, and passes the result to the chosen branch.
 * The removal branch hands its removed tokens to ReturnTokens after the damage.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>
/// Add 1 disease and 1 strife. Or remove any number of tokens, with 1 fear and 3 damage for each. 3 earth, 2 animal: add 2 strife, or return up to
/// 2 removed tokens.
/// </summary>
public sealed class PentUpCalamityPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        bool isStronger = Threshold();
        yield return Choose(
            Option(FirstLine, () => Run(AddTokensResponse(land, isStronger))),
            Option(LastLine, () => Run(RemoveTokensResponse(land, isStronger))));
    }

    private Routine AddTokensResponse(LandController land, bool isStronger)
    {
        yield return Add(land, 1, Disease);
        // The threshold's 2 strife come on top of the basic 1, hence 3.
        yield return Add(land, isStronger ? 3 : 1, Strife);
    }

    private Routine RemoveTokensResponse(LandController land, bool isStronger)
    {
        // Strife is held by the pieces it lies on, so it is collected from them and joined to the
        // land's own tokens.
        PieceKind[] kinds = [Beast, Disease, Strife, Wild];
        var tokens = land.TokenControllersInPlay.Concat(land.GetPiecesWithStrife().SelectMany(piece => piece.Strifes)).Where(PieceKind.AnyOf(kinds));
        yield return WithPieces(
            null,
            tokens,
            SelectPieceReason.RemoveToken,
            token => Do(Rules.RemoveTokens(Now.Source, [(TokenController)token])),
            PieceKind.GetText(kinds),
            isOptional: true,
            Owner);

        // Kept in a local, since the choice in ReturnTokens is read from ChosenPieces too.
        // Removing nothing still earns the threshold's 2 strife.
        if (ChosenPieces is not { Count: > 0 } removed)
        {
            if (isStronger)
                yield return Add(land, 2, Strife);

            yield break;
        }

        yield return Fear(removed.Count);
        // Two removed tokens give 2 fear and 6 damage. Damage comes before the return because it
        // decides whether an invader is left to take strife.
        yield return Damage(3 * removed.Count);

        if (isStronger)
            yield return Run(ReturnTokens(land, removed));
    }

    /// <summary>Strife needs an invader that has survived. The player picks one anew.</summary>
    private Routine ReturnTokens(LandController land, IEnumerable<PieceController> removed)
    {
        var returnable = removed.Where(token => !token.IsStrife || land.HasInvaders()).ToList();

        if (returnable.Count == 0)
            yield break;

        yield return ChooseUpTo(2, returnable, SelectPieceReason.ReturnToken);
        // Split by kind: other tokens move back themselves, while strife is only counted and added
        // afresh.
        var returned = ChosenPieces.ToLookup(token => token.IsStrife);

        if (returned[false].Any())
            yield return Move(returned[false], land);

        if (returned[true].Any())
            yield return Add(land, returned[true].Count(), Strife);
    }
}
