/*
 * Puts real card views on the test stage and checks their highlights, clicks, tooltips and
 * pictures. Show creates a view for a card of one prepared game, Ask makes the prompt that a view
 * is activated with, and Lit tells which highlights are on. Time passes only through Frame and
 * Wait, so delays such as that of a double tap are exact. The game is static and shared by the
 * tests, which look at it but don't play on.
 */
using System.Numerics;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Emberveil.View.Gallery;
using Quillmarsh.Stage;
using static Quillmarsh.Emberveil.View.CardViewFactory;

namespace Quillmarsh.Emberveil.Tests.Client.Views;

/// <summary>Cards as the player meets them: what they show, and what a click on them answers.</summary>
public sealed class CardViewTests : ViewTest
{
    private static readonly GameController Game = GalleryGame.Play(7, ["A", "B"], GalleryGame.TwoSpirits, turn: 1, StateType.SpiritPhase);

    private static readonly Vector2 Middle = new(960, 540);

    /// <summary>
    /// Looked up anew at each call, but the same card each time as long as nobody changes the
    /// hands. Ask and Show rely on that: the prompt has to offer the very card that is shown.
    /// </summary>
    private static PowerCardController HandCard => Game.SpiritControllers.SelectMany(spirit => spirit.Hand.PowerCardControllers).First();

    [Theory]
    [InlineData(SelectCardReason.ForgetPower, "1", "Forget Card")]
    [InlineData(SelectCardReason.GiftPower, "2", "Gift Card")]
    [InlineData(SelectCardReason.ReclaimCard, "3", "Reclaim Card")]
    [InlineData(SelectCardReason.RepeatPower, "0", "Repeat Card")]
    [InlineData(SelectCardReason.GainPower, "0", null)]
    public void AChoiceLightsTheCardAndTakesOneClick(SelectCardReason reason, string highlight, string? button)
    {
        var view = Show(HandCard);
        var prompt = Ask(reason);
        int answers = 0;
        view.ActivateForSelectCard(prompt, () => answers++);
        Frame();

        Assert.Equal(highlight, Lit(view));
        // An inactive button counts as none, which is what the row with null expects.
        Assert.Equal(button, view.ActivationButton!.Node.IsActive ? view.ActivationButton.Label!.Text : null);
        Player.Click(Middle);
        Assert.Equal(1, answers);

        // From here on the view must ignore clicks: the highlight goes out, and the second click
        // leaves the count at 1.
        view.DeactivateForSelectCard(prompt);
        Frame();
        Assert.Equal("", Lit(view));
        Player.Click(Middle);
        Assert.Equal(1, answers);
    }

    [Fact]
    public void APromptMovesToTheViewThatTakesOver()
    {
        var (old, next) = (Show(HandCard), Show(HandCard));
        int answers = 0;
        old.ActivateForSelectCard(Ask(SelectCardReason.ForgetPower), () => answers++);
        old.TransferActivations(next);
        Assert.Equal(("", "1"), (Lit(old), Lit(next)));
        // Both views are clicked, yet one answer comes: the callback has moved along with the
        // prompt and wasn't copied.
        next.HandleClick();
        old.HandleClick();
        Assert.Equal(1, answers);
    }

    [Fact]
    public void TwoTapsOpenTheCardInsteadOfChoosingIt()
    {
        Platform.IsMobilePlatform = true;

        try
        {
            var view = Show(HandCard);
            int answers = 0;
            view.ActivateForSelectCard(Ask(SelectCardReason.GainPower), () => answers++);
            view.Clicked();
            // Taps 0.3 seconds apart belong together and choose nothing; those 0.45 seconds apart,
            // further down, are two single ones. The full second afterwards gives a late answer
            // time to show up, and it separates the two pairs.
            Wait(0.3f);
            view.Clicked();
            Wait(1);
            Assert.Equal(0, answers);

            view.Clicked();
            Wait(0.45f);
            view.Clicked();
            Wait(0.45f);
            Assert.Equal(2, answers);
        }
        finally
        {
            // The flag is static, so it has to be put back even if an assertion fails.
            Platform.IsMobilePlatform = false;
        }
    }

    [Fact]
    public void TheTooltipShowsTheWholeCardAndStaysOnTheScreen()
    {
        var view = Show(HandCard);
        // The origin is the middle of the screen, so this is close to the upper right corner,
        // where a large tooltip has no room.
        view.Node.Rect!.AnchoredPosition = new(900, 480);
        Player.MoveTo(view);
        Wait(0.7f);
        // The search includes the view itself, which is why it is left out; the one that remains
        // is the whole card in the tooltip.
        var full = Assert.Single(Find<CardView>(view.Node), found => found != view);
        Span<Vector3> corners = stackalloc Vector3[4];
        view.Tooltip!.Node.Rect!.GetWorldCorners(corners);
        // Corner 0 is the lower left and corner 2 the upper right. Half the screen is 960 by 540,
        // and one unit is allowed for rounding.
        Assert.True(corners[2].X <= 961 && corners[0].Y >= -541, $"It hangs out of the screen: {corners[0]} to {corners[2]}.");

        // The pointer leaves the card for something far away, and the tooltip must be destroyed,
        // not merely hidden.
        Player.MoveTo(Add<Button>(Root, -900, -500));
        Assert.True(full.Node.IsDestroyed);
    }

    /// <summary>Each card earned may bring the next divider to the top, and with it a new terror level.</summary>
    [Fact]
    public void AFearCardInTheDeckShowsTheEffectThatItWillHave()
    {
        int level = Game.TerrorLevel;
        // Reversed, the list starts with the card that is earned first.
        var deck = Game.FearDeck.CardControllers.Reverse().ToList();

        for (int i = 0; i < deck.Count; i++)
        {
            if (deck[i] is not FearCardController)
                continue;

            // Earning the card uncovers the divider right behind it, so that level already holds
            // for this card and for those that follow. From level 1, the order card, card, divider
            // 2, card gives 1, 2, 2.
            if (deck.ElementAtOrDefault(i + 1) is TerrorLevelCardController next)
                level = next.TerrorLevel;

            // Fear cards have three effects, so a higher terror level still shows the third.
            Assert.Equal(Math.Min(3, level), FearCardView.FindCurrentLevel(deck[i]));
        }
    }

    [Fact]
    public void EveryCardOfAGameHasAFaceForEachSize()
    {
        using var log = new LogLines();

        // Cards with the same identifier look the same, so one of each is enough. Images are
        // loaded synchronously on this stage, so none may still be on its way.
        foreach (var card in Game.CardControllers.DistinctBy(card => card.Identifier))
            foreach (var type in Enum.GetValues<CardViewType>())
                Assert.False(CreateCardView(card, type, Root)!.IsLoadingImages);

        Assert.Empty(log.Warnings);
    }

    private static List<T> Find<T>(Node node)
        where T : class
    {
        var found = new List<T>();
        node.GetInChildren(found);
        return found;
    }

    private static SelectCardActivation Ask(SelectCardReason reason)
    {
        var prompt = new SelectCardActivation(Game, null, null, [HandCard], reason, isOptional: false, amount: 1);
        prompt.EvaluateIsEnabled();
        return prompt;
    }

    /// <summary>
    /// The indices of the active highlights among the first five, such as "1"; an empty string
    /// means that none is lit.
    /// </summary>
    private static string Lit(CardView view) => string.Join(' ', Enumerable.Range(0, 5).Where(i => view.HighlightGraphics[i]!.Node.IsActive));

    private CardView Show(CardController card)
    {
        var view = CreateCardView(card, CardViewType.SmallCardFront, Root)!;
        Frame();
        return view;
    }
}
