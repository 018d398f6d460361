/*
 * Opens the developers' test scenes for cards and for the board and checks that they fill with
 * content. Open registers a scene from TestScenes.All, loads it and runs one frame, after which
 * the tests find its controller and work its fields directly. Preferences outlive a scene, so
 * Dispose deletes them after each test.
 */
using Quillmarsh.Emberveil.Tests.Client.GamePanels;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Tests.Client.Developer;

/// <summary>Developers look at views without a game.</summary>
public sealed class TestScenesTests : ViewTest
{
    public override void Dispose()
    {
        base.Dispose();
        TypedPreferences.DeleteAll();
    }

    /// <summary>In the order of the list. Fear cards have a page of their own in the library.</summary>
    [Fact]
    public void EachKindOfCardFillsTheGrid()
    {
        Open("cards");
        var tester = Player.Find<CardGridTesterViewController>();
        Wait(1);
        string[] cards = [.. tester.Grid.Node.Children.Select(static cell => cell.Get<CardView>()?.Card?.Identifier ?? "")];
        // An empty cell stands before and after the hand of the first spirit, so the six cells
        // hold exactly four cards.
        Assert.Equal(["", .. LibraryCards.CreateSpirit(GameConstants.AvailableSpirits[0]).Hand.CardControllers.Select(static card => card.Identifier!), ""], cards.Take(6));
        tester.CardViewTypeDropdown.Value = (int)CardViewFactory.CardViewType.SmallCardFront;
        int[] cells = [.. tester.CardTypeDropdown.Options.Select((_, kind) =>
        {
            tester.CardTypeDropdown.Value = kind;
            Wait(0.2f);
            return tester.Grid.Node.Children.Count;
        })];

        // With small fronts the kinds 0 and 4 leave the grid empty, and the other six of the first
        // eight fill it.
        Assert.Equal([true, false, false, false, true, false, false, false], cells.Take(8).Select(static count => count == 0));
    }

    [Theory]
    [InlineData("Drought", true)]
    [InlineData("RiverSurgesInSunlight", true)]
    [InlineData("Nonsense", false)]
    public void ACardIsFoundByItsIdentifier(string identifier, bool isFound)
    {
        Open("card");
        var tester = Player.Find<CardTesterViewController>();
        tester.IdentifierField.Text = identifier;
        tester.Create();
        Frame();
        Assert.Equal(isFound ? 1 : 0, tester.FullCardViewParent.Children.Count);
        // An identifier is remembered when its card was found, and a wrong one must not be. As
        // preferences are cleared after each test, a match can't come from an earlier row.
        Assert.Equal(isFound, TypedPreferences.GetString("CardTesterIdentifier") == identifier);
    }

    [Fact]
    public void AllLandsAreFull()
    {
        Open("board");
        MapTest? map = null;
        // The map isn't there at once; the condition asks again until it is, and keeps what it
        // found.
        Player.Until(() => (map = AppScreens.Find<MapTest>("board")) != null, seconds: 30);
        Frame();
        // Spots without children don't count, and a land needs at least 13 that have some.
        Assert.All(
            map!.IslandBoardViews.SelectMany(static board => board.LandViews).Where(static land => !land.Land.IsOcean),
            static land => Assert.True(land.Node.Children.Count(static spot => spot.Children.Count > 0) > 12));
    }

    private void Open(string name)
    {
        ScreenPictures.Register();
        Scenes.Register(name, TestScenes.All[name]);
        Scenes.Load(name);
        Frame();
    }
}
