/*
 * Opens the card library and goes through its pages by clicking buttons and letting frames pass.
 * The tests read the result from the CardBrowserViewController that OpenLibrary returns: the
 * sliders of the section buttons, the cards on a page and the panel for a full card. Pages are
 * filled over several frames, so a test waits by the number of expected cards before it counts
 * them.
 */
using Quillmarsh.Emberveil.Tests.Client.Services;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Tests.Client.Screens;

/// <summary>The card library.</summary>
public sealed class CardLibraryTests : ScreenTest
{
    [Fact]
    public void PagesGoRoundAndTheIndexFollows()
    {
        var library = OpenLibrary();
        // One number for each section button, giving the page within that section, with 0 for the
        // sections not shown. Previous wraps from the first page to the last section, the next
        // click returns to "1 0 0 0", and two more reach page 3 of the first section.
        Assert.Equal("1 0 0 0", Progress());
        Click("Previous");
        Assert.Equal("0 0 0 1", Progress());
        Click("Next");
        Click("Next");
        Click("Next");
        Assert.Equal("3 0 0 0", Progress());
        Assert.Equal(library.SpiritView.SpiritController!.Title, library.NavigationBar!.TitleLabel!.Text);

        // Nobody plays: nothing is destroyed.
        Assert.False(IsSeen("Destroyed"));
        // A click on a section goes to its first page and clears the slider of the one that was
        // left.
        Click("Other Cards");
        Assert.Equal("0 0 1 0", Progress());

        string Progress() => string.Join(' ', library.Buttons.Select(static button => button.Slider.Value));
    }

    /// <summary>One click opens a card at full size, and from there the player leafs through the whole page.</summary>
    [Fact]
    public void EachPageIsFilledOnceAndLeadsFromCardToCard()
    {
        using var log = new LogLines();
        var library = OpenLibrary();
        (string Section, LocationView View, int Count)[] pages =
        [
            ("Power Cards", library.PowerCardsView, GameConstants.AvailableMinorPowerCards.Count + GameConstants.AvailableMajorPowerCards.Count),
            ("Adversaries & Scenarios", library.AdversariesScenariosView, GameConstants.AvailableAdversaries.Count + GameConstants.AvailableScenarios.Count),
        ];

        // The second visit must find the same count, so coming back may not add the cards again.
        for (int visit = 0; visit < 2; visit++)
            foreach (var (section, view, count) in pages)
            {
                Click(section);
                // One frame for each card and two to spare.
                Frames(count + 2);
                Assert.Equal(count, view.CardParent!.Children.Count);
            }

        var first = library.AdversariesScenariosView.CardParent!.Children[0].Get<CardView>()!;
        Player.Click(first);
        Frames();
        Assert.Equal(first.Card, library.FullCardPanel.FullCardView!.Card);
        // The first card has others after it on this page, so the way forward must be open.
        Assert.True(library.FullCardPanel.NextButton!.Node.IsActiveInScene);
        Assert.Empty(log.Warnings.Concat(log.Errors));
    }

    [Fact]
    public void CardsOfAPageThatWasLeftEarlyAreSeenLater()
    {
        using var log = new LogLines();
        var library = OpenLibrary();

        // Power Cards is left after ten frames and opened again, so its filling is interrupted and
        // has to be taken up once more.
        foreach (string section in new[] { "Power Cards", "Other Cards", "Power Cards" })
        {
            Click(section);
            Frames(10);
        }

        Frames(GameConstants.AvailableMinorPowerCards.Count + GameConstants.AvailableMajorPowerCards.Count);
        // Leaves time for cards to finish fading in. One stuck halfway would show an Alpha below
        // 1.
        Player.Wait(1);
        Assert.All(library.PowerCardsView.CardParent!.Children, static card => Assert.Equal(1, card.Get<CanvasGroup>()!.Alpha));
        Assert.Empty(log.Warnings);
    }

    private CardBrowserViewController OpenLibrary()
    {
        Open(AppScreens.CardBrowser);
        return Player.Find<CardBrowserViewController>();
    }
}
