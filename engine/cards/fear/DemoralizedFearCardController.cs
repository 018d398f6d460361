using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.FearCards;

/// <summary>
/// I: Defend 1 in all lands.
/// II: Defend 2 in all lands.
/// III: Defend 3 in all lands.
/// </summary>
public sealed class DemoralizedFearCardController(GameController? gameController, FearCard fearCard) : FearCardController(gameController, fearCard)
{
    public override Routine TerrorLevel1Effect(BaseController source)
    {
        yield return Defend(source, Rules.FindLandControllers(source), 1);
    }

    public override Routine TerrorLevel2Effect(BaseController source)
    {
        yield return Defend(source, Rules.FindLandControllers(source), 2);
    }

    public override Routine TerrorLevel3Effect(BaseController source)
    {
        yield return Defend(source, Rules.FindLandControllers(source), 3);
    }
}
