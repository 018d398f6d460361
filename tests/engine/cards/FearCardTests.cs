/*
 * Resolves fear cards at terror levels 1 to 3 on prepared positions and checks what is left:
 * pieces, defence, health, energy, journal entries and the actions still open to the invaders.
 * Resolve does the common part, from a new TestTable to the finished card, and returns the table
 * for the test to read. LetInvadersAct goes on playing on that same table, which shows whether a
 * card's lasting effect holds. Since each call of Resolve makes its own table, rows and cards
 * don't influence each other.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Tests.Engine.Cards;

/// <summary>What each fear card does at each terror level. Two players; A1 to A3 lie at the coast, A4 touches A2, A3, A5, A7 and A8.</summary>
public sealed class FearCardTests
{
    /// <summary>Answers are only needed where the first choice isn't meant.</summary>
    [Theory]
    [InlineData("EmigrationAccelerates", 1, "A2:T E, A4:E", "", "A2:T, A4:E")]
    [InlineData("EmigrationAccelerates", 2, "A2:T E, A4:E", "", "A4:E")]
    [InlineData("EmigrationAccelerates", 3, "A2:C E, A4:T", "", "A2:C")]
    [InlineData("WaryOfTheInterior", 1, "A2:E, A4:T E", "", "A2:E, A4:T")]
    [InlineData("WaryOfTheInterior", 2, "A2:E, A4:C T E", "", "A2:E, A4:C")]
    [InlineData("WaryOfTheInterior", 3, "A2:E, A4:C T", "", "A4:C")]
    [InlineData("FearOfTheUnseen", 1, "A4:E P, A5:C T 2P", "", "A4:E P, A5:C 2P")]
    [InlineData("FearOfTheUnseen", 2, "A3:E, A4:E P, A5:C T 2P", "", "A3:E, A4:P, A5:C 2P")]
    [InlineData("FearOfTheUnseen", 3, "A4:C P, A5:C 2P", "", "A4:C P, A5:2P")]
    [InlineData("Isolation", 1, "A4:E, A5:C, A7:T E", "", "A5:C, A7:T E")]
    [InlineData("Isolation", 2, "A4:3E, A5:C, A7:T E", "", "A4:3E, A5:C")]
    [InlineData("Isolation", 3, "A4:3E, A5:2C", "", "A4:3E")]
    [InlineData("Scapegoats", 1, "A4:2T E, A5:C E, A7:T 3E", "", "A4:2T, A5:C E, A7:T 2E")]
    [InlineData("Scapegoats", 2, "A4:2T E, A5:C 3E, A7:C T 4E", "", "A4:2T, A5:C E, A7:C T E")]
    [InlineData("Scapegoats", 3, "A4:C 2T 3E, A5:2C T, A7:3E", "", "A4:C T, A5:2C, A7:3E")]
    [InlineData("SeekSafety", 1, "A4:T E, A5:2T, A7:E", "A7, A5", "A4:T, A5:2T 2E")]
    [InlineData("SeekSafety", 2, "A4:C, A5:T E", "", "A4:C T E")]
    [InlineData("SeekSafety", 3, "A4:C E, A5:3T E", "", "A4:C E, A5:T")]
    [InlineData("TallTalesOfSavagery", 1, "A4:T E Z, A5:E", "", "A4:T Z, A5:E")]
    [InlineData("TallTalesOfSavagery", 2, "A4:2T 3E Z", "Explorer, Town", "A4:T E Z")]
    [InlineData("TallTalesOfSavagery", 3, "A4:T 3E Z, A5:2C 2Z, A7:C Z", "Explorer", "A4:T E Z, A5:C 2Z, A7:C Z")]
    [InlineData("TradeSuffers", 2, "A2:C T, A4:T", "", "A2:C E, A4:T")]
    [InlineData("TradeSuffers", 3, "A2:C T, A4:C", "A2, City, A2, Town", "A2:T E, A4:C")]
    [InlineData("Retreat", 1, "A2:E, A4:3E", "A4, A5, -", "A2:E, A4:E, A5:2E")]
    [InlineData("Retreat", 2, "A2:E, A4:C 4T", "A4, A5, -", "A2:E, A4:C T, A5:3T")]
    [InlineData("Retreat", 3, "A2:C 4T 2E", "A2, A1, -", "A1:4T 2E, A2:C")]
    [InlineData("ZezirRaid", 1, "A4:T Z, A5:T 2Z", "", "A4:T' Z, A5:T' 2Z")]
    [InlineData("ZezirRaid", 2, "A4:T Z, A5:T 2Z", "", "A4:T' Z, A5:2Z")]
    [InlineData("ZezirRaid", 3, "A4:C Z", "", "A4:C'' Z")]
    [InlineData("ZezirEnheartened", 1, "A4:E Z", "A4, A5, -", "A4:E, A5:Z")]
    [InlineData("ZezirEnheartened", 1, "A4:E, A5:2Z", "A4, -", "A4:E Z, A5:Z")]
    [InlineData("ZezirEnheartened", 2, "A4:E, A5:2Z, A7:T", "A4, *, A7", "A7:T' 2Z")]
    [InlineData("ZezirEnheartened", 3, "A4:E, A5:2Z, A7:T", "A4, *, A7", "A7:2Z")]
    [InlineData("BeliefTakesRoot", 3, "A4:C E P, A5:T 2E 2P", "", "A4:C P, A5:2P")]
    [InlineData("ZezirAttack", 1, "A4:E Z, A5:E", "", "A4:Z, A5:E")]
    [InlineData("ZezirAttack", 2, "A4:C 2Z", "", "A4:C'' 2Z")]
    [InlineData("ZezirAttack", 3, "A4:C, A5:Z, A7:C", "A4, A7", "A4:C'', A7:C'' Z")]
    [InlineData("ZezirThreaten", 1, "A4:T Z, A5:T, A7:Z", "", "A4:Tss Z, A5:T, A7:Z")]
    [InlineData("ZezirThreaten", 3, "A4:C 2Z, A5:Cs, A7:Cs Z", "A4, A4", "A4:Css'' 2Z, A5:Cs, A7:Cs' Z")]
    [InlineData("DepartTheDangerousLand", 1, "A4:E Z, A5:T E 2Z, A7:E D, A8:E A", "A5, A7", "A4:E Z, A5:T 2Z, A7:D, A8:E A")]
    [InlineData("DepartTheDangerousLand", 2, "A4:T Z, A5:C T A", "", "A4:T Z, A5:C A")]
    [InlineData("DepartTheDangerousLand", 3, "A5:2C E D", "City, Explorer", "A5:D")]
    [InlineData("Discord", 1, "A4:2E, A5:2T, A7:T", "", "A4:E Es, A5:T Ts, A7:T")]
    [InlineData("Discord", 2, "A4:2T, A7:Css", "", "A4:T Ts', A7:Css''")]
    [InlineData("Discord", 3, "A4:2C, A5:T", "", "A4:Cs, A5:T")]
    [InlineData("FleeThePestilentLand", 1, "A4:T E, A5:C E D", "", "A4:T E, A5:C D")]
    [InlineData("FleeThePestilentLand", 2, "A2:E, A4:E, A5:C T D", "Remove {Explorer}, City", "A2:E, A5:T D")]
    [InlineData("FleeThePestilentLand", 3, "A4:T, A5:C T D", "Remove {Explorer}/{Town}", "A5:D")]
    [InlineData("Panic", 1, "A4:E Z, A5:E, A7:D", "", "A4:Ess Z, A5:E, A7:D")]
    [InlineData("PanickedByWildBeasts", 1, "A3:E, A4:A, A1:E", "", "A1:E, A3:Ess, A4:A")]
    [InlineData("PlanForDeparture", 1, "A4:3T E, A5:E", "A3, *, -", "A3:T, A4:2T E, A5:E")]
    [InlineData("PlanForDeparture", 3, "A4:3T", "A3, *, -", "A3:2T, A4:T")]
    [InlineData("TooManyMonsters", 1, "A4:C T E A, A5:T", "", "A4:C A, A5:T")]
    [InlineData("TooManyMonsters", 2, "A4:2T 2E A, A5:T E", "A4, A5", "A4:T E A, A5:T")]
    [InlineData("TooManyMonsters", 3, "A4:3T 3E A, A5:T E", "A4, A5, Town", "A4:T E A, A5:E")]
    [InlineData("Unrest", 1, "A4:C T E", "", "A4:C Tss E")]
    public void CardsMoveHarmAndRemovePieces(string card, int terrorLevel, string before, string answers, string after)
    {
        // The answers are used up in the order of the prompts. For Retreat at level 1, "A4, A5, -"
        // moves two of the three explorers from A4 to A5, and the skip at the end leaves the one
        // in A2 where it is.
        var table = Resolve(card, terrorLevel, before, answers);

        // The whole island is compared, so pieces that a card must spare are checked as well:
        // EmigrationAccelerates at level 1 takes the explorer from A2, but the one in A4 has to be
        // there still.
        Assert.Equal(after, table.Look());
    }

    /// <summary>
    /// Defence is compared as a whole too, so a land that gets none must not turn up in it:
    /// BeliefTakesRoot at level 1 gives 2 to A4 with its presence and nothing to A5.
    /// ZezirOnTheirGuard shows how the level counts, with 3, 4 and 6 for the same three Zezir. An
    /// empty position means that the card defends without regard to pieces.
    /// </summary>
    [Theory]
    [InlineData("BeliefTakesRoot", 1, "A4:P, A5:Z", "A4:2")]
    [InlineData("ZezirOnTheirGuard", 1, "A4:3Z P", "A4:3")]
    [InlineData("ZezirOnTheirGuard", 2, "A4:3Z P", "A4:4")]
    [InlineData("ZezirOnTheirGuard", 3, "A4:3Z P", "A4:6")]
    [InlineData("OverseasTradeSeemsSafer", 1, "", "A1:3 A2:3 A3:3 B1:3 B2:3 B3:3")]
    [InlineData("OverseasTradeSeemsSafer", 3, "", "A1:9 A2:9 A3:9 B1:9 B2:9 B3:9")]
    [InlineData("PlanForDeparture", 2, "", "A1:2 A2:2 A3:2 B1:2 B2:2 B3:2")]
    [InlineData("Demoralized", 2, "", "A1:2 A2:2 A3:2 A4:2 A5:2 A6:2 A7:2 A8:2 B1:2 B2:2 B3:2 B4:2 B5:2 B6:2 B7:2 B8:2")]
    public void CardsDefendLands(string card, int terrorLevel, string before, string defended)
    {
        var table = Resolve(card, terrorLevel, before);

        Assert.Equal(defended, table.Defence);
    }

    /// <summary>"Build" stands for the invaders' own build in its phase, "Build!" for one that something else brings about.</summary>
    [Theory]
    [InlineData("AvoidTheZezir", 1, "A4:2Z, A5:Z", "A5:Explore", "A4:Explore!")]
    [InlineData("AvoidTheZezir", 2, "A4:3Z C T, A5:2Z C T", "A5:Build", "A4:Build!")]
    [InlineData("AvoidTheZezir", 3, "A4:Z C T, A5:C T", "A5:Build", "A4:Build!")]
    [InlineData("TradeSuffers", 1, "A4:2T C, A5:T", "A5:Build", "A4:Build!")]
    [InlineData("OverseasTradeSeemsSafer", 2, "A1:T, A2:E, A4:T", "A2:Build A4:Build", "A1:Build!")]
    [InlineData("OverseasTradeSeemsSafer", 3, "A1:T, A2:E, A4:T", "A4:Build", "A1:Build! A2:Build!")]
    [InlineData("Quarantine", 1, "A4:D", "A4:Explore A4:Build", "A1:Explore!")]
    [InlineData("Quarantine", 3, "A4:D T, A5:T", "A5:Build", "A1:Explore! A4:Explore! A4:Build! A4:Ravage!")]
    [InlineData("PanickedByWildBeasts", 2, "A4:A T, A5:T", "A4:Ravage A4:Build! A5:Build", "A4:Explore A4:Build")]
    [InlineData("PanickedByWildBeasts", 3, "A4:A T, A5:T", "A4:Ravage! A5:Ravage", "A4:Explore A4:Build A4:Ravage")]
    [InlineData("TreadCarefully", 1, "A4:5Z, A5:T, A6:T", "A6:Ravage A5:Build", "A5:Ravage!")]
    public void CardsKeepInvadersFromActing(string card, int terrorLevel, string before, string happens, string doesNotHappen)
    {
        // All rows share the one answer "A5", which matters where a card asks for a land.
        // TreadCarefully is such a row: A5 is kept from ravaging, while A6 still does.
        var table = Resolve(card, terrorLevel, before, "A5");

        // The actions are really carried out, one after another on the same table, and the island
        // isn't reset in between. What succeeds here can change the land before the next check, so
        // the order within a row and between the two lists is part of the test.
        Assert.All(happens.Split(' '), action => Assert.True(LetInvadersAct(table, action), action));
        // Neither list may be empty, because Split would then give one empty entry that names no
        // land.
        Assert.All(doesNotHappen.Split(' '), action => Assert.False(LetInvadersAct(table, action), action));
    }

    /// <summary>A land with disease is no source for exploring.</summary>
    [Theory]
    [InlineData(1, true)]
    [InlineData(2, false)]
    public void TheSickDoNotExplore(int terrorLevel, bool isSource)
    {
        // The town and the disease are the same in both rows. Level 1 shows that A7 is a source in
        // this position, so its absence at level 2 comes from the card.
        var table = Resolve("Quarantine", terrorLevel, "A7:T D");

        Assert.Equal(isSource, table.Rules.GetLandsToExploreFrom(null).Contains(table["A7"]));
    }

    /// <summary>Each strife costs 1 health until the end of the turn, but never the last one.</summary>
    [Theory]
    [InlineData("Panic", 2, "A4:Cs Z")]
    [InlineData("Panic", 3, "A4:Cs")]
    [InlineData("Unrest", 3, "A4:Cs")]
    [InlineData("ZezirThreaten", 2, "A4:Cs Z")]
    public void StrifeWeakensInvaders(string card, int terrorLevel, string before)
    {
        // B4 lies on the other board and is no part of the answers, which shows that the weakening
        // reaches invaders beyond the land that was chosen. Its explorer has no strife and must
        // keep its 1 health.
        var table = Resolve(card, terrorLevel, $"{before}, B4:Ts E", "A4, A4");

        // Single also fails when the card has removed or added a piece of that kind, so each
        // maximum surely belongs to the piece that was placed.
        Assert.Equal([1, 1, 1], new[] { table["A4"].Cities, table["B4"].Towns, table["B4"].Explorers }.Select(pieces => pieces.Single().MaxHealth));
    }

    /// <summary>The sacred site with invaders counts, for whom it belongs to.</summary>
    [Fact]
    public void BeliefGivesEnergyForSacredSitesAmongInvaders()
    {
        // A4 and A5 bring one energy each, as three presence count no more than two. A6 has no
        // invaders and A7 just one presence, so neither adds any. All presence belongs to the
        // first spirit, hence the 0 for the second.
        var table = Resolve("BeliefTakesRoot", 2, "A4:E 2P, A5:T 3P, A6:2P, A7:E P");

        Assert.Equal((2, 0, 2), (table.Spirit.Energy, table.OtherSpirit.Energy, table["A7"].DefenseValue));
    }

    /// <summary>Other rules see one action for the whole card, or one for each player's part.</summary>
    [Theory]
    [InlineData("DepartTheDangerousLand", 1, 1)]
    [InlineData("EmigrationAccelerates", 1, 2)]
    [InlineData("Demoralized", 1, 1)]
    [InlineData("ZezirOnTheirGuard", 1, 0)]
    [InlineData("BeliefTakesRoot", 1, 0)]
    [InlineData("TradeSuffers", 1, 0)]
    [InlineData("TradeSuffers", 2, 3)]
    [InlineData("TreadCarefully", 1, 0)]
    public void CardsAreOneActionOrSeveral(string card, int terrorLevel, int ruleActions)
    {
        // Two towns and two explorers leave something for the second player as well:
        // EmigrationAccelerates gives two actions here, one for each player, where
        // DepartTheDangerousLand gives one for all.
        var table = Resolve(card, terrorLevel, "A2:2T 2E A 2Z");

        var resolved = FindCard(table, card);
        // The rows that expect 0 also prove that neither setting up the table nor resolving the
        // card as such writes an entry of this kind, so the other counts come from the effects.
        Assert.Equal(ruleActions, table.Rules.Journal.FindJournalEntries<RuleActionJournalEntry>().Count);
        // A resolved card lies face up in the fear discard and keeps the level at which it took
        // effect.
        Assert.Equal((terrorLevel, true, table.Rules.FearDiscard), (resolved.ResolvedAtTerrorLevel, resolved.IsFlipped, resolved.OwnerLocationController));
    }

    /// <summary>On any island each card comes to its end, without a prompt that nobody can answer.</summary>
    [Theory]
    [InlineData("")]
    [InlineData("A1:C T E Z A D P, A4:2Cs 2Ts 2Es 2Z A D 2P, A5:C Z, A7:T, A8:E, B3:2T 3E 2Z D 2Q, B5:C Ts A")]
    public void EveryCardComesToItsEnd(string position)
    {
        // Opened before the first table is made, so that warnings and errors from the setup and
        // from every card count against the test.
        using var log = new LogCapture();

        // Each card gets a new table for each level, since one resolution would change the
        // position for the next. That is also why Single finds exactly one resolving action. The
        // message names the card and the level, as a failure in the loop couldn't be told apart
        // otherwise.
        foreach (string card in Constants.AvailableFearCardIdentifiers.Concat(Constants.AvailableMireAndMothFearCardIdentifiers))
            for (int terrorLevel = 1; terrorLevel <= 3; terrorLevel++)
                Assert.True(Resolve(card, terrorLevel, position).Actions.OfType<ResolveFearCardAction>().Single().IsFinished, $"{card} {terrorLevel}");

        Assert.Empty(log.Warnings.Concat(log.Errors));
    }

    /// <summary>
    /// Pieces, answers, state and terror level all have to be in place before the card is resolved:
    /// prompts come up while Do runs, and the level decides which effect the card has.
    /// </summary>
    private static TestTable Resolve(string card, int terrorLevel, string before, string answers = "")
    {
        // The card is passed to the table so that the game contains it; otherwise FindCard would
        // find no controller and First would throw.
        var table = new TestTable("A B", cards: card).Put(before).Answer(answers);
        table.SetState(StateType.Fear);
        table.SetTerrorLevel(terrorLevel);
        table.Do(table.Rules.ResolveFearCard(null, FindCard(table, card)));
        return table;
    }

    private static FearCardController FindCard(TestTable table, string card) => table.Rules.FearCardControllers.First(controller => controller.Identifier == card);

    /// <summary>
    /// Carries out one invader action and tells whether it succeeded. "A4:Build" is split into A4
    /// and Build and runs with the controller of the build state as its phase; "A4:Build!" runs the
    /// same build with null for the phase.
    /// </summary>
    private static bool LetInvadersAct(TestTable table, string landAndAction)
    {
        // The exclamation mark has to go before the split, or the name would match neither a
        // StateType nor a case below.
        string[] parts = landAndAction.TrimEnd('!').Split(':');
        var land = table[parts[0]];
        var phase = landAndAction.EndsWith('!') ? null : table.Rules.FindStateController(Enum.Parse<StateType>(parts[1]));

        // Every name other than Explore and Build ends up as a ravage. Without the mark, a
        // misspelt name has already thrown in Enum.Parse; with it, nothing stops the name from
        // getting here.
        InvaderAction action = parts[1] switch
        {
            "Explore" => table.Rules.ExploreLand(phase, land, land, null),
            "Build" => table.Rules.BuildLand(phase, land),
            _ => table.Rules.RavageLand(phase, land),
        };
        // IsSuccessful is read from the action that Do returns, so after the rules have carried it
        // out.
        return table.Do(action).IsSuccessful;
    }
}
