/*
 * Plays the powers and special rules of the first spirit on a TestTable and compares what is left
 * on the island with the short notation. A test puts pieces down, writes the player's answers into
 * the script, lets the rules act through Use, Do or Run, and reads the result with Look or TryOut.
 * Pieces, elements and answers must be there before the rules ask for them. After Load, which
 * rebuilds the rules, lands are fetched from the table again.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.Tests.Engine.Spirits;

/// <summary>The spirit that marches with the Zezir and falls with them.</summary>
public sealed class ThunderspeakerTests
{
    /// <summary>
    /// Thunderspeaker is named first, so its presence is written P and that of the other spirit Q.
    /// xUnit creates the class anew for each row, so nothing carries over.
    /// </summary>
    private readonly TestTable _table = new("A B", "Thunderspeaker RiverSurgesInSunlight");

    /// <summary>Land 4 of board A touches 2, 3, 5, 7 and 8.</summary>
    [Theory]
    [InlineData("VoiceOfThunder", "A4:E 5Z", "", "", "A2:4Z, A4:E Z")]
    [InlineData("VoiceOfThunder", "A4:E 5Z", "2", "", "A4:E 5Z, fear 2")]
    [InlineData("VoiceOfThunder", "A4:E", "", "", "A4:E, fear 2")]
    [InlineData("VoiceOfThunder", "A4:B", "", "", "A4:B")]
    [InlineData("GatherTheWarriors", "A2:5Z, A4:2Z", "*, A3", "3A 1S 1N", "A2:2Z, A3:Z, A4:4Z")]
    [InlineData("GatherTheWarriors", "A2:5Z, A4:2Z", "A3", "2S 1N", "A2:5Z, A3:2Z")]
    [InlineData("GatherTheWarriors", "A2:5Z, A4:2Z", "", "4A 3S", "A2:5Z, A4:2Z")]
    [InlineData("LeadTheFuriousAssault", "A4:2C 3T 5Z", "", "1S 1F", "A4:2C T 5Z, fear 2")]
    [InlineData("LeadTheFuriousAssault", "A4:2C 3T 5Z", "", "3S 2F", "A4:C T 5Z, fear 4")]
    [InlineData("LeadTheFuriousAssault", "A4:2C 3T 2Z", "", "3S 2F", "A4:2C 2T 2Z, fear 1")]
    [InlineData("LeadTheFuriousAssault", "A4:2C 3T 9Z", "", "4A 9F", "A4:2C 3T 9Z")]
    [InlineData("ManifestationOfPowerAndGlory", "A4:9E 2Z 2P Q", "", "", "A4:5E 2Z 2P Q, fear 1")]
    [InlineData("ManifestationOfPowerAndGlory", "A4:9E 2Z Q", "", "", "A4:9E 2Z Q, fear 1")]
    [InlineData("SuddenAmbush", "A2:2Z, A4:T 3E Z", "", "", "A2:Z, A4:T E 2Z")]
    [InlineData("SuddenAmbush", "A2:2Z, A4:T 3E", "-", "", "A2:2Z, A4:T 3E")]
    public void PowersDoWhatTheySay(string power, string before, string answers, string elements, string after) =>
        Assert.Equal(after, _table.Put(before).Answer(answers).TryOut(power, "A4", elements));

    /// <summary>Both Zezir would fall before they strike. Warned, they strike with everyone else.</summary>
    [Fact]
    public void WarnedZezirStrikeTogetherWithTheInvaders()
    {
        _table["A4"].Put("2C T 2Z");
        _table.Use("WordsOfWarning", _table["A4"]);
        Assert.Equal("A4:3", _table.Defence);
        // The rules are built anew over the same game between warning and ravage, so the warning
        // has to last in the game and not just in the old controllers.
        _table.Load();

        _table.Do(_table.Rules.RavageLand(null, _table["A4"]));

        // No Z is left, yet one city is gone and the town carries one damage: the Zezir struck
        // although they fell. B is blight.
        Assert.Equal("C T' B", _table["A4"].Look());
    }

    /// <summary>With four Air both innate powers are fast, and then no longer slow. Without the Air they wait for their phase.</summary>
    [Theory]
    [InlineData("GatherTheWarriors", 4, true)]
    [InlineData("GatherTheWarriors", 3, false)]
    [InlineData("LeadTheFuriousAssault", 4, true)]
    [InlineData("LeadTheFuriousAssault", 3, false)]
    public void AirMakesThemFast(string name, int air, bool isFast)
    {
        var power = _table.Put("A4:P 2Z 2T").FindPower(name);
        _table.SetState(StateType.FastPower);

        foreach (var (element, count) in TestTable.ReadElements($"{air}A 2S 1F 1N"))
            _table.Spirit.Spirit.AdjustElement(element, count);

        // The second value is true with three Air as well: the elements suffice for the power, and
        // the fourth Air decides just its speed.
        Assert.Equal((isFast, true), (power.Speed, power.DoesSpiritHavePowerElements()));
        Assert.False(power.IsPowerUsingRequiredElements(_table["A4"], TestTable.ReadElements("3A 2S 1F 1N"), null));

        if (isFast)
            _table.Use(power, _table["A4"], "4A 2S 1F 1N");

        // SetState changes the phase without running it. A power that was used fast does not turn
        // slow again here; with three Air, Speed is false both times.
        _table.SetState(StateType.SlowPower);
        Assert.Equal(isFast, power.Speed);
    }

    /// <summary>A fast use that leaves out what the power needs would do nothing, and the slow phase would come too late. There it is the player's business.</summary>
    [Theory]
    [InlineData("GatherTheWarriors", "4A 2S", StateType.FastPower, false)]
    [InlineData("GatherTheWarriors", "4A 1N", StateType.FastPower, true)]
    [InlineData("GatherTheWarriors", "4A 2S", StateType.SlowPower, true)]
    [InlineData("LeadTheFuriousAssault", "4A 1F", StateType.FastPower, false)]
    [InlineData("LeadTheFuriousAssault", "4A 1S 1F", StateType.FastPower, true)]
    [InlineData("LeadTheFuriousAssault", "4A 1F", StateType.SlowPower, true)]
    public void NoFastUseIsWasted(string name, string elements, StateType phase, bool isAllowed)
    {
        var power = _table.Put("A4:P 2Z 2T").FindPower(name);

        foreach (var (element, count) in TestTable.ReadElements("4A 2S 1F 1N"))
            _table.Spirit.Spirit.AdjustElement(element, count);

        // RunState also runs the phase, unlike SetState, so that the prompt for the power exists.
        // Single fails if it is missing or there twice.
        _table.RunState(phase);
        var prompt = _table.Rules.FindActivations<UsePowerActivation>().Single(prompt => prompt.PowerToUse == power);

        // Nothing is used, the choice is just tested. For GatherTheWarriors "4A 2S" lacks the
        // Animal and is refused while fast but accepted while slow; "4A 1N" passes while fast,
        // even without a Sun.
        Assert.Equal(isAllowed, prompt.CanPowerTargetBeChosen(_table["A4"], TestTable.ReadElements(elements)));
    }

    /// <summary>Lands that hold equally many are left to the player; a tie of two takes both.</summary>
    [Theory]
    [InlineData("A3:Z, A4:2Z, A6:Z, A8:2Z", "", "A4 A8")]
    [InlineData("A3:Z, A4:2Z, A6:Z, A8:Z", "A8", "A4 A8")]
    [InlineData("A3:Z, A4:2Z", "", "A4 A3")]
    [InlineData("A3:Z, A4:Z, A6:Z", "A6, A4", "A6 A4")]
    [InlineData("A3:Z", "A8", "A3 A8")]
    public void ItBeginsAmongTheZezir(string zezir, string answers, string homeAndOther)
    {
        _table.Put(zezir).Answer(answers);

        _table.Run(_table.Spirit.Setup());

        var lands = _table.Spirit.PresenceOnIsland.Select(presence => presence.OwnerLandController!);
        // True comes first in descending order, so the home land leads. Each presence gives one
        // name, so "A4 A8" also proves that there are two.
        Assert.Equal(homeAndOther, lands.OrderByDescending(land => land.Land.HomeOfSpirit == _table.Spirit.Spirit).Names());
    }

    /// <summary>Two towns kill one of the Zezir in land 4, or two when nobody defends. Land 6 is too far away.</summary>
    [Theory]
    [InlineData("A2:3P, A6:P", 0, "", "A2:P, A6:P")]
    [InlineData("A2:3P, A6:P", 2, "", "A2:2P, A6:P")]
    [InlineData("A2:3P, A6:P", 4, "", "A2:3P, A6:P")]
    [InlineData("A2:P, A6:P", 0, "", "A6:P")]
    [InlineData("A2:2P, A3:P Q, A5:P", 0, "A3, A5", "A2:2P, A3:Q")]
    [InlineData("A6:3P", 0, "", "A6:3P")]
    public void ItFallsWithTheZezir(string presence, int defence, string lands, string left)
    {
        _table.Put(presence + ", A4:2T 2Z");
        // Defence is given before Load and must outlast it. With three presence in land 2, a
        // defence of 0, 2 or 4 costs two, one or none of them.
        _table.Do(_table.Rules.DefendLand(null, _table["A4"], defence));
        _table.Load();
        var wanted = new Queue<string>(lands.Split(", "));
        // The script knows a piece by its identifier, but here the land in which it stands
        // matters, so this player picks by land name, in the order of the row.
        _table.Player = offered =>
        {
            var question = (SelectPieceActivation)offered[0];
            question.GiveInfo(question.Choices.First(piece => piece.OwnerLandController!.Name() == wanted.Peek()));
            _ = wanted.Dequeue();
            return question;
        };

        _table.Do(_table.Rules.RavageLand(null, _table["A4"]));

        // Look tells of the whole island, so land 4 is emptied to leave just the presence to
        // compare. The copy lets pieces leave the land during the walk.
        _table["A4"].Land.Pieces.ToList().ForEach(_table.Game.OutOfGame.AddPiece);
        Assert.Equal(left, _table.Look());
    }

    /// <summary>Also when its own power moves them; the player may let it stay.</summary>
    [Theory]
    [InlineData("A5, *", "A4:P, A5:2Z 2P")]
    [InlineData("A5, -", "A4:3P, A5:2Z")]
    public void ItMarchesWithTheZezir(string answers, string after)
    {
        _table.Put("A4:2Z 3P").Answer(answers);
        // The first answer pushes both Zezir to land 5, the second is for the presence: "*" sends
        // as many as allowed, two of the three, and "-" sends none.
        _table.Use("VoiceOfThunder", _table["A4"]);
        Assert.Equal(after, _table.Look());
    }
}
