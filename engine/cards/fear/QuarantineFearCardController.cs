using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.FearCards;

/// <summary>
/// I: Invaders do not explore into coastal lands.
/// II: The same. Lands with disease are no source for exploring.
/// III: The same as I. Invaders do not act in lands with disease.
/// </summary>
public sealed class QuarantineFearCardController(GameController? gameController, FearCard fearCard) : FearCardController(gameController, fearCard)
{
    public override Routine TerrorLevel1Effect(BaseController source)
    {
        yield return PreventExplore(source, TargetType.Coastal);
    }

    public override Routine TerrorLevel2Effect(BaseController source)
    {
        yield return Run(TerrorLevel1Effect(source));
        yield return Run(Rules.CreateModifyExploreSourcesStatusEffect(source, addingOrRemovingSources: false, [TargetType.LandWithDisease]));
    }

    public override Routine TerrorLevel3Effect(BaseController source)
    {
        yield return Run(TerrorLevel1Effect(source));
        yield return Run(Rules.CreateSkipInvaderActionsStatusEffect(source, landToSkip: null, targetTypesToAffect: [TargetType.LandWithDisease]));
    }
}
