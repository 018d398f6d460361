using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.FearCards;

/// <summary>
/// I: Each player adds 1 strife to a town.
/// II: The same. This turn invaders have 1 health less per strife, but at least 1.
/// III: Each player adds 1 strife to any invader. This turn invaders have 1 health less per strife, but at least 1.
/// </summary>
public sealed class UnrestFearCardController(GameController? gameController, FearCard fearCard) : FearCardController(gameController, fearCard)
{
    public override bool UseSingleRuleAction => false;

    public override Routine TerrorLevel1Effect(BaseController source)
    {
        yield return EachPlayerAddsStrife(source, "lands with {Town}", land => land.HasTowns, onlyTo: IslandPieceType.Town);
    }

    public override Routine TerrorLevel2Effect(BaseController source)
    {
        yield return Run(TerrorLevel1Effect(source));
        yield return WeakenInvadersWithStrife(source);
    }

    public override Routine TerrorLevel3Effect(BaseController source)
    {
        yield return EachPlayerAddsStrife(source, "lands with Invaders", land => land.HasInvaders());
        yield return WeakenInvadersWithStrife(source);
    }
}
