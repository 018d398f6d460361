/*
 * Tries minor power cards one at a time on a small prepared board and compares the outcome as
 * text. Each row gives the pieces before, the answers to the prompts and the expected board. Put
 * sets up the pieces and Answer lines up the choices, both before TryOut uses the card and returns
 * what is left. Lands without pieces drop out of that text, and fear is named only when there is
 * some. Growth needs a table with a chosen spirit, and the serpents need a second one, so those
 * tests build their own.
 */
using Quillmarsh.Emberveil.Engine;

namespace Quillmarsh.Emberveil.Tests.Engine.Powers;

/// <summary>The minor power cards from Gold's Allure to Pact of the Joined Hunt, and from Twilight Fog to Voracious Growth.</summary>
public sealed class MinorPowersGToVTests
{
    /// <summary>
    /// xUnit makes a new instance of the class for each row, so pieces and answers left over from
    /// one card can't reach the next.
    /// </summary>
    private readonly TestTable _table = new();

    /// <summary>Land 2 of board A is a mountain, land 4 a jungle, 5 sands and 8 a wetland. Pieces move between land 4 and land 2.</summary>
    [Theory]
    [InlineData("GoldsAllure", "A2", "A4:2T 2E", "", "", "A2:Ts E, A4:T E")]
    [InlineData("GoldsAllure", "A2", "A4:2T", "", "", "A2:Ts, A4:T")]
    [InlineData("HereThereBeMonsters", "A4", "A4:2Z", "", "", "A2:Z, A4:Z, fear 2")]
    [InlineData("HereThereBeMonsters", "A4", "A4:E A", "", "-", "A4:E A, fear 3")]
    [InlineData("InfestedAquifers", "A8", "A8:T 2E D", "", "1 Damage", "A8:T' D")]
    [InlineData("InfestedAquifers", "A8", "A8:T 2E D", "", "1 {Fear}", "A8:T 2E 2D, fear 1")]
    [InlineData("InfestedAquifers", "A2", "", "", "", "A2:D, fear 1")]
    [InlineData("InfestedAquifers", "A4", "A4:E", "", "", "A4:E")]
    [InlineData("InflameTheFiresOfLife", "A4", "A4:E", "2F", "Add", "A4:E D")]
    [InlineData("InflameTheFiresOfLife", "A4", "A4:E", "2F", "1 {Fear}", "A4:Es, fear 1")]
    [InlineData("InflameTheFiresOfLife", "A4", "A4:E", "2F N", "", "A4:Es D, fear 1")]
    [InlineData("LandOfHauntsAndEmbers", "A4", "A4:3T 3E", "", "", "A2:2T, A4:T 3E B, fear 2")]
    [InlineData("LandOfHauntsAndEmbers", "A4", "A4:3T 3E B", "", "*, A5", "A2:3T E, A4:2E 2B, A5:B, fear 4")]
    [InlineData("LureOfTheUnknown", "A4", "A2:C T E", "", "", "A2:C E, A4:T")]
    [InlineData("PactOfTheJoinedHunt", "", "A2:2Z, A4:3E Z P", "", "", "A2:Z, A4:E 2Z P")]
    [InlineData("TwilightFogBringsMadness", "A4", "A4:E 3Z", "", "", "A2:Z, A4:Es 2Z'")]
    [InlineData("VeilTheNightsHunt", "A4", "A4:3T 2Z", "", "Each", "A4:T 2T' 2Z")]
    [InlineData("VeilTheNightsHunt", "A4", "A4:T E 3Z", "", "Each", "A4:T' 3Z")]
    [InlineData("VeilTheNightsHunt", "A4", "A4:E 4Z", "", "Push", "A2:3Z, A4:E Z")]
    [InlineData("VisionsOfFieryDoom", "A4", "A4:T E", "F", "", "A2:T, A4:E, fear 1")]
    [InlineData("VisionsOfFieryDoom", "A4", "A4:C E", "2F", "", "A2:E, A4:C, fear 2")]
    [InlineData("VoraciousGrowth", "A4", "A4:3E 2B", "", "2", "A4:E 2B")]
    [InlineData("VoraciousGrowth", "A4", "A4:3E 2B", "", "Remove", "A4:3E B")]
    [InlineData("VoraciousGrowth", "A4", "A4:Z", "", "", "A4:Z")]
    public void CardsDoWhatTheySay(string card, string land, string before, string elements, string choice, string after) =>
        Assert.Equal(after, _table.Put(before).Answer(choice).TryOut(card, land, elements));

    /// <summary>The spirit gives presence and gets it back from its tracks. With the elements it grows where the blight was.</summary>
    [Theory]
    [InlineData("A4:2P B, A5:P", "", "*, Remove", "A4:P, A5:P")]
    [InlineData("A4:2P B, A5:P", "", "*, Add, A5", "A4:B P, A5:2P")]
    [InlineData("A4:2P, A5:P B", "2P", "", "A4:P, A5:2P")]
    [InlineData("A4:2P, A5:P", "2P", "*, A5", "A4:P, A5:2P")]
    [InlineData("A4:P, A5:P B", "", "", "A4:2P, A5:B")]
    public void GrowthDemandsASacrifice(string before, string elements, string choices, string after) =>
        Assert.Equal(after, new TestTable(spirits: "RiverSurgesInSunlight").Put(before).Answer(choices).TryOut("GrowthThroughSacrifice", "", elements));

    /// <summary>They guard only sacred sites.</summary>
    [Theory]
    [InlineData("A4", "A4:Q A, A5:2Q", "")]
    [InlineData("A5", "A4:Q, A5:2Q A", "A5:4")]
    public void SerpentsGuardAnotherSpirit(string choice, string after, string defence)
    {
        // A5 holds two presence and is a sacred site, A4 holds one and isn't. Both rows gain the
        // A, but only A5 gets the defence of 4.
        var table = new TestTable("A B").Put("A4:Q, A5:2Q").Answer(choice);

        // The target is a spirit, so the land comes from the answer given above; it has to be
        // lined up before the use.
        table.Use("GuardianSerpents", table.OtherSpirit);

        // Comparing both as one tuple also proves that A4 gets no defence.
        Assert.Equal((after, defence), (table.Look(), table.Defence));
    }
}
