using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.FearCards;

/// <summary>
/// I: Invaders do not explore into lands with at least 2 Zezir.
/// II: Invaders do not build in lands where Zezir outnumber towns and cities.
/// III: Invaders do not build in lands with Zezir.
/// </summary>
public sealed class AvoidTheZezirFearCardController(GameController? gameController, FearCard fearCard) : FearCardController(gameController, fearCard)
{
    public override Routine TerrorLevel1Effect(BaseController source)
    {
        yield return PreventExplore(this, TargetType.LandWithZezir, leastZezir: 2);
    }

    public override Routine TerrorLevel2Effect(BaseController source)
    {
        yield return PreventBuild(this, TargetType.LandWithZezir, ifZezirOutnumberTownsAndCities: true);
    }

    public override Routine TerrorLevel3Effect(BaseController source)
    {
        yield return PreventBuild(this, TargetType.LandWithZezir);
    }
}
