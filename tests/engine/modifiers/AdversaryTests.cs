/*
 * Plays short scenes against Prussia, England and Sweden on a TestTable and compares the island
 * afterwards. Positions are written as text such as "A4:2T E": Put reads it, Look writes it back,
 * and Answer holds the choices for questions to come. Most scenes place cards in the invader slots
 * with PutOnTop and then run one state with RunState, while others run a single action or routine
 * of the rules. CreateTable leaves game over switched off, so the tests about losing must clear
 * DebugDoNotAllowGameOver first.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Tests.Engine.Modifiers;

/// <summary>What each kingdom does that others don't, from the level on at which it begins.</summary>
public sealed class AdversaryTests
{
    private const string Prussia = "TheKingdomOfBrandenburgPrussia";
    private const string England = "TheKingdomOfEngland";
    private const string Sweden = "TheKingdomOfSweden";

    /// <summary>Whoever plays a higher level reads nothing that it takes back.</summary>
    [Theory]
    [InlineData(null, true)]
    [InlineData(3, true)]
    [InlineData(4, false)]
    [InlineData(6, false)]
    public void ALevelTellsOnlyWhatHolds(int? level, bool isLimited)
    {
        // Index 2 is the rule of level 3. It says that the immigration slot is removed, which no
        // longer holds from level 4 on.
        var rule = CreateTable(England, level).Rules.AdversaryController!.AdversaryLevelControllers[2];
        Assert.Equal(isLimited, rule.GameEffectBody!.Contains("removed"));
    }

    /// <summary>Land 4 is next to 2, 3, 5, 7 and 8 on board A.</summary>
    [Theory]
    [InlineData(Prussia, "A2:C, A4:T, B1:3E", "A2", "A2:C T, A4:T, B1:3E")]
    [InlineData(Prussia, "A2:T, B2:C", "A7, B8", "A2:T, A7:T, B2:C, B8:T")]
    [InlineData(Prussia, "A1:T, A2:T, A3:T, A4:T, A5:T, A6:T, A7:T, A8:T E", "", "A1:T, A2:T, A3:T, A4:T, A5:T, A6:T, A7:T, A8:T E")]
    [InlineData(England, "A2:C T, A4:2T, A7:T 3E, B1:3E", "A4", "A2:C T, A4:C 2T, A7:T 3E, B1:3E")]
    [InlineData(England, "A2:C, A4:2T D, B8:T", "", "A2:C, A4:2T, B8:C T")]
    public void EscalationsComeToEachSettledBoard(string adversary, string before, string answers, string after)
    {
        // Prussia adds a town in a land without one on each board that has a town or city. England
        // builds in the land with the most of them: A2 and A4 tie with 2, so the answer decides,
        // and A4 with 2 towns gets a city. In the last row the D on A4 is used up in place of the
        // build, while B8 gets its city.
        var table = CreateTable(adversary, boards: "A B").Put(before).Answer(answers);
        table.Run(table.Rules.AdversaryController!.Escalation());
        Assert.Equal(after, table.Look());
    }

    [Theory]
    [InlineData("Jungle2", "2E Z", "T 3E")]
    [InlineData("Jungle2", "E 2Z", "T 2E Z")]
    [InlineData("Jungle2", "E 3Z", "2E 3Z")]
    [InlineData("Jungle2", "E", "2E")]
    [InlineData("Jungle1", "2E Z", "3E Z")]
    public void SwedenLuresZezirWhereItExplores(string card, string before, string after)
    {
        var table = CreateTable(Sweden).Put($"A1:{before}");
        PutOnTop(table, table.Game.ExploreSlot, card);
        table.RunState(StateType.Explore);
        Assert.Equal(after, table["A1"].Look());
    }

    /// <summary>A wounded Zezir may be the better choice, so it is the player's.</summary>
    [Fact]
    public void SwedenAsksWhichZezirIsLured()
    {
        // The mark after the first Z is the wound. With two different Zezir the rules have to ask
        // instead of taking either.
        var table = CreateTable(Sweden).Put("A1:2E Z' Z");
        PutOnTop(table, table.Game.ExploreSlot, "Jungle2");
        table.RunState(StateType.Explore);
        Assert.IsType<SelectPieceActivation>(Assert.Single(table.Asked));
    }

    /// <summary>A city deals 3 damage, a town 2; from level 3 on, each of them 1 more.</summary>
    [Theory]
    [InlineData(null, "A4:2C", "A4:2C B")]
    [InlineData(1, "A4:2C", "A4:2C 2B")]
    [InlineData(2, "A4:C T", "A4:C T B")]
    [InlineData(3, "A4:C E", "A4:C E B")]
    [InlineData(3, "A4:T C", "A4:C T 2B")]
    [InlineData(5, "A4:T, A2:T, A3:E, A5:C, A7:T, A8:T", "A2:T, A3:T E, A4:T B, A5:C, A7:T, A8:T")]
    [InlineData(5, "A4:T, A2:T, A3:T, A5:C, A7:T, A8:T", "A2:T, A3:T, A4:T B, A5:C, A7:T, A8:T")]
    public void SwedenWearsTheLandOut(int? level, string before, string after)
    {
        // From level 1 on, 6 damage to the land brings a second blight: two cities deal 3 + 3. At
        // level 2 a city and a town deal only 5. At level 3 a city and an explorer deal 4 + 1 = 5,
        // a town and a city 3 + 4 = 7. At level 5 a town also rises next to A4 in a land without
        // town or city, and if there is none, nowhere.
        var table = CreateTable(Sweden, level).Put(before);
        // Loading comes first, so the rule has to work on a restored game as well.
        table.Load();
        table.Do(table.Rules.RavageLand(null, table["A4"]));
        Assert.Equal(after, table.Look());
    }

    /// <summary>Blight that spreads was not mined.</summary>
    [Fact]
    public void SwedenMinesOnlyWhereItRavages()
    {
        // Two cities deal 4 + 4 = 8, so two blight join the one in A4. The answers are used in the
        // order of the questions: A3 for the new town, A2 for the blight that spreads.
        var table = CreateTable(Sweden, 5).Put("A4:2C B").Answer("A3, A2");
        table.Do(table.Rules.RavageLand(null, table["A4"]));
        Assert.Equal((3, 1), (table["A4"].NumberOfBlight, table["A2"].NumberOfBlight));
        // One town stands for the one ravage. A second would mean that the spread blight in A2 had
        // counted as mined.
        Assert.Equal(1, table.Rules.IslandController.Invaders.Count(invader => invader.IsTown));
    }

    /// <summary>Wherever the next towns rise, they change what the other ravages do.</summary>
    [Theory]
    [InlineData(4, 0)]
    [InlineData(5, 1)]
    public void SwedenLetsThePlayersOrderTheRavages(int level, int questions)
    {
        // A1 and A4 are both jungle, so one card ravages two lands. Only from level 5 on is there
        // a question about which goes first.
        var table = CreateTable(Sweden, level).Put("A1:E, A4:E");
        PutOnTop(table, table.Game.RavageSlot, "Jungle1");
        table.RunState(StateType.Ravage);
        Assert.Equal(questions, table.Asked.Count);
    }

    [Theory]
    [InlineData(3, "A1:E, B2:E", 0)]
    [InlineData(4, "A1:E, A4:T, B2:E, B6:T", 1)]
    public void SwedenSendsProspectorsFirst(int level, string after, int discarded)
    {
        var table = CreateTable(Sweden, level, "A B");
        PutOnTop(table, table.Game.ExploreSlot, "Jungle1");
        // Jungle1 shows A1, A4, B2 and B6. At level 4 the two without invaders get a town each and
        // the card is discarded; the two with explorers stay as they are. At level 3 nothing
        // happens.
        table.Put("A1:E, B2:E");
        table.Run(table.Rules.AdversaryController!.PerformAdditionalInvaderSetup());
        Assert.Equal((after, discarded), (table.Look(), table.Game.DiscardSlot.NumberOfCards));
    }

    /// <summary>The seventh comes by a build of its own; whether it is a town or a city doesn't matter.</summary>
    [Theory]
    [InlineData("2C 3T", null)]
    [InlineData("3C 3T", EndingResult.LoseAdversary)]
    public void EnglandWinsWithACapital(string before, EndingResult? ending)
    {
        var table = CreateTable(England).Put($"A4:{before} P");
        // The table normally keeps the game going. Without this line the ending would stay null in
        // the second row too.
        table.Rules.DebugDoNotAllowGameOver = false;
        // 2 cities and 3 towns grow to 6, which is still allowed; 3 and 3 grow to 7, and the game
        // is lost.
        table.Do(table.Rules.BuildLand(null, table["A4"]));
        Assert.Equal(ending, table.Rules.EndingResult);
    }

    /// <summary>First one is built by the card, then one by the escalation, which only cards of stage II have.</summary>
    [Theory]
    [InlineData("3C 2T", "Jungle2", true)]
    [InlineData("3C 2T", "Jungle1", false)]
    [InlineData("3C T", "Jungle2", false)]
    [InlineData("3C 2T D", "Jungle2", false)]
    public void ACapitalThatTheNextCardMayCrownIsForeseen(string before, string card, bool isCrowned)
    {
        // 3 cities and 2 towns are 5: the build makes 6, the escalation of Jungle2 makes 7.
        // Starting from 4 it ends at 6. With a D one of the builds falls away, so it ends at 6 as
        // well.
        var table = CreateTable(England).Put($"A4:{before} P");
        table.Rules.DebugDoNotAllowGameOver = false;
        PutOnTop(table, table.Game.BuildSlot, "Jungle1");
        PutOnTop(table, table.Game.ExploreSlot, card);
        // The warning belongs to the moment when the players can still use powers, so it is read
        // before the build is run.
        table.SetState(StateType.FastPower);
        Assert.Equal(isCrowned ? "A4 may have 7 {Town}/{City}." : null, table.Rules.FindLossBeforeNextPowers()?.Text);

        // The rest plays out what was foretold: nothing is lost at the build, and the explore ends
        // the game in just the row with the warning.
        table.RunState(StateType.Build);
        Assert.Null(table.Rules.EndingResult);
        table.RunState(StateType.Explore);
        Assert.Equal(isCrowned ? EndingResult.LoseAdversary : null, table.Rules.EndingResult);
    }

    [Theory]
    [InlineData(null, "A2:C, A7:T", "A2:C, A7:T")]
    [InlineData(1, "A2:C, A7:T", "A2:C, A4:T, A7:T")]
    [InlineData(1, "A2:C, A7:E", "A2:C, A7:E")]
    [InlineData(1, "A2:C, A4:E", "A2:C, A4:T E")]
    public void EnglandClaimsEmptyLands(int? level, string before, string after)
    {
        // From level 1 on, A4 is built in without invaders when towns or cities stand in two lands
        // next to it, here A2 and A7. An explorer in A7 doesn't count as one. In the last row the
        // explorer in A4 itself is reason enough for an ordinary build.
        var table = CreateTable(England, level).Put(before);
        PutOnTop(table, table.Game.BuildSlot, "Jungle1");
        table.RunState(StateType.Build);
        Assert.Equal(after, table.Look());
    }

    /// <summary>Before each ravage; at level 6 twice, unless the invaders have been frightened.</summary>
    [Theory]
    [InlineData(2, false, "Ravage", "")]
    [InlineData(3, false, "HighImmigration Ravage", "A1:T E")]
    [InlineData(6, false, "HighImmigration Ravage", "A1:C T E")]
    [InlineData(6, true, "HighImmigration Ravage", "A1:T E")]
    public void ImmigrantsBuildBeforeTheRavage(int level, bool isFrightened, string states, string after)
    {
        var table = CreateTable(England, level);
        table.Load();
        table.SetState(StateType.Fear);

        // The fear card is resolved before the states are walked through, since it must already
        // hold when the immigrants build.
        if (isFrightened)
            table.Do(table.Rules.ResolveFearCard(null, (FearCardController)table.Rules.FindCardController("Isolation")!));

        List<StateType> entered = [];

        // The list is empty at first, and LastOrDefault then gives the enum's default value, which
        // must not be Ravage for the loop to start.
        while (entered.LastOrDefault() != StateType.Ravage)
        {
            // GetNextStateController only tells which state follows; SetState makes the step.
            entered.Add(table.Rules.GetNextStateController()!.StateType);
            table.SetState(entered[^1]);
        }

        Assert.Equal(states, string.Join(' ', entered));

        // Below level 3 there is no extra slot to put a card into.
        if (level < 3)
            return;

        // One build adds a town to the explorer. The second finds more towns than cities and adds
        // a city, hence "C T E" at level 6.
        table.Put("A1:E");
        PutOnTop(table, FindExtraSlot(table)!, "Jungle1");
        Assert.Equal("A1", table.Rules.FindLandsToActIn(table.Rules.FindStateController(StateType.HighImmigration)!).Names());
        table.RunState(StateType.HighImmigration);
        Assert.Equal(after, table.Look());
    }

    /// <summary>The slot goes when a stage II card would come there, and never comes back.</summary>
    [Theory]
    [InlineData(3, "Jungle1", true)]
    [InlineData(3, "Jungle2", false)]
    [InlineData(4, "Jungle2", true)]
    public void ImmigrationEndsWithStageTwo(int level, string card, bool isThereStill)
    {
        var table = CreateTable(England, level);
        PutOnTop(table, FindExtraSlot(table)!, "Sands1");
        PutOnTop(table, table.Game.RavageSlot, card);
        // Advancing discards Sands1 from the extra slot and moves the ravage card there. If the
        // slot goes, that card is discarded too, so both lie in the discard slot.
        table.RunState(StateType.AdvanceInvaderCards);

        // The second round looks at the game after Load, where the slot must not have come back
        // and must not be missing either.
        for (int i = 0; i < 2; i++)
        {
            table.SetState(StateType.Fear);
            Assert.Equal(isThereStill ? StateType.HighImmigration : StateType.Ravage, table.Rules.GetNextStateController()!.StateType);
            Assert.Equal(isThereStill ? card : null, FindExtraSlot(table)?.TopCard?.Identifier);
            Assert.Equal(isThereStill ? "Sands1" : "Sands1 " + card, string.Join(' ', table.Game.DiscardSlot.Cards.Select(discarded => discarded.Identifier)));
            table.Load();
        }
    }

    /// <summary>
    /// Null means that the slot doesn't exist, which the tests use as a result, so this must not
    /// throw.
    /// </summary>
    private static Location? FindExtraSlot(TestTable table) =>
        table.Game.InvaderCardSlots.FirstOrDefault(slot => slot.LocationType == LocationType.AdversaryInvaderSlot);

    /// <summary>
    /// Without a level the adversary plays with its escalation alone. The cards listed are those
    /// that the tests look up by name.
    /// </summary>
    private static TestTable CreateTable(string adversary, int? level = null, string boards = "A") =>
        new(boards, adversary: adversary, adversaryLevel: level, cards: "Jungle1 Jungle2 Sands1 Isolation");

    private static void PutOnTop(TestTable table, Location slot, string card) => slot.AddCard(table.Rules.FindInvaderCardController(card)!.Card);
}
