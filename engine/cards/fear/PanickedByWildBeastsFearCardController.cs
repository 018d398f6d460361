using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.FearCards;

/// <summary>
/// I: Each player adds 1 strife in a land with or next to beasts.
/// II: The same. Lands with beasts are left out of the normal explore and build.
/// III: The same as I. Lands with beasts are left out of the normal ravage, build and explore.
/// </summary>
public sealed class PanickedByWildBeastsFearCardController(GameController? gameController, FearCard fearCard) : FearCardController(gameController, fearCard)
{
    public override Routine TerrorLevel1Effect(BaseController source)
    {
        yield return Run(Rules.EachPlayerAddsTokens(
            source, TokenType.Strife, 1, (_, land) => land.HasInvaders() && IsNearBeasts(source, land), "lands with or adjacent to {Beast}"));
    }

    public override Routine TerrorLevel2Effect(BaseController source)
    {
        yield return Run(TerrorLevel1Effect(source));
        yield return PreventExplore(source, TargetType.LandWithBeast, normalActionsOnly: true);
        yield return PreventBuild(source, TargetType.LandWithBeast, normalActionsOnly: true);
    }

    public override Routine TerrorLevel3Effect(BaseController source)
    {
        yield return Run(TerrorLevel1Effect(source));
        yield return Run(Rules.CreateCancelInvaderActionsStatusEffect(source, [TargetType.LandWithBeast], normalActionsOnly: true));
    }

    private static bool IsNearBeasts(BaseController source, LandController land) =>
        land.HasBeasts || land.GetAdjacentLands(source).Any(adjacent => adjacent.HasBeasts);
}
