using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Emberveil.View;

namespace Quillmarsh.Emberveil.Tests.Client.GameDebugging;

/// <summary>Positions that developers describe in a file.</summary>
public sealed class DebugGameTests
{
    [Fact]
    public void AGameBeginsAsItIsDescribed()
    {
        var settings = DebugSettings.Parse("""
            {
              "Boards": ["A", "B"], "LayoutKeys": ["A1"], "LayoutValues": ["B1"],
              "Spirits": ["RiverSurgesInSunlight", "VitalStrengthOfTheEarth"],
              "RandomSeed": 7, "AdversaryLevel": 0,
              "StackedInvaderCards": ["Coastal2", "Jungle1"], // beneath them everything as usual
              "StackedFearCards": ["Isolation", "WaryOfTheInterior"],
              "PowersInHand": ["EntwinedPower"],
              "InitialElements": ["Water", "Water", "Sun"], "InitialEnergy": 9, "InitialFear": 3, "InitialTerrorLevel": 2,
            }
            """);
        Assert.Null(settings.AdversaryLevel);
        Assert.Equal([("A1", "B1")], settings.Layout);

        var usual = DebugGame.Create(settings);
        var game = DebugGame.Create(settings);
        DebugGame.Arrange(game, settings);

        Assert.Equal(["Coastal2", "Jungle1"], game.ExploreSlot.Cards.Reverse().Take(2).Select(card => card.Identifier));
        Assert.Equal(usual.ExploreSlot.NumberOfCards, game.ExploreSlot.NumberOfCards);
        Assert.Equal(["Isolation", "WaryOfTheInterior"], game.FearDeck.Cards.Reverse().Take(2).Select(card => card.Identifier));

        // The dividers between the terror levels are where they were.
        Assert.Equal(usual.FearDeck.Cards.Select(card => card.GetType()), game.FearDeck.Cards.Select(card => card.GetType()));
        Assert.Contains(game.Spirits[0].Hand.Cards, card => card is PowerCard { Identifier: "EntwinedPower" } power && power.OwnerSpirit == game.Spirits[0]);
        Assert.All(game.Spirits, spirit => Assert.Equal((9, 2, 1), (spirit.Energy, spirit.Elements[ElementType.Water], spirit.Elements[ElementType.Sun])));
        Assert.Equal((3, 2), (game.FearGenerated, game.TerrorLevel));
    }

    [Theory]
    [InlineData("""{ "Bords": ["A"] }""", "Bords")]
    [InlineData("""{ "LayoutKeys": ["A1"] }""", "LayoutValues")]
    [InlineData("""{ "Spirits": ["River"] }""", "Spirits[0]")]
    [InlineData("{", "JSON")]
    public void MistakesAreNamed(string json, string named) => Assert.Contains(named, Assert.Throws<FormatException>(() => DebugSettings.Parse(json)).Message, StringComparison.Ordinal);
}
