using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.Tests.Engine.Spirits;

/// <summary>What touches the water drowns, and the ocean lives on it.</summary>
public sealed class OceansHungryGraspTests
{
    private readonly TestTable _table = new("A", "OceansHungryGrasp");

    /// <summary>Lands 1, 2 and 3 lie at the coast of board A, 5 and 6 beside 1. Alone, the spirit gains an energy for each health.</summary>
    [Theory]
    [InlineData("PoundShipsToSplinters", "A1", "", "2W", "fear 1")]
    [InlineData("PoundShipsToSplinters", "A1", "", "2W 2M", "fear 1")]
    [InlineData("PoundShipsToSplinters", "A1", "", "3W 1M", "fear 2")]
    [InlineData("PoundShipsToSplinters", "A1", "", "4W 2M", "fear 4")]
    [InlineData("GraspingTide", "A1", "", "", "fear 2, defend A1:4")]
    [InlineData("OceanBreaksTheShore", "A1", "A1:C 2T", "1W 1E", "A1:C 2T")]
    [InlineData("OceanBreaksTheShore", "A1", "A1:C 2T", "2W 1E", "A1:C T, fear 1, energy 2")]
    [InlineData("OceanBreaksTheShore", "A1", "A1:C E", "3W 2E", "A1:E, fear 2, energy 3")]
    [InlineData("OceanBreaksTheShore", "A1", "A1:C'' 2T", "4W 3E", "A1:T, fear 3, energy 5")]
    [InlineData("SwallowTheLandDwellers", "A1", "A1:C 2T 2E 2Z", "", "A1:C T E Z, fear 1, energy 3")]
    [InlineData("SwallowTheLandDwellers", "A1", "A1:2T", "", "A1:T, fear 1, energy 2")]
    [InlineData("CallOfTheDeeps", "A1", "A2:3E", "", "A1:E, A2:2E")]
    [InlineData("CallOfTheDeeps", "A0", "A0:P, A2:3E", "", "A0:P, A2:E, energy 2")]
    public void PowersDoWhatTheySay(string power, string land, string before, string elements, string after) =>
        Assert.Equal(after, _table.Put(before).TryOut(power, land, elements));

    /// <summary>Pieces of land 1 that are pushed into the ocean one after the other, number of spirits, and what is gained of it altogether.</summary>
    [Theory]
    [InlineData(1, "C", 3, 0)]
    [InlineData(1, "T'", 2, 0)]
    [InlineData(1, "Z", 0, 0)]
    [InlineData(2, "E", 0, 1)]
    [InlineData(2, "E E", 1, 0)]
    [InlineData(2, "E C", 2, 0)]
    [InlineData(3, "T E", 1, 0)]
    [InlineData(3, "C C T", 2, 2)]
    public void DrownedHealthBecomesEnergy(int spirits, string pieces, int energy, int rest)
    {
        string boards = "A B C"[..((2 * spirits) - 1)];
        var table = new TestTable(boards, "OceansHungryGrasp RiverSurgesInSunlight VitalStrengthOfTheEarth").Put("A2:P");

        foreach (string piece in pieces.Split(' '))
        {
            table["A1"].Put(piece);
            table.Do(table.Rules.MovePieces(null, table["A1"].AllPieceControllers.ToList(), table["A0"], isPush: true));
            table.Load();
        }

        Assert.Equal(("A2:P", energy, rest), (table.Look(), table.Spirit.Energy, table.Spirit.GetPropertyInt("DrownedInvaderHealth")));
    }

    /// <summary>A single piece drowns as well. What the ocean moves itself is washed ashore.</summary>
    [Theory]
    [InlineData(false, "")]
    [InlineData(true, "A1:T")]
    public void OnePieceDrowns(bool isMovedByOcean, string after)
    {
        var town = _table["A1"].Has(IslandPieceType.Town);

        _table.Run(_table.Rules.DoAction(_table.Rules.MovePiece(isMovedByOcean ? _table.Spirit : null, town, _table["A0"])));

        Assert.Equal(after, _table.Look());
    }

    /// <summary>The nightmare only frightens the town and pushes it; the water is real.</summary>
    [Fact]
    public void FromADreamIntoTheWater()
    {
        var table = new TestTable("A B", "OceansHungryGrasp BringerOfDreamsAndNightmares").Put("A1:T Q, A2:P");

        table.Answer("A0").Use("PredatoryNightmares", table["A1"]);

        Assert.Equal(("A1:Q, A2:P", 3, 1), (table.Look(), table.FearMade, table.Spirit.Energy));
    }

    /// <summary>In the hands of the nightmare the card only lets them dream of the water. The town is pushed.</summary>
    [Fact]
    public void ADreamFeedsNobody()
    {
        var table = new TestTable("A B", "OceansHungryGrasp BringerOfDreamsAndNightmares").Put("A1:T Q, A3:P");
        var card = table.Play("SwallowTheLandDwellers", table.OtherSpirit);

        table.Answer("*, A2").Use(card.PowerController, table["A1"]);

        Assert.Equal(("A1:Q, A2:T, A3:P", 2, 0), (table.Look(), table.FearMade, table.Spirit.Energy));
    }

    /// <summary>Board B has an ocean as well, but no presence.</summary>
    [Fact]
    public void TheOceanIsALandWhereItIsPresent()
    {
        var table = new TestTable("A B", "OceansHungryGrasp VitalStrengthOfTheEarth").Put("A1:P, B1:Q");
        var power = table.FindPower("PoundShipsToSplinters");
        var others = table.FindPower("GiftOfStrength");
        var prompt = table.Rules.CreateMovePresenceActivation(null, table.Spirit, null, null, false, false, null, false, true);
        string[] Describe(LandController ocean) =>
        [
            .. new (string Name, bool Is)[]
            {
                ("wetland", ocean.IsWetland),
                ("power", table.Rules.IsLandInPlay(power, ocean)),
                ("another power", table.Rules.IsLandInPlay(others, ocean)),
                ("presence", table.Rules.IsLandInPlay(prompt, ocean)),
                ("invaders", table.Rules.IsLandInPlay(table.Rules.BuildLand(null, ocean), ocean)),
                ("anybody", table.Rules.IsLandInPlay(null, ocean)),
            }.Where(answer => answer.Is).Select(answer => answer.Name),
        ];

        Assert.Equal(["wetland", "power", "another power", "presence"], Describe(table["A0"]));
        Assert.Equal(["presence"], Describe(table["B0"]));

        table["B0"].Put("P");
        Assert.Equal(["wetland", "power", "another power", "presence"], Describe(table["B0"]));
        Assert.Equal(2, table.Spirit.PresenceOnIsland.Count());
    }

    [Fact]
    public void NobodyPushesItInland()
    {
        _table["A1"].Put("P");

        _table.Answer("*, A0").Use("FlowLikeWaterReachLikeAir", _table.Spirit);

        Assert.Equal("A0 A2", _table.Asked.OfType<PushPiecesActivation>().Single().PushDestinationChoices.Names());
        Assert.Equal("A0:P", _table.Look());
    }

    [Theory]
    [InlineData("A0", true)]
    [InlineData("A1", true)]
    [InlineData("A4", false)]
    public void ItNeverGoesInland(string land, bool isAllowed)
    {
        _table["A0"].Put("P");
        var power = _table.FindPower("PoundShipsToSplinters");

        Assert.Equal((isAllowed, true), (
            _table.Spirit.CanMovePresenceToLand(power, _table[land], ignoreLandTypeRestrictions: false),
            _table.Spirit.CanMovePresenceToLand(power, _table[land], ignoreLandTypeRestrictions: true)));
    }

    /// <summary>It grows out of the water and back: the groups gather, add to an ocean and push.</summary>
    [Theory]
    [InlineData(1, "A1:P", "", "A0:P")]
    [InlineData(2, "A1:P", "A0", "A0:P, A1:P")]
    [InlineData(3, "A0:2P", "A2, A3", "A0:P, A2:P, A3:P")]
    public void ItEbbsAndFlows(int group, string before, string answers, string after)
    {
        _table.Put(before).SetState(StateType.SpiritPhase);
        _table.Spirit.Spirit.SetSpiritPhaseStatus(SpiritPhaseStatus.Grow);
        _table.Load();

        _table.Answer(answers).Grow(group);

        Assert.Equal(after, _table.Look());
    }

    /// <summary>The player is asked for the second presence when play begins.</summary>
    [Fact]
    public void ItBeginsAtTheBeach()
    {
        _table.Answer("A3").Run(_table.Spirit.Setup());

        Assert.Equal("A0:P, A3:P", _table.Look());
        Assert.Equal(["A1", "A2", "A3"], ((SelectLocationActivation)_table.Asked.Single()).LocationChoices.Cast<LandController>().Select(land => land.Name()));
    }

    /// <summary>Earth pushes 2 Zezir into the ocean. For each, the player names the land that saves it.</summary>
    [Theory]
    [InlineData("A1, A0, -, -", "A0:P, A1:Q")]
    [InlineData("A1, A0, A2, -", "A0:P, A1:Q, A2:Z")]
    [InlineData("A1, A0, A2, A3", "A0:P, A1:Q, A2:Z, A3:Z")]
    [InlineData("A1, A5", "A0:P, A1:Q, A5:2Z")]
    [InlineData("-", "A0:P, A1:2Z Q")]
    public void TheTideSavesZezir(string answers, string after)
    {
        var table = new TestTable("A B", "OceansHungryGrasp VitalStrengthOfTheEarth").Put("A0:P, A1:2Z Q");

        table.Answer(answers).Use("TidalBoon", table.OtherSpirit);

        Assert.Equal((after, 2), (table.Look(), table.OtherSpirit.Energy));
    }
}
