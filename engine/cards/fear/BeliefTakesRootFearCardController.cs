using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.FearCards;

/// <summary>
/// I: Defend 2 in all lands with presence.
/// II: The same. Each spirit gains 1 energy per sacred site that it has in lands with invaders.
/// III: Each player may choose a different land and remove invaders worth up to 2 health per presence there.
/// </summary>
public sealed class BeliefTakesRootFearCardController(GameController? gameController, FearCard fearCard) : FearCardController(gameController, fearCard)
{
    public override bool UseSingleRuleAction => GameController?.TerrorLevel > 1;

    public override Routine TerrorLevel1Effect(BaseController source)
    {
        yield return Run(Rules.CreateDefendStatusEffect(this, 2, 0, [PieceType.Presence], islandPieceTypes: null, spiritsWithPiecesThatDefend: null));
    }

    public override Routine TerrorLevel2Effect(BaseController source)
    {
        yield return Run(TerrorLevel1Effect(source));
        var lands = FindLandControllers(land => land.HasInvaders()).ToList();

        foreach (var spirit in SpiritControllers)
        {
            int energy = lands.Count(land => Rules.DoesLandContainSacredSiteOfSpirit(land, spirit, forPowerTargeting: true));

            if (energy > 0)
            {
                yield return Run(Rules.PerformRuleAction(
                    source, ruleAction => Rules.DoAction(Rules.GainEnergy(ruleAction, spirit, energy)), RuleActionType.FearAction));
            }
        }
    }

    public override Routine TerrorLevel3Effect(BaseController source)
    {
        yield return Run(Rules.EachPlayerRemovesIslandPieces(
            source,
            (_, piece) => piece.IsInvader,
            amountOfHealth: (_, land) => 2 * land.NumberOfPresence,
            isOptional: true,
            ruleActionType: RuleActionType.FearAction,
            eliminateOptions: true,
            pieceCriteriaDescription: "Invaders"));
    }
}
