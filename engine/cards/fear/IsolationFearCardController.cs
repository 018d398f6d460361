using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.FearCards;

/// <summary>
/// I: Each player removes 1 explorer or town from a land where it is the only invader.
/// II: Each player removes 1 explorer or town from a land with 2 or fewer invaders.
/// III: Each player removes 1 invader from a land with 2 or fewer invaders.
/// </summary>
public sealed class IsolationFearCardController(GameController? gameController, FearCard fearCard) : FearCardController(gameController, fearCard)
{
    public override bool UseSingleRuleAction => false;

    public override Routine TerrorLevel1Effect(BaseController source)
    {
        yield return EachPlayerRemovesOne(source, "lands with {Explorer}/{Town} as the only Invader", land => land.NumberOfInvaders == 1, Explorer, Town);
    }

    public override Routine TerrorLevel2Effect(BaseController source)
    {
        yield return EachPlayerRemovesOne(source, "lands with {Explorer}/{Town} and 2 or fewer Invaders", land => land.NumberOfInvaders <= 2, Explorer, Town);
    }

    public override Routine TerrorLevel3Effect(BaseController source)
    {
        yield return EachPlayerRemovesOne(source, "lands with 2 or fewer Invaders", land => land.NumberOfInvaders <= 2, Invader);
    }
}
