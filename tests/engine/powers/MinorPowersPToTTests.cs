/*
 * Tries minor power cards on prepared boards, first as rows of text before and after, then step by
 * step for effects that outlast the use of the card. Those later tests use the card, then let the
 * rules destroy, add, build or play something and look at the result. Several call Load in
 * between, so the effect has to survive a restart of the rules over the same game. Controllers
 * fetched before Load belong to the old rules, so what is needed afterwards is looked up again
 * through the table.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.Tests.Engine.Powers;

/// <summary>The minor power cards from Poisoned Dew to Tormenting Rotflies.</summary>
public sealed class MinorPowersPToTTests
{
    private readonly TestTable _table = new();

    /// <summary>Land 2 of board A is a mountain, lands 1 and 4 are jungles, 3 and 5 sands. Pieces move between land 4 and land 2.</summary>
    [Theory]
    [InlineData("PoisonedDew", "A4", "A4:3E T", "", "A4:T")]
    [InlineData("PoisonedDew", "A5", "A5:3E T", "", "A5:T 2E")]
    [InlineData("ProwlingPanthers", "A4", "A4:T E", "", "A4:T E A, fear 1")]
    [InlineData("ProwlingPanthers", "A4", "A4:C T A", "Destroy", "A4:C A, fear 1")]
    [InlineData("PurifyingFlame", "A5", "A5:3E 2B", "1", "A5:E 2B")]
    [InlineData("PurifyingFlame", "A5", "A5:3E 2B", "Remove", "A5:3E B")]
    [InlineData("PurifyingFlame", "A4", "A4:3E 2B", "", "A4:E 2B")]
    [InlineData("QuickenTheEarthsStruggles", "A4", "A4:C 2T E", "1", "A4:C' 2T' E")]
    [InlineData("QuickenTheEarthsStruggles", "A4", "A4:C 2T E", "Defend", "A4:C 2T E, defend A4:10")]
    [InlineData("QuickenTheEarthsStruggles", "A4", "A4:E", "", "A4:E, defend A4:10")]
    [InlineData("RainOfBlood", "A4", "A4:C T", "", "A4:C T, fear 3")]
    [InlineData("RainOfBlood", "A4", "A4:C 2E", "", "A4:C 2E, fear 2")]
    [InlineData("RazorSharpUndergrowth", "A4", "A4:2E 2Z", "", "A4:E Z W, defend A4:2")]
    [InlineData("RazorSharpUndergrowth", "A4", "A4:T", "", "A4:T W, defend A4:2")]
    [InlineData("RitesOfTheLandsRejection", "A4", "A4:C 2T 2Z", "Invaders", "A4:C 2T 2Z, fear 2")]
    [InlineData("RitesOfTheLandsRejection", "A4", "A4:C 4Z", "Push", "A2:3Z, A4:C Z")]
    [InlineData("RouseTheTreesAndStones", "A4", "A4:T 2E", "", "A2:E, A4:E, fear 1")]
    [InlineData("ScourTheLand", "A5", "A5:C 4T 2E Z", "", "A5:C T Z B, fear 3")]
    [InlineData("ShadowsOfTheBurningForest", "A4", "A4:C 2T 2E", "", "A2:T E, A4:C T E, fear 2")]
    [InlineData("ShadowsOfTheBurningForest", "A5", "A5:T E", "", "A5:T E, fear 2")]
    [InlineData("SwarmingWasps", "A4", "A4:3E", "", "A4:3E A")]
    [InlineData("SwarmingWasps", "A4", "A4:3E A", "With", "A2:2E, A4:E A")]
    [InlineData("TeemingRivers", "A2", "", "", "A2:A")]
    [InlineData("TeemingRivers", "A2", "A2:B", "", "")]
    [InlineData("TeemingRivers", "A2", "A2:2B", "", "A2:2B")]
    [InlineData("TormentingRotflies", "A5", "A5:E D B", "Add", "A5:E B 2D")]
    [InlineData("TormentingRotflies", "A5", "A5:E 2D 2B", "4", "A5:E 2B 2D, fear 4")]
    [InlineData("TormentingRotflies", "A5", "A5:Z", "", "A5:Z D")]
    public void CardsDoWhatTheySay(string card, string land, string before, string choice, string after) =>
        Assert.Equal(after, _table.Put(before).Answer(choice).TryOut(card, land));

    /// <summary>
    /// The elements column decides whether the threshold is met; empty means no elements. The
    /// threshold adds to what the terrain gives: the mawbeasts turn 3E into 2E in jungle 4 and into
    /// E with 2N, while in the sands of land 5 they do nothing without elements and take one
    /// explorer with 2N.
    /// </summary>
    [Theory]
    [InlineData("RenewingRain", "A5", "A5:2B", "2P", "A5:B")]
    [InlineData("RenewingRain", "A2", "A2:2B", "3P", "A2:2B W")]
    [InlineData("SavageMawbeasts", "A4", "A4:3E", "", "A4:2E, fear 1")]
    [InlineData("SavageMawbeasts", "A4", "A4:3E", "2N", "A4:E, fear 1")]
    [InlineData("SavageMawbeasts", "A5", "A5:3E", "", "A5:3E")]
    [InlineData("SavageMawbeasts", "A5", "A5:3E", "2N", "A5:2E")]
    [InlineData("SteamVents", "A4", "A4:T E", "", "A4:T")]
    [InlineData("SteamVents", "A4", "A4:C T", "", "A4:C T")]
    [InlineData("SteamVents", "A4", "A4:C T", "2W", "A4:C, fear 1")]
    public void ElementsMakeCardsStronger(string card, string land, string before, string elements, string after) =>
        Assert.Equal(after, _table.Put(before).TryOut(card, land, elements));

    /// <summary>Once, only for invaders and only there. The 2 fear of the card itself come first, a dead town is worth 1.</summary>
    [Theory]
    [InlineData("A4:Z", "", 2)]
    [InlineData("A5:E", "", 2)]
    [InlineData("A4:E", "", 3)]
    [InlineData("A4:T", "", 4)]
    [InlineData("A4:E", "A4:E", 3)]
    [InlineData("A4:Z", "A4:E", 3)]
    public void ADisasterIsFearedOnce(string first, string second, int fear)
    {
        // Only A4 is watched. The rows with A5 and with Z show that another land or a piece that
        // is no invader leaves the fear at 2.
        _table.Use("PortentsOfDisaster", _table["A4"]);
        // The effect is still waiting for its first dead invader here, so it has to be found again
        // by the new rules.
        _table.Load();

        Destroy(first);
        // An empty second puts nothing down and destroys an empty list, so one helper serves all
        // rows.
        Destroy(second);

        // A dead explorer in A4 gives 2 + 1 = 3, and a second one adds nothing. In the last row
        // the dead Zezir doesn't use up the effect, so the explorer after it still makes 3.
        Assert.Equal(fear, _table.FearMade);

        // Put runs before the list is made, so the new pieces are in it. ToList fixes the list
        // before the destruction starts to take pieces away.
        void Destroy(string pieces) =>
            _table.Put(pieces).Do(_table.Rules.DestroyPieces(null, _table.Rules.GetAllIslandPieceControllersInPlay().ToList()));
    }

    /// <summary>Also those that come later, and in a game that was loaded meanwhile.</summary>
    [Fact]
    public void PromisesProtectTheZezir()
    {
        _table.Put("A2:3Z, A4:Z").Use("PromisesOfProtection", _table["A4"]);
        _table.Load();
        // This one arrives after the use and after the restart, so its health can't have been set
        // by the card directly.
        _table.Do(_table.Rules.AddIslandPieces(null, IslandPieceType.Zezir, [_table["A4"]], 1));

        // One stood there, two came over from A2 and one was added, which makes four.
        Assert.Equal([4, 4, 4, 4], _table["A4"].Zezir.Select(piece => piece.MaxHealth));
        // The one left behind keeps its 2, so the protection belongs to the land and not to all
        // Zezir.
        Assert.Equal([2], _table["A2"].Zezir.Select(piece => piece.MaxHealth));
    }

    /// <summary>
    /// Both lands hold an explorer and get the same build. A2 is the control: without it, a build
    /// that never does anything would pass too.
    /// </summary>
    [Fact]
    public void NobodyBuildsWhereTheLandRejectsThem()
    {
        // The card offers a choice, and the answer picks the part that keeps the invaders from
        // building.
        _table.Put("A2:E, A4:E Z").Answer("Invaders").Use("RitesOfTheLandsRejection", _table["A4"]);
        _table.Load();

        _table.Do(_table.Rules.BuildLand(null, _table["A2"]));
        _table.Do(_table.Rules.BuildLand(null, _table["A4"]));

        // The only new piece is the town in A2.
        Assert.Equal("A2:T E, A4:E Z", _table.Look());
    }

    /// <summary>From land 1, with 2, 5 and 6 around it. The coast is made up of the lands 1 to 3.</summary>
    [Theory]
    [InlineData("ReachingGrasp", "A1 A2 A3 A4 A5 A6 A7 A8")]
    [InlineData("SkyStretchesToShore", "A1 A2 A3 A5 A6")]
    public void PowersReachFurther(string card, string lands)
    {
        // Range is counted from the presence of the spirit that owns the power, so the Q in A1
        // goes with a card played by the other spirit.
        var table = new TestTable("A B").Put("A1:Q");
        var power = table.Play("GnawingRootbiters", table.OtherSpirit).PowerController;

        table.Use(card, table.OtherSpirit);
        table.Load();

        // The power is found again by its identifier, because the one fetched above belongs to the
        // rules before Load. The usual range 1 gives A1, A2, A5 and A6; the sky adds only A3, the
        // one coast land that was missing. Sorting makes the order of the choices irrelevant.
        Assert.Equal(
            lands,
            table.Rules.FindPowerCardController(power.Identifier!)!.PowerController.GetPowerTargetChoices()
                .OfType<LandController>().Where(land => land.Name()[0] == 'A').OrderBy(land => land.Name()).Names());
    }

    /// <summary>One slow power as a fast one. The second has to wait.</summary>
    [Fact]
    public void TheSkyLendsItsSpeedOnce()
    {
        // The pieces give both powers something to do: towns for the rootbiters, blight and a
        // Zezir for the other card.
        _table.Put("A4:2P 4T B Z").SetState(StateType.FastPower);
        _table.Use("SkyStretchesToShore", _table.Spirit);
        // Both are played after the sky was used and both count as fast, as long as neither has
        // been used.
        var (first, second) = (_table.Play("GnawingRootbiters").PowerController, _table.Play("CallToTend").PowerController);
        Assert.Equal((true, true), (first.Speed, second.Speed));

        _table.Use(first, _table["A4"]);

        // It is the same controller that was fast before, so the speed is worked out anew when it
        // is read.
        Assert.False(second.Speed);
    }

    /// <summary>Only another spirit is paid. The card costs what it always costs.</summary>
    [Theory]
    [InlineData(false, "CallToTend", 0, true)]
    [InlineData(false, "-", 1, false)]
    [InlineData(true, "CallToTend", 1, true)]
    [InlineData(true, "-", 2, false)]
    public void WordsOfFireSpurOn(bool isOther, string choice, int energyLeft, bool isPlayed)
    {
        var table = new TestTable("A B");
        var spirit = isOther ? table.OtherSpirit : table.Spirit;
        var card = table.Play("CallToTend", spirit);
        // Play lays the card in the play area. It has to go back to the hand, or there would be
        // nothing to play when the prompt comes.
        table.Do(table.Rules.MoveCard(null, card, spirit.Hand, MoveCardReason.ReclaimingPowerCard));
        spirit.Spirit.AdjustEnergy(1);
        // Here the answer is which prompt to take, not a choice within one. Going on without
        // playing stands for "-"; otherwise it must be the prompt for this very card.
        table.Player = offered => offered.First(prompt => choice == "-"
            ? prompt is ContinueActivation
            : prompt is PlayPowerCardActivation play && play.PowerCardToPlay == card);

        table.Use("SpurOnWithWordsOfFire", spirit);

        // The card costs 1. The spirit itself goes from 1 to 0 if it plays and stays at 1 if not;
        // the other one is paid 1 first, so it ends at 2 - 1 = 1 or at 2.
        Assert.Equal((energyLeft, isPlayed), (spirit.Energy, card.OwnerLocationController == spirit.PlayArea));
    }
}
