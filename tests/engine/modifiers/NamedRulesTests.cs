/*
 * Runs one small deed for each named rule and checks that whoever listens to the game's actions,
 * or reads its messages, hears the rule's name. A row in Rows has two functions: Prepare sets up a
 * table, Deed makes the rule act. Between them the test hangs a listener on the table, so what
 * happens during the preparation isn't heard as an event. Rules without a deed are listed in
 * Elsewhere with the reason. EveryRuleHasItsRow gathers the rules from the definitions and fails
 * when one is in neither list.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Emberveil.Engine.Model.Definitions;

namespace Quillmarsh.Emberveil.Tests.Engine.Modifiers;

/// <summary>
/// Whenever a rule of a kingdom, a scenario, a spirit or a card changes something by itself, whoever shows the game hears its name with the event.
/// Every rule that there is has a row: either it acts here, or the player reads of it elsewhere.
/// </summary>
public sealed class NamedRulesTests
{
    private const string Prussia = "TheKingdomOfBrandenburgPrussia", England = "TheKingdomOfEngland", Sweden = "TheKingdomOfSweden";

    /// <summary>Rules without a name of their own are lines of their scenario, the first of which is 1.</summary>
    private static readonly Dictionary<string, (Func<TestTable> Prepare, Action<TestTable> Deed)> Rows = new()
    {
        ["Marching Orders"] = (() => Against(Prussia, null).Put("A2:T"), table => Explore(table, "Jungle2")),
        ["Forced March"] = (() => Against(Prussia, 3), table => Explore(table, "JungleSands3")),
        ["Drilled Columns"] = (() => After(Against(Prussia, 4), "Jungle2"), table => Explore(table, "MountainWetland3")),
        ["Second Wave"] = (() => After(Against(Prussia, 5), "Jungle1"), table => Explore(table, "Jungle2")),
        ["Standing Army"] = (() => Against(Prussia, 6), table => table.Run(table.Rules.GenerateFear(null, 4))),
        ["Crown Charters"] = (() => Against(England, null).Put("A2:T"), table => Explore(table, "Jungle2")),
        ["Neighboring Claims"] = (() => Against(England, 1).Put("A2:C, A7:T"), table => Build(table, "Jungle1")),
        ["High Immigration"] = (() => Against(England, 3), EndImmigration),
        ["Crown Masonry"] = (() => Against(England, 5).Put("A4:T"), table => Hurt(table, 2)),
        ["Independent Resolve"] = (() => Against(England, 6), Immigrate),
        ["Lured to the Settlements"] = (() => Against(Sweden, null).Put("A1:2E Z"), table => Explore(table, "Jungle2")),
        ["Heavy Mining"] = (() => Against(Sweden, 1).Put("A4:2C"), Ravage),
        ["Forged Arms"] = (() => Against(Sweden, 3).Put("A4:T"), Ravage),
        ["Prospectors First"] = (() => Against(Sweden, 4), Prospect),
        ["Spreading Claims"] = (() => Against(Sweden, 5).Put("A4:C"), Ravage),
        ["Stone Foundries"] = (() => Against(Sweden, 6).Put("A4:C"), table => Hurt(table, 3)),

        ["Blitz 1"] = (() => Under("Blitz").Put("A4:E"), table => UseIn(table, StateType.FastPower, "RitualsOfDestruction")),
        ["Blitz 2"] = (() => Under("Blitz"), table => table.Do(table.Rules.PlayPowerCard(null, table.Spirit, table.Play("GuardTheHealingLand")))),
        ["Blitz 3"] = (() => Under("Blitz"), table => table.Use("GiftOfStrength", table.Spirit)),
        ["Blitz 4"] = (() => Under("Blitz"), MakeFast),
        ["Blitz 5"] = (() => Under("Blitz").Put("A2:T"), table => Explore(table, "Jungle1")),
        ["Blitz 6"] = (() => Under("Blitz"), table => table.Do(table.Rules.FlipCard(null, table.Rules.BlightCardController!))),
        ["Zezir Insurrection 1"] = (() => Under("ZezirInsurrection").Put("A4:E, A5:Z"), table => Act(table, source => table.Rules.MovePieces(source, table["A5"].Zezir.ToList(), table["A4"]))),
        ["Zezir Insurrection 2"] = (() => Under("ZezirInsurrection").Put("A4:C Z"), table => Act(table, source => table.Rules.DestroyPieces(source, table["A4"].Invaders.ToList()))),
        ["Zezir Insurrection 3"] = (() => Under("ZezirInsurrection").Put("A4:T Z"), table => Act(table, source => table.Rules.DestroyPieces(source, table["A4"].Invaders.ToList()))),
        ["Rituals of Terror 1"] = (() => Under("RitualsOfTerror"), table => table.Do(table.Rules.ResolveFearCard(null, FindFearCard(table)))),

        ["Every Pool a Home"] = (() => With("RiverSurgesInSunlight").Put("A6:P E"), UseFromSite),
        ["Where Stone Stands"] = (() => With("VitalStrengthOfTheEarth").Put("A4:T 2P"), Ravage),
        ["Before the Thunder"] = (() => WithAir().Put("A4:T"), table => UseIn(table, StateType.FastPower, "RagingStorm")),
        ["Old Friends in the Dark"] = (() => With("ShadowsFlickerLikeFlame").Put("A4:P, A6:Z T"), ReachFar),
        ["Marching Together"] = (() => With("Thunderspeaker").Put("A4:Z P"), table => table.Do(table.Rules.MovePieces(null, table["A4"].Zezir.ToList(), table["A5"]))),
        ["Shared Loss"] = (() => With("Thunderspeaker").Put("A4:T Z, A5:P"), Ravage),
        ["Only a Dream"] = (() => With("BringerOfDreamsAndNightmares").Put("A4:T"), table => table.Use("PredatoryNightmares", table["A4"])),
        ["Choking Vines"] = (() => With("ASpreadOfRampantGreen").Put("A4:T 2P"), Ravage),
        ["Roots Remember"] = (Withered, Regrow),
        ["Drowning"] = (() => With("OceansHungryGrasp").Put("A1:T, A2:P"), table => table.Do(table.Rules.MovePieces(null, table["A1"].Invaders.ToList(), table["A0"], isPush: true))),
        ["As Far as the Tide"] = (() => With("OceansHungryGrasp").Put("A0:P"), table => table.Use("CallOfTheDeeps", table["A0"])),
        ["Where It Falls, It Burns"] = (() => With("HeartOfTheWildfire").Put("A4:2Z"), Burn),
        ["Born of Ash"] = (() => With("HeartOfTheWildfire").Put("A4:P"), table => table.Run(
            table.Rules.PerformRuleAction(null, source => table.Rules.AddBlight(source, table["A4"]), RuleActionType.SpiritAction))),
        ["Sleeping Deep"] = (() => With("VovivarOdozivurirEveviruZodIvezoz").Put("A4:4P"), table => table.Do(table.Rules.MovePresence(null, table.Spirit.PresenceOnTracks.Take(2).ToList(), table["A1"]))),
        ["Run with the Pack"] = (() => With("SharpFangsBehindTheLeaves").Put("A4:A P"), table => table.Do(table.Rules.MovePieces(null, table["A4"].AllPieceControllers.Where(piece => piece.IsBeast).ToList(), table["A5"]))),
        ["Forbidden Ground"] = (() => With("KeeperOfTheForbiddenWilds").Put("A4:P 2Z"), table => table.Do(table.Rules.MovePresence(null, table.Spirit.PresenceOnTracks.Take(1).ToList(), table["A4"]))),

        ["Back Against the Wall"] = (() => Blighted("BackAgainstTheWall"), table => table.Do(table.Rules.GainEnergy(null, table.Spirit, 2, isFromPresenceTrack: true))),
        ["Trade Suffers"] = (() => Frightened().Put("A4:C"), table => table.Do(table.Rules.BuildLand(null, table["A4"]))),
    };

    /// <summary>These don't change the island by themselves, or the player reads of them before they do.</summary>
    private static readonly Dictionary<string, string> Elsewhere = new()
    {
        ["Forward Garrison"] = "The game begins with it.",
        ["Second Harbor"] = "The game begins with it.",
        ["Settled Inland"] = "The game begins with it.",
        ["Short Campaign"] = "The deck is shorter: its tooltip counts.",
        ["Open Passage"] = "Nothing ends.",
        ["Guard the Isle's Heart 1"] = "The lands are marked.",
        ["Rituals of Terror 2"] = "The players' own action.",
        ["Rituals of Terror 3"] = "The players' own action.",
        ["Call Forth Predators"] = "The player's own action.",
    };

    /// <summary>
    /// Each key becomes a test case of its own, so a new row in Rows is tested without further
    /// change.
    /// </summary>
    public static TheoryData<string> Rules => [.. Rows.Keys];

    [Theory]
    [MemberData(nameof(Rules))]
    public void RulesAreNamedWhenTheyAct(string rule)
    {
        // Rows holds functions, not tables, so each case gets a fresh table that is built only
        // now.
        var table = Rows[rule].Prepare();
        var named = new List<NamedRule>();
        // Some rules show before their action and others after it, so both moments are listened
        // to. The handlers must be added before the deed is done.
        table.Rules.AddWillPerformActionHandler(Listen, static _ => GoOn());
        table.Rules.AddDidPerformActionHandler(Listen, static _ => GoOn());

        Rows[rule].Deed(table);

        // "Blitz 3" becomes "Blitz", the title under which all lines of that scenario are named.
        // Only the digits 1 to 6 are cut off, so a seventh line of a scenario would need its digit
        // here.
        string title = rule.TrimEnd(' ', '1', '2', '3', '4', '5', '6');
        // A rule with a title of its own needs that title and some text. A numbered one needs the
        // text of just its line, since its title is the same for the whole scenario. A message
        // with the title will do as well, whatever its line.
        Assert.True(
            named.Exists(name => name.Title == title && name.Text.Length > 0 && (title == rule || name.Text == FindLine(table, rule[^1] - '0')))
            || table.Messages.Any(message => message.Contains(title, StringComparison.Ordinal)),
            $"Nobody names {rule}, only {string.Join(", ", named.Distinct().Select(name => $"{name.Title} ({name.Text})"))}.");

        bool Listen(GameAction action)
        {
            // Returning false after this turns the action down as a trigger. The condition is used
            // just to look on, and GoOn isn't run.
            named.AddRange(table.Rules.FindRulesBehind(action));
            return false;
        }
    }

    /// <summary>A new rule without a row would act in silence.</summary>
    [Fact]
    public void EveryRuleHasItsRow()
    {
        // An identifier without a definition of the right kind is dropped here by OfType.
        var adversaries = Constants.AvailableAdversaryIdentifiers.Select(DefinitionCache.FindDefinitionByIdentifier<AdversaryDefinition>).OfType<AdversaryDefinition>();
        var scenarios = Constants.AvailableScenarioIdentifiers.Select(DefinitionCache.FindDefinitionByIdentifier<ScenarioDefinition>).OfType<ScenarioDefinition>();
        var spirits = Constants.AvailableSpiritIdentifiers.Select(DefinitionCache.FindDefinitionByIdentifier<SpiritDefinition>).OfType<SpiritDefinition>();
        // An adversary gives the title of its escalation and one for each level. Scenario lines
        // have no titles, so they are numbered from 1, as in the keys of Rows: the first line of
        // Blitz is "Blitz 1".
        List<string> all =
        [
            .. adversaries.SelectMany(adversary => adversary.AdversaryLevelDefinitions.Select(level => level.GameEffectTitle).Prepend(adversary.StageIIEscalationTitle)),
            .. scenarios.SelectMany(scenario => scenario.RulesChangesBody.Select((_, i) => $"{scenario.Title} {i + 1}")),
            .. spirits.SelectMany(spirit => spirit.SpecialRuleDefinitions).Select(rule => rule.Title),
            .. Constants.AvailableBlightCardIdentifiers.Concat(Constants.AvailableMireAndMothBlightCardIdentifiers).Where(ActsWithoutStandingLarge).Select(card => DefinitionCache.FindDefinitionByIdentifier<BlightCardDefinition>(card)!.Title),
        ];
        // The check goes one way: a rule without a row fails, a row without a rule gathered above
        // doesn't. Trade Suffers is such a row, because fear cards aren't gathered.
        Assert.Empty(all.Except(Rows.Keys).Except(Elsewhere.Keys));
    }

    /// <summary>
    /// Picks the blight cards that flip when their blight is gone but have neither an immediate
    /// effect nor one for the blighted island. These properties belong to the controller, so a
    /// table is made for each card. Without a controller the pattern gives false.
    /// </summary>
    private static bool ActsWithoutStandingLarge(string blightCard) =>
        new TestTable(blightCard: blightCard).Rules.BlightCardController is
        { ShouldFlipWhenHasNoBlight: true, ImplementsImmediateEffect: false, ImplementsBlightedIslandEffect: false };

    /// <summary>
    /// The numbers start at 1 and the lines at 0. The bullet marks are taken out because the named
    /// text comes without them. The result is null when the table has no scenario; a number beyond
    /// the last line throws.
    /// </summary>
    private static string? FindLine(TestTable table, int number) =>
        table.Rules.ScenarioController?.RulesChangesBody?.ElementAt(number - 1).Replace("{bullet}", "").Replace("{endbullet}", "");

    /// <summary>
    /// The handler needs a routine, and this one ends without a step. The yield makes the method an
    /// iterator even though it yields nothing.
    /// </summary>
    private static Routine GoOn()
    {
        yield break;
    }

    /// <summary>
    /// The list holds the cards that the rows against a kingdom look up, two of them of stage III.
    /// With level null the escalation is the rule that acts.
    /// </summary>
    private static TestTable Against(string adversary, int? level) =>
        new(adversary: adversary, adversaryLevel: level, cards: "Jungle1 Jungle2 Sands1 JungleSands3 MountainWetland3 TradeSuffers");

    private static TestTable Under(string scenario) => new("A B", scenario: scenario, cards: "Jungle1 TradeSuffers");

    /// <summary>
    /// The second spirit is VitalStrengthOfTheEarth, unless that is the one asked for; then River
    /// takes its place, so no spirit plays twice.
    /// </summary>
    private static TestTable With(string spirit) => new("A B", $"{spirit} {(spirit == "VitalStrengthOfTheEarth" ? "RiverSurgesInSunlight" : "VitalStrengthOfTheEarth")}", cards: "TradeSuffers");

    private static TestTable WithAir()
    {
        var table = With("LightningsSwiftStrike");
        // Before the Thunder needs Air before RagingStorm can be used in the fast phase. The
        // element is set on the spirit's record, without playing a card for it.
        table.Spirit.Spirit.AdjustElement(ElementType.Air, 1);
        return table;
    }

    /// <summary>Growth on a blighted island, with presence that was destroyed.</summary>
    private static TestTable Withered()
    {
        var table = With("ASpreadOfRampantGreen").Put("A4:P");
        // The card is turned on the record itself, so the island counts as blighted without the
        // card's flipping being played out.
        table.Game.BlightCard.SetFlipped(true);
        table.Spirit.Spirit.AdjustEnergy(2);
        table.Spirit.Spirit.SetSpiritPhaseStatus(SpiritPhaseStatus.Grow);
        table.SetState(StateType.SpiritPhase);
        // Loading comes last, when energy, status and state are set, because Regrow begins with
        // what the table then offers.
        table.Load();
        return table;
    }

    /// <summary>
    /// Turning the card beforehand leaves the gain of energy in the row as the one thing that can
    /// name the rule.
    /// </summary>
    private static TestTable Blighted(string card)
    {
        var table = new TestTable(blightCard: card);
        table.Game.BlightCard.SetFlipped(true);
        return table;
    }

    /// <summary>The card was read long ago, perhaps before the game was saved.</summary>
    private static TestTable Frightened()
    {
        var table = With("VitalStrengthOfTheEarth");
        // Resolving the card belongs to the preparation, before anyone listens. The build in the
        // row must therefore find the name by itself after loading.
        table.Do(table.Rules.ResolveFearCard(null, FindFearCard(table)));
        table.Load();
        return table;
    }

    /// <summary>The card was the last of its stage.</summary>
    private static TestTable After(TestTable table, string card)
    {
        // The card goes to the build slot, and the loop below takes the others of its stage out of
        // the explore slot. After "Jungle2" no stage II card is left there, so the next one
        // explored is the first of stage III.
        var last = PutOnTop(table, table.Game.BuildSlot, card);

        // The list is copied first, because removing cards changes the slot that is being read.
        foreach (var other in table.Game.ExploreSlot.InvaderCards.Where(other => other.Stage == last.Stage).ToList())
            table.Game.ExploreSlot.RemoveCard(other);

        return table;
    }

    private static void Explore(TestTable table, string card)
    {
        // The card must lie on top before the state runs, since the state takes the card from its
        // slot.
        PutOnTop(table, table.Game.ExploreSlot, card);
        table.RunState(StateType.Explore);
    }

    private static void Build(TestTable table, string card)
    {
        PutOnTop(table, table.Game.BuildSlot, card);
        table.RunState(StateType.Build);
    }

    /// <summary>
    /// The land is fixed, so a row that uses this has to put its invaders in A4.
    /// </summary>
    private static void Ravage(TestTable table) => table.Do(table.Rules.RavageLand(null, table["A4"]));

    /// <summary>
    /// The amounts in the rows are just what would destroy the piece without its rule: 2 for a town
    /// and 3 for a city. With England's level 5 a town has 3 health, with Sweden's level 6 a city
    /// has 4, so both survive and the rule shows. A4 needs at least one invader, or First throws.
    /// </summary>
    private static void Hurt(TestTable table, int damage) =>
        table.Do(table.Rules.DealDamage(null, null, new() { [table["A4"].Invaders.First()] = damage }));

    /// <summary>
    /// At level 3 the advance would bring the stage II card Jungle2 into the extra slot, and that
    /// is what ends the immigration.
    /// </summary>
    private static void EndImmigration(TestTable table)
    {
        PutOnTop(table, FindExtraSlot(table), "Sands1");
        PutOnTop(table, table.Game.RavageSlot, "Jungle2");
        table.RunState(StateType.AdvanceInvaderCards);
    }

    /// <summary>
    /// At level 6 the explorer in A1 leads to two builds, and the second is the one that
    /// Independent Resolve stands for.
    /// </summary>
    private static void Immigrate(TestTable table)
    {
        PutOnTop(table.Put("A1:E"), FindExtraSlot(table), "Jungle1");
        table.RunState(StateType.HighImmigration);
    }

    private static void Prospect(TestTable table)
    {
        PutOnTop(table, table.Game.ExploreSlot, "Jungle1");
        // The additional setup is run by itself, because the table has already left the setup
        // behind. The card on top tells it the lands.
        table.Run(table.Rules.AdversaryController!.PerformAdditionalInvaderSetup());
    }

    private static void UseIn(TestTable table, StateType phase, string power)
    {
        // The state has to be set before the power is used, as the rules in these rows depend on
        // the phase.
        table.SetState(phase);
        table.Use(power, table["A4"]);
    }

    private static void MakeFast(TestTable table)
    {
        table.SetState(StateType.FastPower);
        // Making a slow power fast counts during the fast phase; in BlitzTests the same change in
        // the spirit phase returns no energy.
        table.Do(table.Rules.ModifyPowers(null, [table.FindPower("RitualsOfDestruction")], resetPower: false, powerSpeed: true));
    }

    private static void UseFromSite(TestTable table)
    {
        var power = table.FindPower("CleansingFloods");
        // A6 is passed twice, since this row needs the call that names the site as well. It holds
        // both the presence and the explorer.
        table.Do(table.Rules.UsePower(null, table.Spirit, power, table["A6"], TestTable.ReadElements(""), null, shouldSpendEnergy: true, table["A6"]));
    }

    /// <summary>
    /// Goes through the prompt as a player would: it is activated, told the land, and then carried
    /// out. The energy is added first because the prompt is told to spend it. The presence is in
    /// A4, but the target is A6.
    /// </summary>
    private static void ReachFar(TestTable table)
    {
        table.Spirit.Spirit.AdjustEnergy(1);
        var prompt = table.Rules.CreateUsePowerActivation(null, table.Play("CropsWitherAndFade"));
        table.Rules.Activate(null, [prompt]);
        prompt.GiveInfo(table["A6"], null, shouldSpendEnergy: true);
        table.Run(prompt.Proceed());
    }

    private static void Regrow(TestTable table)
    {
        // Growth takes two prompts. The one for moving presence is looked up after the first has
        // run, because it comes from the group chosen there. Single also checks that just one such
        // prompt is offered.
        var groups = table.Offered.OfType<SelectGrowthGroupActivation>().First();
        groups.GiveInfo(table.Spirit.AlwaysGrowthGroupController!);
        table.Run(groups.Proceed());
        var move = table.Offered.OfType<MovePresenceActivation>().Single();
        // The presence comes from those out of the game, not from the tracks: its return is what
        // Roots Remember is about.
        move.GiveInfo(table.Spirit.OutOfGame.AllPresenceControllers.First(), table["A4"]);
        table.Run(move.Proceed());
    }

    private static void Burn(TestTable table)
    {
        // The setup is completed first, so that the presence arrives during play.
        table.Do(table.Rules.CompleteSetup(null));
        Act(table, source => table.Rules.MovePresence(source, table.Spirit.PresenceOnTracks.Take(1).ToList(), table["A4"]));
    }

    /// <summary>
    /// The outer action hands its controller to the function, and the action made with it runs
    /// inside a spirit action. A rule that asks who caused something can then find the spirit
    /// behind it. The function may return null, for instance when there is nothing to move.
    /// </summary>
    private static void Act(TestTable table, Func<BaseController, GameAction?> act) =>
        table.Run(table.Rules.PerformRuleAction(null, source => table.Rules.DoAction(act(source)), RuleActionType.SpiritAction));

    /// <summary>
    /// Returns the card as well, because After needs its stage.
    /// </summary>
    private static InvaderCard PutOnTop(TestTable table, Location slot, string card)
    {
        var found = table.Rules.FindInvaderCardController(card)!.InvaderCard;
        slot.AddCard(found);
        return found;
    }

    /// <summary>
    /// Throws when there is no such slot, so it is for tables against England from level 3 on.
    /// </summary>
    private static Location FindExtraSlot(TestTable table) => table.Game.InvaderCardSlots.First(slot => slot.LocationType == LocationType.AdversaryInvaderSlot);

    /// <summary>
    /// The rows that need a fear card use tables from Under and With, which both list TradeSuffers
    /// among their cards.
    /// </summary>
    private static FearCardController FindFearCard(TestTable table) => (FearCardController)table.Rules.FindCardController("TradeSuffers")!;
}
