using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Emberveil.Engine.Play;
using Quillmarsh.Emberveil.Tests.Client.GameScreens;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Tests.Play;

/// <summary>Whole games under each scenario and against each kingdom: the screen follows the rules that they change.</summary>
public sealed class ModifiersOnScreenTests : GameScreenTest
{
    /// <summary>They end where a strip that never had the fourth place has them.</summary>
    [Fact]
    public void InvaderCardsMoveTogetherWithoutAJump()
    {
        Show(PlayableContent.CreateGame(1, ["A"], ["Thunderspeaker"], "TheKingdomOfEngland", 3));
        var strip = Screen.HUDView!;
        var slots = new[] { strip.ExploreSlotView!, strip.BuildSlotView!, strip.RavageSlotView! };
        var places = FindPlaces();
        var removal = Screen.Start(strip.RemoveInvaderCardSlot(HUDView.FindHighImmigrationSlot(Rules)!));

        while (!removal.IsDone)
        {
            Frame();
            Assert.All(FindPlaces().Zip(places), static step => Assert.InRange(step.First - step.Second, -8, 8));
            places = FindPlaces();
        }

        // After an undo it is there again.
        Assert.Equal(80, strip.HighImmigrationSlotView!.Node.Get<LayoutItem>()!.Preferred.X);

        Show(PlayableContent.CreateGame(1, ["A"], ["Thunderspeaker"]));
        slots = [Screen.HUDView!.ExploreSlotView!, Screen.HUDView.BuildSlotView!, Screen.HUDView.RavageSlotView!];
        Assert.All(FindPlaces().Zip(places), static place => Assert.Equal(place.First, place.Second, 0.1));

        List<float> FindPlaces() => [.. slots.Select(static slot => slot.Node.LocalPosition.X)];
    }

    [Theory]
    [InlineData(3, "3")]
    [InlineData(null, "Base")]
    public void TheKingdomBearsItsLevel(int? level, string expected)
    {
        Show(PlayableContent.CreateGame(1, ["A"], ["Thunderspeaker"], "TheKingdomOfEngland", level));
        Assert.Equal(expected, Assert.Single(FindAll<Label>(Screen.HUDView!.AdversaryPanel!.Node), static label => label is { IsLive: true, Text: "3" or "Base" }).Text);
    }

    /// <summary>What isn't whole is hidden until they close.</summary>
    [Fact]
    public void NoPlateIsCutByTheButtonsOfAPowerDeck()
    {
        Show(PlayableContent.CreateGame(1, ["A"], [Earth], "TheKingdomOfEngland", 3, "GuardTheIslesHeart"));
        var strip = Screen.HUDView!;
        Node[] plates = [strip.AdversaryPanel!.Node, strip.ScenarioPanel!.Node];

        foreach (var deck in new[] { strip.MinorPowerDeckView!, strip.MajorPowerDeckView! })
        {
            Player.Click(deck);
            Wait(0.1f);
            Assert.Equal([true, false], plates.Select(IsSeen));
            Assert.False(AreOverEachOther(deck.ButtonPanel!, plates[0]));
            Player.Click(deck);
            Wait(0.1f);
            Assert.Equal([true, true], plates.Select(IsSeen));
        }

        static bool IsSeen(Node plate) => plate.Get<CanvasGroup>()!.Alpha == 1;
    }

    [Theory]
    [InlineData("Blitz", "TheKingdomOfEngland", 3)]
    [InlineData("ZezirInsurrection", "TheKingdomOfSweden", 5)]
    [InlineData("GuardTheIslesHeart", null, null)]
    [InlineData("RitualsOfTerror", "TheKingdomOfBrandenburgPrussia", 3)]
    [InlineData(null, "TheKingdomOfEngland", 6)]
    public void TheScreenTellsTheTruthUntilTheEnd(string? scenario, string? adversary, int? level)
    {
        const int seed = 3, questionsBetween = 9;
        var alone = new GameDriver(CreateGame(), rules => new GreedyPlayer(rules, seed));
        alone.PlayToEnd();
        int questions = 0;

        Show(CreateGame());
        LetPlay(rules => new GreedyPlayer(rules, seed), until: () =>
        {
            if (questions++ % questionsBetween == 0)
                Assert.Equal(DescribeAnew(), Describe(Screen.Panels!));

            return false;
        });

        Assert.Equal(GamePosition.Describe(alone.Rules), GamePosition.Describe(Rules));

        Game CreateGame() => PlayableContent.CreateGame(seed, ["A", "B"], ["Thunderspeaker", "VitalStrengthOfTheEarth"], adversary, level, scenario);
    }
}
