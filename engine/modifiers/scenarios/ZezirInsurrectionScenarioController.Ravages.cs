/*
 * Forecasts whether ravages can win or lose the game, and words the running count of Zezir. Both
 * questions pass through CouldHappen, which asks at the present terror level and, if the fear may
 * suffice, at the next. The tests for a level rest on ravage previews, while FindLossIn counts the
 * Zezir about to fall and CountLoss builds on it. The levels follow those of HaveSpiritsWon, so a
 * change to one has to be weighed in the other.
 */
namespace Quillmarsh.Emberveil.Engine.Controller.Scenarios;

// What ravages do to the Zezir. Where that can decide the game, the players are warned, and say in which order the lands are ravaged.
public sealed partial class ZezirInsurrectionScenarioController
{
    public override bool? AskIfCanWinFromRavage(List<LandController> landsToRavage, bool ignoreInvaderDamage) =>
        CouldHappen(terrorLevel => CanWinFromRavageAtTerrorLevel(terrorLevel, landsToRavage, ignoreInvaderDamage), landsToRavage);

    public override bool? AskIfCanLoseFromRavage(List<LandController> landsToRavage, bool ignoreInvaderDamage) =>
        !ignoreInvaderDamage && CouldHappen(terrorLevel => CanLoseFromRavageAtTerrorLevel(terrorLevel, landsToRavage), landsToRavage);

    /// <summary>After the last strike of the Zezir there is no other turn.</summary>
    public override LossCount CountLoss()
    {
        const int lastLevel = 4;
        // FewestZezir is 2 for each spirit, so near means at most 3 for each: with 2 spirits, 6 or
        // fewer.
        bool isNear = NumberOfZezir <= FewestZezir + NumberOfSpirits || FindLossIn(FindStateController(StateType.Ravage)!) != null;

        return !isNear && !Rules.IsGameOver && Rules.TerrorLevel == lastLevel - 1 && Rules.GetFearRequiredForNextTerrorLevel() is { } fear && fear <= Rules.Game.FearRequiredForFearCard
            ? new($"{fear} more fear, then you win or lose", IsNear: true, [])
            : new($"{NumberOfZezir} Zezir left. You\u00A0need\u00A0{FewestZezir}", isNear, []);
    }

    public override LossAhead? FindLossIn(StateController step)
    {
        if (!step.IsRavage)
            return null;

        var losses = Rules.FindLandsStillToRavage().Select(land => (Land: land, Zezir: RavageAction.CountFallingZezir(land))).Where(static loss => loss.Zezir > 0).ToList();
        // With 2 spirits, 7 Zezir and 4 about to fall, 3 are left, one below the 4 needed; exactly
        // 4 would still do.
        int left = NumberOfZezir - losses.Sum(static loss => loss.Zezir);
        return left >= FewestZezir ? null : new(step, losses.ConvertAll(static loss => loss.Land), $"{left} {{Zezir}} may be left. You need {FewestZezir}.");
    }

    /// <summary>The fear of the ravages may bring the next terror level.</summary>
    private bool CouldHappen(Func<int, bool> canHappenAt, List<LandController> landsToRavage) =>
        canHappenAt(Rules.TerrorLevel)
        || (Rules.GetPossibleFearFromRavage(landsToRavage, ignoreInvaderDamage: false) >= Rules.GetFearRequiredForNextTerrorLevel()
            && canHappenAt(Rules.TerrorLevel + 1));

    private bool CanWinFromRavageAtTerrorLevel(int terrorLevel, List<LandController> landsToRavage, bool ignoreInvaderDamage)
    {
        var outnumbered = FindLandControllers(land => land.NumberOfZezir < land.NumberOfInvaders).ToList();

        // With 2 spirits and 5 outnumbered lands, level 3 asks that at least 1 of them is ravaged
        // and at least 4 ravaged lands hold. Level 4 brings the insurrection, which decides the
        // game.
        return terrorLevel switch
        {
            2 => outnumbered.TrueForAll(landsToRavage.Contains) && landsToRavage.TrueForAll(WillZezirHold),
            3 => landsToRavage.Count(outnumbered.Contains) >= NumberOfSpirits - 1 && landsToRavage.Count(WillZezirHold) > outnumbered.Count - NumberOfSpirits,
            4 => true,
            _ => false,
        };

        bool WillZezirHold(LandController land)
        {
            var left = Preview(land, ignoreInvaderDamage);
            // A tie holds, as it does in IsOverrun.
            return left.Zezir >= left.Invaders;
        }
    }

    /// <summary>
    /// Below level 4, the sum over the ravaged lands stands for the whole island, because the first
    /// test rules out Zezir elsewhere.
    /// </summary>
    private bool CanLoseFromRavageAtTerrorLevel(int terrorLevel, List<LandController> landsToRavage) =>
        terrorLevel == 4
        || (FindLandControllers(land => land.HasZezir).All(landsToRavage.Contains)
            && landsToRavage.Sum(land => Preview(land, ignoreInvaderDamage: false).Zezir) < FewestZezir);

    private RavagePreview Preview(LandController land, bool ignoreInvaderDamage) =>
        Rules.GetRavagePreviewForLand(land, prioritizeLowestHealth: true, ignoreInvaderDamage);
}
