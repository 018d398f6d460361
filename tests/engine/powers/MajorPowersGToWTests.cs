/*
 * Uses one major power card at a time on a TestTable and compares the outcome with a short
 * notation of pieces, fear and defence. A test puts pieces down, queues the answers that the card
 * will ask for, uses the card and reads the table. Answers are queued first because the questions
 * come up during the use. Where an effect outlasts the card, the table is loaded again in between,
 * so that the effect has to survive a save. Cards whose own presence may complete their elements
 * go through UseWithWhatComes.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.Tests.Engine.Powers;

/// <summary>The major power cards from Grant Hatred to Mists of Oblivion, and from Twisted Flowers to Wrap in Wings of Sunlight.</summary>
public sealed class MajorPowersGToWTests
{
    private readonly TestTable _table = new();

    /// <summary>Around land 4 of board A lie the lands 2, 3, 5, 7 and 8. A dead town is worth 1 fear, a dead city 2.</summary>
    [Theory]
    [InlineData("GrantHatredARavenousForm", "A4", "A4:C Cs T 2B", "", "A4:T 2B, fear 7")]
    [InlineData("GrantHatredARavenousForm", "A4", "A4:T B", "", "A4:B A, fear 2")]
    [InlineData("GrantHatredARavenousForm", "A4", "A4:B", "all", "A4:B, fear 1")]
    [InlineData("GrantHatredARavenousForm", "A4", "A2:E, A3:E, A4:T E B, A5:E, A7:E", "3M 2F", "A2:Es, A3:Es, A4:E B, A5:Es, A7:E, fear 2")]
    [InlineData("InsatiableHungerOfTheSwarm", "A4", "A2:3A, A4:5C 5Z", "", "A2:A, A4:2C C'' Z B 3A, fear 8")]
    [InlineData("InstrumentsOfTheirOwnRuin", "A4", "A4:C T E", "", "A4:Cs, fear 1")]
    [InlineData("InstrumentsOfTheirOwnRuin", "A4", "A4:C Z", "", "A4:Cs Z")]
    [InlineData("ManifestIncarnation", "A4", "A4:2C 2T E P, A5:P", "", "A4:C T B, A5:P, fear 11")]
    [InlineData("ManifestIncarnation", "A4", "A4:2C 2T E P, A5:P", "all", "A4:C T P, A5:P, fear 14")]
    [InlineData("MistsOfOblivion", "A4", "A4:2T' 2E T Z", "", "A4:T' Z, fear 4")]
    [InlineData("MistsOfOblivion", "A4", "A4:4T' C'' C", "", "A4:C', fear 10")]
    [InlineData("MistsOfOblivion", "A4", "A4:2C T", "3M 2W", "A4:C', fear 5")]
    [InlineData("TwistedFlowersMurmurUltimatums", "A4", "A4:C T", "", "A4:Cs T, fear 4")]
    [InlineData("TwistedFlowersMurmurUltimatums", "A4", "A4:C T", "all", "A4:T, fear 9")]
    [InlineData("VolcanicEruption", "A2", "A2:7C Z A", "", "A2:C'' B, fear 18")]
    [InlineData("VolcanicEruption", "A7", "A4:2T Z A, A7:7C Z A, A8:4C A B", "all", "A4:B, A5:B, A6:B, A7:B W, A8:C' B, fear 28")]
    [InlineData("WrapInWingsOfSunlight", "A4", "A2:2Z, A4:4Z", "", "A1:4Z, A2:2Z, defend A1:5")]
    [InlineData("WrapInWingsOfSunlight", "A4", "A2:2Z, A4:4Z", "2S 2A", "A1:5Z, A4:Z, defend A1:5")]
    [InlineData("WrapInWingsOfSunlight", "A4", "", "", "defend A1:5")]
    public void CardsDoWhatTheySay(string card, string land, string before, string elements, string after) =>
        Assert.Equal(after, _table.Put(before).TryOut(card, land, elements));

    /// <summary>Once, to a land next to the first one, however far it is from the spirit.</summary>
    [Fact]
    public void TheSwarmFliesOn()
    {
        // The presence in A4 is what the first target is measured from. The second is measured
        // from the first target instead.
        _table.Put("A4:2P");
        _table.SetState(StateType.FastPower);
        // Three of each element are gained by the spirit itself, because this use goes through a
        // prompt and is given no elements of its own.
        _table.Do(_table.Rules.GainElements(null, _table.Spirit, Constants.AllElementTypes.SelectMany(element => Enumerable.Repeat(element, 3))));
        var swarm = _table.Rules.CreateUsePowerActivation(null, _table.Play("InsatiableHungerOfTheSwarm"));
        // The prompt is kept in hand and activated once, so that the test can see whether it stays
        // open after a use.
        _table.Rules.Activate(null, [swarm]);

        _table.Answer("A8").Use(swarm);
        // A4 and A7 are the lands beside A8, the land just struck. The comparison also fixes their
        // order.
        Assert.Equal([_table["A4"], _table["A7"]], swarm.PowerTargetChoices);

        _table.Answer("A7").Use(swarm);
        // The second use closes the prompt, so there is no third.
        Assert.False(swarm.IsEnabled);
    }

    /// <summary>Also in a game that was loaded meanwhile. With nobody to hit next to it, the ravage is an ordinary one.</summary>
    [Theory]
    [InlineData("A2:3E, A4:T Z", "A2:E, A4:T Z")]
    [InlineData("A1:3E, A4:T Z", "A1:3E, A4:T B")]
    public void InvadersRuinTheirNeighbours(string before, string after)
    {
        // The card only prepares the ravage; nothing is ruined until RavageLand below. In the
        // first row A2 lies beside A4 and loses two of its three explorers, while Z stays in A4.
        // In the second, A1 is no neighbour of A4, so its explorers stay and Z gives way to B.
        _table.Put(before).Use("InstrumentsOfTheirOwnRuin", _table["A4"], "3S 2F A");
        _table.Load();

        _table.Do(_table.Rules.RavageLand(null, _table["A4"]));

        Assert.Equal(after, _table.Look());
    }

    /// <summary>The flowers have no mercy from the second terror level on.</summary>
    [Theory]
    [InlineData("", "A4:E, fear 4")]
    [InlineData("all", "fear 7")]
    public void FlowersDriveInvadersAway(string elements, string after)
    {
        // At the level a table starts with, C and T stay in the land for the same 4 fear, as a row
        // of CardsDoWhatTheySay shows. Here both are gone and the fear is still 4, so they were
        // not counted as dead, which would have added 3.
        _table.SetTerrorLevel(2);

        Assert.Equal(after, _table.Put("A4:C T E").TryOut("TwistedFlowersMurmurUltimatums", "A4", elements));
    }

    /// <summary>
    /// The defence of 20 and the added presence come with or without the elements. The defence
    /// isn't among the StatusEffects, as the first row counts none; the one effect in the second
    /// row comes from the elements.
    /// </summary>
    [Theory]
    [InlineData("", 0, 0)]
    [InlineData("all", 3, 1)]
    public void AClaimKeepsInvadersQuiet(string elements, int fear, int effects)
    {
        _table.Put("A4:T").Use("IndomitableClaim", _table["A4"], elements);

        Assert.Equal(("T P", "A4:20", fear, effects), (_table["A4"].Look(), _table.Defence, _table.FearMade, _table.Game.StatusEffects.Count));
    }

    /// <summary>The presence that is added uncovers the last sun. The player may do without it.</summary>
    [Theory]
    [InlineData("A4:T", "3 {Fear}", 3, 1)]
    [InlineData("A4:T", "No {Fear}", 0, 0)]
    [InlineData("A4:Z", "skip", 0, 1)]
    [InlineData("A4:Z", "allow", 0, 0)]
    public void AClaimMayBringItsOwnElements(string before, string choice, int fear, int effects)
    {
        // This spirit's presence track yields elements, which the test needs. Two presences are
        // moved to A5 beforehand, so that the next one, added by the card, uncovers the sun still
        // missing from 2S 2P F.
        var table = new TestTable(spirits: "RiverSurgesInSunlight").Put(before);

        for (int i = 0; i < 2; i++)
            table.Run(table.Rules.ActivateMovePresence(null, table.Spirit, table["A5"], ignoreLandTypeRestrictions: false));

        // The first answer goes to a question that comes before the one about the elements. In the
        // rows with Z there is no invader to fear anything, so accepting brings no fear, only the
        // effect.
        UseWithWhatComes(table, "IndomitableClaim", table["A4"], "2S 2P F", $"*, {choice}");

        Assert.Equal((fear, effects), (table.FearMade, table.Game.StatusEffects.Count));
    }

    /// <summary>
    /// Two presences and a W are added in both rows, from P to 3P. The elements add a second W,
    /// take B away and bring a fifth card into the hand.
    /// </summary>
    [Theory]
    [InlineData("", "A4:B 3P W", 4)]
    [InlineData("3P 2S W", "A4:3P 2W", 5)]
    public void GrowthDoesNotRelent(string elements, string after, int cards)
    {
        var table = new TestTable(spirits: "RiverSurgesInSunlight").Put("A4:P B").Answer("A4");

        table.Use("UnrelentingGrowth", table.Spirit, elements);

        Assert.Equal((after, cards), (table.Look(), table.Spirit.Hand.NumberOfCards));
    }

    /// <summary>
    /// The spirit starts with 3P S W, one S short of the 3P 2S W that the test above uses. A
    /// presence added by the card supplies it, and the player may still decline.
    /// </summary>
    [Theory]
    [InlineData("1 extra", "A4:3P 2W", 5)]
    [InlineData("No extra", "A4:B 3P W", 4)]
    public void GrowthMayBringItsOwnElements(string choice, string after, int cards)
    {
        var table = new TestTable(spirits: "RiverSurgesInSunlight").Put("A4:B");
        // Puts the first presence into A4 and moves the track on. With the two from the card, that
        // makes the 3P expected.
        table.Run(table.Rules.ActivateMovePresence(null, table.Spirit, table["A4"], ignoreLandTypeRestrictions: false));

        UseWithWhatComes(table, "UnrelentingGrowth", table.Spirit, "3P S W", $"A4, *, {choice}");

        Assert.Equal((after, cards), (table.Look(), table.Spirit.Hand.NumberOfCards));
    }

    /// <summary>The other spirit forgets nothing for its new card, and may play it now. For free means only for this turn.</summary>
    [Theory]
    [InlineData("", "", "Hand", "Hand", false)]
    [InlineData("2S 2M 2F 2A 2W 2E 2P N", "", "Hand", "Hand", false)]
    [InlineData("all", "-", "Hand", "Hand", true)]
    [InlineData("all", "Pay", "PlayArea", "PlayArea", true)]
    [InlineData("all", "Forget", "PlayArea", "MajorPowerDiscard", true)]
    public void TheGatesOpen(string elements, string choice, string place, string placeAfterTurn, bool areThresholdsMet)
    {
        var table = new TestTable("A B");
        // Taken before the card is used, because the gained card may stay in the hand.
        int handSize = table.OtherSpirit.Hand.NumberOfCards;
        table.Do(table.Rules.GainEnergy(null, table.OtherSpirit, 9));

        table.Answer($"*, {choice}").Use("UnlockTheGatesOfDeepestPower", table.OtherSpirit, elements);
        table.Load();

        // Loading comes first, so the card is looked up again by its identifier instead of being
        // taken from the action.
        var gained = table.Rules.FindPowerCardController(table.Actions.OfType<GainPowerCardAction>().Single().PowerCardBeingGained!.Identifier!)!;
        // Half the cost, rounded up: a card that costs 5 is paid with 3, one that costs 4 with 2.
        // Keeping it in the hand or forgetting it later costs nothing.
        int paid = choice == "Pay" ? (gained.EnergyCost + 1) / 2 : 0;
        Assert.Equal((place, 9 - paid, areThresholdsMet), (FindPlace(), table.OtherSpirit.Energy, AreThresholdsMet()));
        Assert.Equal(place == "Hand" ? handSize + 1 : handSize, table.OtherSpirit.Hand.NumberOfCards);

        // The end of the turn is what sends a card played by way of Forget to the discard pile.
        // One that was paid for stays in the play area.
        table.Do(table.Rules.ChangeState(null, table.Rules.FindStateController(StateType.TimePasses)));
        Assert.Equal(placeAfterTurn, FindPlace());

        string FindPlace() => $"{gained.OwnerLocationController!.Location.LocationType}";
        // The elements passed here are the same in each row, so a different answer can only come
        // from what the card granted before the load.
        bool AreThresholdsMet() => table.Rules.DoesPowerMeetElementalThreshold(gained.PowerController, null, TestTable.ReadElements(""), 0);
    }

    /// <summary>With all elements that the spirit has, also those that it gains meanwhile.</summary>
    private static void UseWithWhatComes(TestTable table, string card, PowerTargetController target, string elements, string answers)
    {
        // UsePower gets null for elementsInUse, so the elements must already belong to the spirit
        // when it starts. Each entry is repeated by its count: 2S 2P F becomes five single
        // elements.
        var power = table.Play(card).PowerController;
        table.Do(table.Rules.GainElements(
            null, table.Spirit, TestTable.ReadElements(elements).SelectMany(element => Enumerable.Repeat(element.Key, element.Value))));
        table.Answer(answers);
        table.Do(table.Rules.UsePower(null, table.Spirit, power, target, elementsInUse: null, null, shouldSpendEnergy: true, null));
    }
}
