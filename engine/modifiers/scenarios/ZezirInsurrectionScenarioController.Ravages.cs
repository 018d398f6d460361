namespace Quillmarsh.Emberveil.Engine.Controller.Scenarios;

// Whether ravages can decide the game: then the players say in which order they happen.
public sealed partial class ZezirInsurrectionScenarioController
{
    public override bool? AskIfCanWinFromRavage(List<LandController> landsToRavage, bool ignoreInvaderDamage) =>
        CouldHappen(terrorLevel => CanWinFromRavageAtTerrorLevel(terrorLevel, landsToRavage, ignoreInvaderDamage), landsToRavage);

    public override bool? AskIfCanLoseFromRavage(List<LandController> landsToRavage, bool ignoreInvaderDamage) =>
        !ignoreInvaderDamage && CouldHappen(terrorLevel => CanLoseFromRavageAtTerrorLevel(terrorLevel, landsToRavage), landsToRavage);

    /// <summary>The fear of the ravages may bring the next terror level.</summary>
    private bool CouldHappen(Func<int, bool> canHappenAt, List<LandController> landsToRavage) =>
        canHappenAt(Rules.TerrorLevel)
        || (Rules.GetPossibleFearFromRavage(landsToRavage, ignoreInvaderDamage: false) >= Rules.GetFearRequiredForNextTerrorLevel()
            && canHappenAt(Rules.TerrorLevel + 1));

    private bool CanWinFromRavageAtTerrorLevel(int terrorLevel, List<LandController> landsToRavage, bool ignoreInvaderDamage)
    {
        var outnumbered = FindLandControllers(land => land.NumberOfZezir < land.NumberOfInvaders).ToList();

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
            return left.Zezir >= left.Invaders;
        }
    }

    private bool CanLoseFromRavageAtTerrorLevel(int terrorLevel, List<LandController> landsToRavage) =>
        terrorLevel == 4
        || (FindLandControllers(land => land.HasZezir).All(landsToRavage.Contains)
            && landsToRavage.Sum(land => Preview(land, ignoreInvaderDamage: false).Zezir) < FewestZezirPerSpirit * NumberOfSpirits);

    private RavagePreview Preview(LandController land, bool ignoreInvaderDamage) =>
        Rules.GetRavagePreviewForLand(land, prioritizeLowestHealth: true, ignoreInvaderDamage);
}
