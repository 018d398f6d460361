/*
 * Builds card views over one played game and checks their prompts, tooltips, pictures and texts.
 * Most tests of prompts go the same way: Show creates a small card in the middle of the screen,
 * Ask makes an evaluated prompt, the view is activated with a callback, and clicks are counted
 * through it. Deactivating with the same prompt must end both the light and the answers. The tests
 * of texts measure label boxes with the helpers at the end.
 */
using System.Numerics;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Tests.Client.Services;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Emberveil.View.Gallery;
using Quillmarsh.Stage;
using static Quillmarsh.Emberveil.View.CardViewFactory;

namespace Quillmarsh.Emberveil.Tests.Client.GamePanels;

/// <summary>Cards as the player meets them: what they show, and what a click on them answers.</summary>
public sealed class CardViewTests : ViewTest
{
    /// <summary>
    /// All tests of the class share this game, so they only build views and prompts on it. A test
    /// that played on would change the hand and the decks for the others.
    /// </summary>
    private static readonly GameController Game = GalleryGame.Play(7, ["A", "B"], GalleryGame.TwoSpirits, turn: 1, StateType.SpiritPhase);

    private static readonly Vector2 Middle = new(960, 540);

    private static PowerCardController HandCard => Game.SpiritControllers.SelectMany(spirit => spirit.Hand.PowerCardControllers).First();

    /// <summary>
    /// The highlight is the place of the lit graphic. A null button means that it stays hidden,
    /// though a click on the card still answers.
    /// </summary>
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
        Assert.Equal(button, view.ActivationButton!.Node.IsActive ? view.ActivationButton.Label!.Text : null);
        Player.Click(Middle);
        Assert.Equal(1, answers);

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
        // Both views are clicked, but only the one that took the prompt over may answer.
        next.HandleClick();
        old.HandleClick();
        Assert.Equal(1, answers);
    }

    [Fact]
    public void TheButtonServesThePromptThatIsLeft()
    {
        var view = (PowerCardView)Show(HandCard);
        var (play, reclaim) = (new PlayPowerCardActivation(Game, null, Game.SpiritControllers[0], HandCard), Ask(SelectCardReason.ReclaimCard));
        // Ask evaluates its prompt itself; this one is made by hand and needs the call.
        play.EvaluateIsEnabled();
        List<string> answers = [];
        view.ActivateForSelectCard(reclaim, () => answers.Add("reclaim"));
        view.ActivateForPlayPowerCard(play, () => answers.Add("play"));
        Frame();
        // While both prompts are active, reclaiming has the light and the button, although playing
        // was activated later.
        Assert.Equal(("3", "Reclaim Card"), (Lit(view), view.ActivationButton!.Label!.Text));
        Player.Click(Middle);

        view.DeactivateForSelectCard(reclaim);
        Frame();
        Assert.Equal(("0", "Play Card"), (Lit(view), view.ActivationButton.Label.Text));
        Player.Click(Middle);
        Assert.Equal(["reclaim", "play"], answers);
    }

    /// <summary>
    /// One place is near the left edge and one far to the right, so the buttons and the tooltip
    /// have to find room on different sides.
    /// </summary>
    [Theory]
    [InlineData(-880, 400)]
    [InlineData(700, -400)]
    public void AnEffectIsChosenBesideTheTooltip(float x, float y)
    {
        var view = Show(HandCard);
        view.Node.Rect!.AnchoredPosition = new(x, y);
        Effect[] effects = [new(Game, "Push 1 {Town}", Game.DoNothing), new(Game, "Defend 2", Game.DoNothing)];
        var prompt = new SelectEffectActivation(Game, HandCard, null, effects, isOptional: false);
        List<Effect> answers = [];
        view.ActivateForSelectEffect(prompt, null, answers.Add);
        Frame();

        var button = Find<SelectEffectButton>(view.Node)[1];
        // The position is the button's middle, so half its width is kept from each edge of the
        // screen, which reaches from -960 to 960.
        Assert.InRange(button.Node.Position.X, -960 + button.Rect!.Size.X / 2 - 0.1f, 960 - button.Rect.Size.X / 2);
        Player.MoveTo(button);
        Wait(0.7f);
        Assert.True(view.Tooltip!.Node.IsActive);
        // Both boxes are moved to their places on the screen first, as local boxes of different
        // nodes can't be compared.
        Assert.False(Touch(Grow(view.Tooltip.Node.Rect!.Local, view.Tooltip.Node.Position), Grow(button.Rect.Local, button.Node.Position)));
        Player.Click(button);
        Assert.Equal([effects[1]], answers);

        view.DeactivateForSelectEffect(prompt);
        Wait(0.4f);
        Assert.Empty(Find<SelectEffectButton>(view.Node));
        Assert.False(view.Tooltip.Node.IsActive);
    }

    [Fact]
    public void TwoTapsOpenTheCardInsteadOfChoosingIt()
    {
        // The flag is static and would reach other tests, so it is put back even when an assertion
        // fails.
        Platform.IsMobilePlatform = true;

        try
        {
            var view = Show(HandCard);
            int answers = 0;
            view.ActivateForSelectCard(Ask(SelectCardReason.GainPower), () => answers++);
            view.Clicked();
            // A second tap after 0.3 seconds makes a pair. The long wait then shows that no answer
            // comes late.
            Wait(0.3f);
            view.Clicked();
            Wait(1);
            Assert.Equal(0, answers);

            view.Clicked();
            // After 0.45 seconds the first tap has already counted by itself, so these two give
            // two answers.
            Wait(0.45f);
            view.Clicked();
            Wait(0.45f);
            Assert.Equal(2, answers);
        }
        finally
        {
            Platform.IsMobilePlatform = false;
        }
    }

    [Fact]
    public void TheTooltipShowsTheWholeCardAndStaysOnTheScreen()
    {
        var view = Show(HandCard);
        view.Node.Rect!.AnchoredPosition = new(900, 480);
        Player.MoveTo(view);
        Wait(0.7f);
        // The search also finds the view itself, so it is left out; what remains is the large card
        // in the tooltip.
        var full = Assert.Single(Find<CardView>(view.Node), found => found != view);
        Span<Vector3> corners = stackalloc Vector3[4];
        view.Tooltip!.Node.Rect!.GetWorldCorners(corners);
        // Corner 0 is the lower left and corner 2 the upper right. One unit beyond the edges at
        // 960 and -540 is allowed for rounding.
        Assert.True(corners[2].X <= 961 && corners[0].Y >= -541, $"It hangs out of the screen: {corners[0]} to {corners[2]}.");

        Player.MoveTo(Add<Button>(Root, -900, -500));
        Assert.True(full.Node.IsDestroyed);
    }

    /// <summary>Each card earned may bring the next divider to the top, and with it a new terror level.</summary>
    [Fact]
    public void AFearCardInTheDeckShowsTheEffectThatItWillHave()
    {
        int level = Game.TerrorLevel;
        // Reversed, the list runs in the order in which cards are earned, so the entry after a
        // card is the one that comes to the top next.
        var deck = Game.FearDeck.CardControllers.Reverse().ToList();

        for (int i = 0; i < deck.Count; i++)
        {
            if (deck[i] is not FearCardController)
                continue;

            // The divider already counts for the card right before it: at level 1, a card followed
            // by the divider of level 2 is expected to show 2. Later cards keep that level until
            // the next divider.
            if (deck.ElementAtOrDefault(i + 1) is TerrorLevelCardController next)
                level = next.TerrorLevel;

            Assert.Equal(Math.Min(3, level), FearCardView.FindCurrentLevel(deck[i]));
        }
    }

    [Fact]
    public void EveryCardOfAGameHasAFaceForEachSize()
    {
        using var log = new LogLines();

        // Copies of a card share their identifier, so one of each is enough.
        foreach (var card in Game.CardControllers.DistinctBy(card => card.Identifier))
            foreach (var type in Enum.GetValues<CardViewType>())
                Assert.False(CreateCardView(card, type, Root)!.IsLoadingImages);

        Assert.Empty(log.Warnings);
    }

    /// <summary>Texts come from the data files: a longer one must not run out of its card or into the next text.</summary>
    [Fact]
    public void EveryTextHasItsPlaceOnTheCard()
    {
        // Faults are gathered over all cards and reported together, so one run shows every text
        // that needs care.
        var faults = new List<string>();
        CardController[] cards = [.. AllCards.Powers, .. AllCards.Fear, .. AllCards.Blight, .. AllCards.Invaders, .. AllCards.TerrorLevels, .. AllCards.Modifiers];

        foreach (var card in cards)
        {
            foreach (var type in (CardViewType[])[CardViewType.FullCardFront, CardViewType.FullCardBack])
            {
                var view = CreateCardView(card, type, Root)!;
                Frame();
                var texts = Find<Label>(view.Node).Where(label => label.IsLive && label.Text.Length > 0).Select(label => (label.Text, Box: FindPlace(label))).ToList();
                faults.AddRange(texts.Where(text => !Holds(Grow(view.Rect!.Local, view.Node.Position), text.Box)).Select(text => $"{card.Title}: \"{text.Text}\" leaves the card."));
                // Ordering a pair by its lower edges keeps a text from being compared with itself
                // and reports each overlap once.
                faults.AddRange(
                    from first in texts
                    from second in texts
                    where first != second && first.Box.Y < second.Box.Y && Touch(first.Box, second.Box)
                    select $"{card.Title}: \"{first.Text}\" and \"{second.Text}\" lie over each other.");
                view.Node.Destroy();
            }
        }

        Assert.True(faults.Count == 0, string.Join(Environment.NewLine, faults));
    }

    /// <summary>
    /// Moves the box without changing its size.
    /// </summary>
    private static Box Grow(Box box, Vector3 by) => new(box.X + by.X, box.Y + by.Y, box.Width, box.Height);

    private static bool Holds(Box outer, Box inner) => inner.X >= outer.X && inner.Y >= outer.Y && inner.Right <= outer.Right && inner.Top <= outer.Top;

    /// <summary>
    /// Boxes that only share an edge don't touch: one that ends at 10 and one that begins at 10 are
    /// apart.
    /// </summary>
    private static bool Touch(Box a, Box b) => a.X < b.Right && b.X < a.Right && a.Y < b.Top && b.Y < a.Top;

    /// <summary>Where the letters stand, in the interface's units. A line that may shrink gets as small as it may.</summary>
    private static Box FindPlace(Label label)
    {
        var (rect, text) = (label.Node.Rect!, label.PreferredSize);
        // The share of its size to which the text may shrink; 1 means that it can't.
        float smallest = label.MinimumSize > 0 ? label.MinimumSize / label.Size : 1;
        // A single line that is too wide shrinks until it fits or reaches its smallest size. In a
        // width of 100, a text of 150 that may shrink to 0.5 takes 100; at 0.75 it still takes
        // 112.5 and hangs out.
        float width = label.Wraps ? Math.Min(text.X, rect.Size.X) : text.X <= rect.Size.X ? text.X : Math.Max(rect.Size.X, text.X * smallest);
        // The leading adds empty space that isn't letters: at size 20 and leading 1.2 it is 4, so
        // the box starts 2 higher and is 4 lower in height.
        float space = (label.Leading - 1) * label.Size;
        var (local, place) = (rect.Local, label.Node.Position);
        return new(
            place.X + local.X + (local.Width - width) * label.Alignment.X,
            place.Y + local.Y + (local.Height - text.Y) * label.Alignment.Y + space / 2,
            width,
            text.Y - space);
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
    /// Reads places 0 to 4, so the view needs at least five graphics.
    /// </summary>
    private static string Lit(CardView view) => string.Join(' ', Enumerable.Range(0, 5).Where(i => view.HighlightGraphics[i]!.IsHighlighted));

    private CardView Show(CardController card)
    {
        var view = CreateCardView(card, CardViewType.SmallCardFront, Root)!;
        Frame();
        return view;
    }
}
