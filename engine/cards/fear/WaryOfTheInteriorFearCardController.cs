using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.FearCards;

/// <summary>
/// I: Each player removes 1 explorer from an inland land.
/// II: Each player removes 1 explorer or town from an inland land.
/// III: Each player removes 1 explorer or town from any land.
/// </summary>
public sealed class WaryOfTheInteriorFearCardController(GameController? gameController, FearCard fearCard) : FearCardController(gameController, fearCard)
{
    public override bool UseSingleRuleAction => false;

    public override Routine TerrorLevel1Effect(BaseController source)
    {
        yield return EachPlayerRemovesOne(source, "inland lands with {Explorer}", land => land.IsInland(source), Explorer);
    }

    public override Routine TerrorLevel2Effect(BaseController source)
    {
        yield return EachPlayerRemovesOne(source, "inland lands with {Explorer}/{Town}", land => land.IsInland(source), Explorer, Town);
    }

    public override Routine TerrorLevel3Effect(BaseController source)
    {
        yield return EachPlayerRemovesOne(source, "lands with {Explorer}/{Town}", _ => true, Explorer, Town);
    }
}
