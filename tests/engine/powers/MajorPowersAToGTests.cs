using Quillmarsh.Emberveil.Engine;

namespace Quillmarsh.Emberveil.Tests.Engine.Powers;

/// <summary>The major power cards from Accelerated Rot to Flow Like Water.</summary>
public sealed class MajorPowersAToGTests
{
    private readonly TestTable _table = new();

    /// <summary>Around land 4 of board A lie the lands 2, 3, 5, 7 and 8. A dead town is worth 1 fear, a dead city 2.</summary>
    [Theory]
    [InlineData("AcceleratedRot", "A4", "A4:3C 2B", "", "A4:C C' 2B, fear 4")]
    [InlineData("AcceleratedRot", "A4", "A4:4C 2B", "all", "A4:C B, fear 8")]
    [InlineData("BloodwrackPlague", "A3", "A2:2E, A3:T D", "", "A2:2E, A3:T 3D, defend A2:3 A3:3 A4:3")]
    [InlineData("BloodwrackPlague", "A3", "A2:2E, A3:T D", "all", "A2:E, A3:3D, fear 3, defend A2:3 A3:3 A4:3")]
    [InlineData("CastDownIntoTheBrinyDeep", "A2", "A2:C 2E Z, A4:E", "", "A2:Z, A4:E, fear 8")]
    [InlineData("CastDownIntoTheBrinyDeep", "A2", "A2:C 2E Z, A4:E", "all", "fear 8")]
    [InlineData("DeathFallsGentlyFromOpenBlossoms", "A4", "A4:3T", "", "A4:T D, fear 2")]
    [InlineData("DeathFallsGentlyFromOpenBlossoms", "A4", "A2:E, A3:Z, A4:2T, A5:E, A7:E", "all", "A2:E D, A3:Z, A5:E D, A7:E, fear 5")]
    [InlineData("DissolveTheBondsOfKinship", "A4", "A4:2C T Z", "", "A2:E, A3:E, A4:C, A5:E, A7:E")]
    [InlineData("DissolveTheBondsOfKinship", "A4", "A4:2C T Z", "all", "A2:E, fear 2")]
    [InlineData("DissolveTheBondsOfKinship", "A4", "A4:2T 6E", "all", "A2:E, A3:E, A5:E, A7:E, A8:E, fear 1")]
    public void CardsDoWhatTheySay(string card, string land, string before, string elements, string after) =>
        Assert.Equal(after, _table.Put(before).TryOut(card, land, elements));

    /// <summary>The other spirit picks a land within range of the owner, and only two of its presence return.</summary>
    [Theory]
    [InlineData("", "A4:C'' 2Q, A7:P")]
    [InlineData("3F 2E", "A4:2Q, A7:P")]
    public void FireRenews(string elements, string after)
    {
        var table = new TestTable("A B").Put("A4:C 2T, A7:P, B1:3Q");
        table.Do(table.Rules.DestroyPieces(null, table["B1"].PieceControllersInPlay.ToList()));

        table.Answer("A4").Use("BlazingRenewal", table.OtherSpirit, elements);

        Assert.Equal((after, table.OtherSpirit), (table.Look(), table.Asked[0].DecisionMakers.Single()));
    }

    [Fact]
    public void NothingIsRenewedWithoutLosses()
    {
        _table.Put("A4:T 3P").Use("BlazingRenewal", _table.Spirit);

        Assert.Equal(("A4:T 3P", "Vital Strength of the Earth has no destroyed Presence."), (_table.Look(), _table.Messages.Last()));
    }

    /// <summary>Both elements may strengthen the same land. Without a second land within range, one has to do.</summary>
    [Theory]
    [InlineData("A4:2P", "", "A3", "A3:C C', A4:C C' 2P")]
    [InlineData("A4:2P", "4W", "A3, A4", "A3:C C', A4:C'' 2P")]
    [InlineData("A4:2P", "all", "A3, A4, A4", "A3:C C', A4:2P")]
    [InlineData("A4:2P", "all", "A3, A4, A3", "A3:C'', A4:C'' 2P")]
    [InlineData("", "all", "", "A3:3C")]
    public void FireAndFloodStrikeTwoLands(string presence, string elements, string choices, string after)
    {
        _table.Put("A3:3C, A4:3C").Put(presence).Answer(choices).Use("FireAndFlood", _table["A4"], elements);

        Assert.Equal(after, _table.Look());
    }

    /// <summary>Two of each kind; cities and blight only with the elements. Nothing moves without the presence.</summary>
    [Theory]
    [InlineData("", "", "A2:2T 2E 2Z P, A4:3C T E Z 3B")]
    [InlineData("3A 2W", "", "A2:2C 2T 2E 2Z 2B P, A4:C T E Z B")]
    [InlineData("", "*, A5, Explorer, -", "A4:3C 3T 2E 3Z 3B, A5:E P")]
    [InlineData("all", "*, -", "A4:3C 3T 3E 3Z 3B P")]
    public void PiecesFlowAlong(string elements, string choices, string after)
    {
        _table.Put("A4:3C 3T 3E 3Z 3B P").Answer(choices).Use("FlowLikeWaterReachLikeAir", _table.Spirit, elements);

        Assert.Equal((after, ""), (_table.Look(), string.Join(' ', _table.Messages)));
        Assert.Equal(3, _table.Rules.GetPowerRange(null, _table.Play("GnawingRootbiters").PowerController));
    }

    /// <summary>One card of four for the other spirit, one of the rest for the owner. Then they give each other cards.</summary>
    [Fact]
    public void PowerIsEntwined()
    {
        var table = new TestTable("A B").Put("B1:Q");
        var (owner, other) = (table.Spirit, table.OtherSpirit);
        var (gift, giftInReturn) = (owner.Hand.PowerCardControllers.First(), other.Hand.PowerCardControllers.First());

        table.Answer($"Minor, *, *, {gift.Identifier}, {giftInReturn.Identifier}").Use("EntwinedPower", other, "3M 2W");

        Assert.Equal((other.Hand, owner.Hand), (gift.OwnerLocationController, giftInReturn.OwnerLocationController));
        Assert.Equal((5, 5, 2), (owner.Hand.NumberOfCards, other.Hand.NumberOfCards, table.Rules.MinorPowerDiscard.NumberOfCards));
        Assert.Equal((3, 3), (owner.Energy, other.Energy));
        Assert.Equal(1, table["B1"].PresenceOfSpirit(owner, forPowerTargeting: true, inPlayOnly: true));
    }

    /// <summary>The spirit has taken the only one. The other deck has more, so nobody says that no power card is left.</summary>
    [Fact]
    public void NothingIsLeftOfASingleCard()
    {
        var table = new TestTable("A B");
        table.Game.OutOfGame.AddCards([.. table.Game.MinorPowerDeck.Cards.Skip(1)]);
        table.Answer("Minor, *").Use("EntwinedPower", table.OtherSpirit);
        Assert.Equal((4, 5), (table.Spirit.Hand.NumberOfCards, table.OtherSpirit.Hand.NumberOfCards));
        Assert.Empty(table.Messages);
    }

    /// <summary>The price of the new major power may be this very card.</summary>
    [Fact]
    public void PowerStaysEntwinedWhenItIsForgotten()
    {
        var table = new TestTable("A B");

        table.Answer("Major, *, *, *, EntwinedPower, -, -").Use("EntwinedPower", table.OtherSpirit, "all");

        Assert.Equal((3, 3), (table.Spirit.Energy, table.OtherSpirit.Energy));
    }
}
