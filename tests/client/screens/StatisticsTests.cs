/*
 * Puts known counts into SocialHelper or a finished game, opens the table of statistics and
 * compares its rows. From the main menu a row has two columns, title and total; from the end of a
 * game it has three, with that game's value in the middle. ReadTable turns both grids into lines
 * such as "Sun Gained|12".
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Play;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Tests.Client.Screens;

/// <summary>The table of statistics says what was counted.</summary>
public sealed class StatisticsTests : ScreenTest
{
    /// <summary>
    /// Rows that are there whatever is played: one for each title and one for each element. The
    /// tests add the rows of records to it.
    /// </summary>
    private static readonly int Totals = DIZivuvaDedere.StatTitles.Count + Constants.AllElementTypes.Count;

    /// <summary>A beginner's games don't count. A table full of zeros would look like a fault.</summary>
    [Fact]
    public void WithoutACountedGameThereIsAnExplanation()
    {
        Open(AppScreens.MainMenu);
        ClickEntry("Statistics");
        Frames();
        Assert.Equal((true, false), (IsSeen("No games counted yet"), IsSeen("All Time")));
    }

    [Fact]
    public void EverythingOnOfferHasItsRecord()
    {
        // Counted before the screen opens. Two wins and one loss, the default amount being one,
        // make "2-1".
        SocialHelper.IncrementStat("Wins_Blitz", 2);
        SocialHelper.IncrementStat("Losses_Blitz");
        SocialHelper.IncrementStat("SunElementGained", 12);
        Open(AppScreens.MainMenu);
        ClickEntry("Statistics");
        Frames();
        var rows = ReadTable(columns: 2);
        Assert.Equal(GameConstants.AvailableSpirits.Count + GameConstants.AvailableAdversaries.Count + GameConstants.AvailableScenarios.Count + Totals, rows.Count);
        Assert.Contains("Blitz Record|2-1", rows);
        Assert.Contains("Thunderspeaker Record|0-0", rows);
        Assert.Contains("Sun Gained|12", rows);
        Assert.False(Player.Find<StatisticsViewController>().NavigationBar!.RightButton!.IsLive);
    }

    [Fact]
    public void AFinishedGameStandsBesideTheTotals()
    {
        Open(AppScreens.MainMenu);
        var game = new GameController(PlayableContent.CreateGame(3, ["B", "D"], ["VitalStrengthOfTheEarth", "RiverSurgesInSunlight"], "TheKingdomOfSweden", 1));
        var action = new GameOverAction(game, null, EndingResult.WinTerrorVictory);
        action.DoAction();
        // The middle column comes from the journal and the right one from SocialHelper, hence 4
        // here and 9 in the next line: swapped columns would be noticed.
        game.Journal.RecordGainEnergyJournalEntry(null, game.Game.Spirits[0], 4);
        SocialHelper.IncrementStat(DIZivuvaDedere.Stat_EnergyGained, 9);
        // The end screen gets its game through this container, so it must be filled before the
        // screen is pushed.
        EndGameDataContainer.CreateInstance(dontDestroy: true).GameOverAction = action;
        MenuController.PushViewController(AppScreens.EndGame);
        Frames();
        Click("Statistics");
        Frames();
        var rows = ReadTable(columns: 3);
        // Three records: two spirits and one adversary.
        Assert.Equal(3 + Totals, rows.Count);
        Assert.Equal(["Vital Strength of the Earth Record|Won|1-0", "River Surges in Sunlight Record|Won|1-0", "The Kingdom of Sweden Record|Won|1-0", "Energy Gained|4|9"], rows.Take(4));
    }

    /// <summary>
    /// Cells follow one another without any mark for a new row, so the caller must name the right
    /// number of columns. Rows are cut after the grids are joined, so the first grid has to end
    /// with a full row, or all of the second would shift.
    /// </summary>
    private List<string> ReadTable(int columns)
    {
        var table = Player.Find<StatisticsPanel>();
        return [.. new[] { table.Grid, table.SecondGrid }
            .SelectMany(static grid => grid.Node.Children)
            .Select(static cell => cell.Get<StatisticsCell>()!.Label.Text)
            .Chunk(columns)
            .Select(static row => string.Join('|', row))];
    }
}
