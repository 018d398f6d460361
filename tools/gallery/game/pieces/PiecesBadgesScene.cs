/*
 * Fills the defend badges of the odd lands once IslandScene has set up the island, and turns on
 * the land numbers that it has just hidden.
 */
namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>Lands with their numbers, some of them defended and under the effects of powers.</summary>
public sealed class PiecesBadgesScene() : IslandScene("pieces-badges", "A B")
{
    private static readonly string[] Effects = ["FlashFloods", "GuardTheHealingLand", "FearCardEffect"];

    protected override void Arrange()
    {
        Island.ShowLandNumbers(true);

        foreach (var land in Game.IslandController.LandControllers.Where(land => land.LandNumber % 2 == 1))
        {
            var badge = Island.FindLandView(land)!.DefendIndicator!;
            badge.ShowDefense(land.LandNumber + 2);

            // The number of effects grows with the land: land 1 gets none, 3 gets one, 5 gets two
            // and 7 all three.
            for (int i = 0; i < Effects.Length && i < land.LandNumber / 2; i++)
            {
                badge.EffectIndicators[i].Node.SetActive(true);
                badge.EffectIndicators[i].PanelIcon!.Sprite = badge.EffectIndicators[i].IconAtlas![Effects[i]];
            }
        }
    }
}
