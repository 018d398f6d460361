/*
 * Checks that growth options are carried out and paid once, also across a load, with missing cards
 * or when two options want the same presence. A test has MadeUpSpirit.CreateTable build a table
 * from the growth text, calls Load to start the rules, and then answers prompts by Grow or Use.
 * The outcome is read in two ways: from the spirit's energy, cards and presence, and from the
 * journal, which ReadJournal turns into text. The journal shows the order in which options were
 * finished, which can differ from the order in which they were written.
 */
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Tests.Engine.Spirits;

/// <summary>Each growth option happens once, whatever stands beside it, and so does its cost.</summary>
public sealed class GrowthTests
{
    /// <summary>The energy includes 1 that the track gives afterwards, the first presence of the track uncovers a fire, the second one 5 energy.</summary>
    [Theory]
    [InlineData("ReclaimCards, GainEnergy 2, GainEnergy 1", "", "", 1, "1", "energy 4, hand 3, plays 0, island 1", "1 1.0 1.1 1.2")]
    [InlineData("ReclaimCards 1, CardPlayThisTurn 2", "", "", 1, "1", "energy 1, hand 1, plays 2, island 1", "1 1.0 1.1")]
    [InlineData("AddPresence 1, GainEnergy 2 Fire, CardPlayThisTurn 1", "", "", 1, "1", "energy 3, hand 0, plays 1, island 2", "1 1.2 1.0 1.1")]
    [InlineData("GainPowerCard, GainPowerCard, GainEnergy 1", "", "", 1, "1", "energy 2, hand 2, plays 0, island 1", "1 1.0 1.1 1.2")]
    [InlineData("AddPresence 1, GainEnergy 3 | GainPowerCard | GainEnergy 9", "", "0, 1, 4", 2, "1 2", "energy 3, hand 1, plays 0, island 2", "1 1.0 1.1 2 2.0")]
    [InlineData("GainEnergy 5 | AddPresence 1", "AddPresence 1", "0, 2, 0", 1, "0 2", "energy 5, hand 0, plays 0, island 3", "0 0.0 2 2.0")]
    public void EachGroupIsDoneOnce(string growth, string always, string costs, int groups, string taken, string result, string entries)
    {
        // The fifth case pays 1 for its second group: 3 gained - 1 paid + 1 from the track = 3. In
        // the last case the option that is always there counts as group 0 and its cost stands
        // first, so group 2 is free and the 5 energy all come from the track.
        var table = MadeUpSpirit.CreateTable(growth, always, costs, groups);

        table.Load();
        table.Grow([.. taken.Split(' ').Select(int.Parse)]);

        var spirit = table.Spirit;
        // Both texts are compared as one pair, so a failure shows the journal beside the numbers.
        Assert.Equal(
            (result, entries),
            ($"energy {spirit.Energy}, hand {spirit.Hand.NumberOfCards}, plays {spirit.RemainingCardPlays}, island {spirit.PresenceOnIsland.Count()}", ReadJournal(table)));
    }

    /// <summary>
    /// The game is saved and loaded after the given number of prompts. What was done isn't asked again, nor paid again; cards that
    /// lie open come before everything else.
    /// </summary>
    [Theory]
    [InlineData("AddPresence 1, AddPresence 2, GainEnergy 1", 0, "MovePresence MovePresence", "energy 9, hand 0, island 8", "1 1 1.0 1.1 1.2")]
    [InlineData("AddPresence 1, AddPresence 2, GainEnergy 1", 1, "MovePresence", "energy 9, hand 0, island 8", "1 1.0 1 1.1 1.2")]
    [InlineData("GainPowerCard, AddPresence 1, GainPowerCard", 1, "SelectCard", "energy 4, hand 2, island 7", "1 1 1.0 1.2 1.1")]
    [InlineData("GainPowerCard, AddPresence 1, GainPowerCard", 2, "MovePresence SelectLocation", "energy 4, hand 2, island 7", "1 1.0 1 1.1 1.2")]
    [InlineData("GatherPresenceEachOcean", 0, "SelectLocation SelectLocation", "energy 4, hand 0, island 6", "1 1 1.0")]
    [InlineData("GatherPresenceEachOcean", 1, "SelectLocation", "energy 4, hand 0, island 6", "1 1 1.0")]
    [InlineData("PushPresenceEachOcean", 0, "PushPieces PushPieces", "energy 4, hand 0, island 6", "1 1 1.0")]
    [InlineData("PushPresenceEachOcean", 1, "PushPieces", "energy 4, hand 0, island 6", "1 1 1.0")]
    public void ALoadedGameGoesOnWithTheGroup(string growth, int usesBefore, string offered, string result, string entries)
    {
        // Six presences are on the island at first, one in land 4 of each board and the four put
        // here. In the first case the energy is 4 - 1 for the group + 1 from the option + 5 from
        // the track = 9; a group paid twice would leave 8.
        var table = MadeUpSpirit.CreateTable(growth, costs: "1", boards: "A B").Put("A0:P, A1:P, B0:P, B1:P");
        table.Game.Spirits[0].AdjustEnergy(4);
        table.Load();

        // The first use takes the group.
        for (int i = 0; i < 1 + usesBefore; i++)
            table.Use(table.Offered.First());

        // The group is entered in the journal once more when the loaded game takes it up again,
        // hence the second "1" in the expected entries. Its place shows what was finished before:
        // in "1 1.0 1 1.1 1.2" that is option 0.
        table.Load();
        // GainPowerCard asks twice, first SelectLocation and then SelectCard. After one use only
        // the open cards are offered, after two the other options are back.
        Assert.Equal(offered, string.Join(' ', table.Offered.Select(prompt => prompt.GetType().Name.Replace("Activation", ""))));

        // No group is passed, because it was already taken before the load.
        table.Grow();
        var spirit = table.Spirit;
        Assert.Equal((result, entries), ($"energy {spirit.Energy}, hand {spirit.Hand.NumberOfCards}, island {spirit.PresenceOnIsland.Count()}", ReadJournal(table)));
    }

    /// <summary>While an ocean waits for its push, another step of the group may take the presence away.</summary>
    [Theory]
    [InlineData(1, "", "1 1.1 1.0")]
    [InlineData(2, "OceanA0", "1 1.1")]
    public void OnlyPresenceThatIsStillInTheOceanIsPushed(int presenceInOcean, string leftToPush, string entries)
    {
        // With one presence in the ocean the move empties it, and the push counts as finished
        // without being used: 1.0 follows 1.1. With two, one is left to push and 1.0 is still
        // missing.
        var table = MadeUpSpirit.CreateTable("PushPresenceEachOcean, AddPresence 1").Put($"A0:{presenceInOcean}P");
        table.Load();
        table.Use(table.Offered.Single());

        var move = table.Offered.OfType<MovePresenceActivation>().Single();
        // AddPresence is answered with the presence from the ocean instead of one from the track,
        // which takes it away from the waiting push.
        move.GiveInfo((PresenceController)table["A0"].AllPieceControllers.First(), table["A1"]);
        table.Run(move.Proceed());

        Assert.Equal(leftToPush, string.Join(' ', table.Offered.OfType<PushPiecesActivation>()
            .SelectMany(push => push.PieceChoices).Select(piece => piece.OwnerLocationController!.ShortTitle)));
        Assert.Equal(entries, ReadJournal(table));
    }

    /// <summary>
    /// Both options must be finished although neither can give a card; otherwise the spirit would
    /// stay in its growth.
    /// </summary>
    [Fact]
    public void GrowthGoesOnWhenNoPowerCardIsLeft()
    {
        var table = MadeUpSpirit.CreateTable("GainPowerCard, GainPowerCard");

        // The cards leave the game instead of going to a discard, from which a deck could be
        // filled again.
        foreach (var deck in new[] { table.Game.MajorPowerDeck, table.Game.MinorPowerDeck })
            table.Game.OutOfGame.AddCards(deck.Cards.ToList());

        table.Load();
        table.Grow(1);

        Assert.Equal("1 1.0 1.1", ReadJournal(table));
    }

    /// <summary>Taken groups and their finished options, like "1 1.0 1.1".</summary>
    private static string ReadJournal(TestTable table) => string.Join(' ', table.Rules.Journal.FindJournalEntries<UseGrowthOptionJournalEntry>()
        .Select(entry => entry.GrowthOptionIndex is { } option ? $"{entry.GrowthGroupNumber}.{option}" : $"{entry.GrowthGroupNumber}"));
}
