/*
 * Builds the new-game screen from data that depends on the page alone. The remainder of the page
 * by four gives the number of boards and spirits, and the second half of the pages takes the
 * thematic boards. The page also picks the adversary, its level and the scenario. All of this is
 * in the data container before the template builds the screen.
 */
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>The new-game screen with one to four boards: first the usual ones, then those of the old map.</summary>
public sealed class NewGameScreenScene : GameScene
{
    private const int MostBoards = 4;

    private static readonly string[] Spirits = ["RiverSurgesInSunlight", "ASpreadOfRampantGreen", "Thunderspeaker", "HeartOfTheWildfire"];
    private static readonly string[] Kingdoms = ["TheKingdomOfBrandenburgPrussia", "TheKingdomOfEngland", "TheKingdomOfSweden"];
    private static readonly string[] Scenarios = ["Blitz", "ZezirInsurrection", "GuardTheIslesHeart", "RitualsOfTerror"];

    public override string Name => "new-game";
    public override bool NeedsGpu => true;
    public override int Pages => 2 * MostBoards;

    /// <summary>Until all boards are painted and lie still.</summary>
    public override float Seconds => 1;

    protected override void Build(Node canvas)
    {
        TypedPreferences.SetBool(GameConstants.UseNewGameStoryKey, false);
        // Page 5 gives 5 % 4 + 1 = 2 boards, and thematic ones, as 5 is not below 4.
        int boards = Page % MostBoards + 1;
        bool isThematic = Page >= MostBoards;
        var data = NewGameDataContainer.CreateInstance(dontDestroy: true);
        data.Boards.AddRange((isThematic ? GameConstants.AvailableThematicBoards : GameConstants.AvailableBalancedBoards).Take(boards));
        data.Spirits.AddRange(Spirits.Take(boards));
        data.BoardLayout = isThematic ? null : NewGameDataContainer.GetDefaultBoardLayout(data.Spirits, data.Boards);

        // Alone, with each other, and neither.
        if (Page % 4 != 3)
            (data.Adversary, data.AdversaryLevel) = (Kingdoms[Page % 3], Page == 0 ? null : Page);

        // Odd pages only, and each scenario once: page 5 takes Scenarios[2].
        if (Page % 2 == 1)
            data.Scenario = Scenarios[Page / 2];

        NewGameTemplate.Build(canvas.Scene!, new([.. Palette.Spirits.Keys.Except(["SharpFangsBehindTheLeaves", "KeeperOfTheForbiddenWilds"])], Kingdoms, Scenarios));
    }
}
