/*
 * Shows hands and decks in location views and checks the order of cards, turning them over, and
 * choosing a place by click. Show adds the view, binds its button and configures it with a
 * location; ShowHand also gives it a row for cards and a label for their count. Prompts come from
 * Ask and answer through a callback, either at once or after the confirm button that
 * AddConfirmPanel prepares. The test of panning works in the world and calls the pointer methods
 * itself.
 */
using System.Numerics;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Emberveil.View.Gallery;
using Quillmarsh.Stage;
using static Quillmarsh.Emberveil.View.CardViewFactory;

namespace Quillmarsh.Emberveil.Tests.Client.GamePanels;

/// <summary>Hands, piles and slots: which cards they show and how they are chosen.</summary>
public sealed class LocationViewTests : ViewTest
{
    /// <summary>
    /// The test runner makes a new instance for each test, so every test has a game of its own.
    /// </summary>
    private readonly GameController _game = GalleryGame.Play(7, ["A"], ["RiverSurgesInSunlight"], turn: 0, StateType.SpiritPhase);

    private LocationController Hand => _game.SpiritControllers[0].Hand;

    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public void CardsStandInTheirOrderAndNewOnesBetweenThem(bool alphabetically, bool reverse)
    {
        var view = ShowHand(v => (v.OrderAlphabetically, v.ReverseOrder) = (alphabetically, reverse));
        // The view's own sorting gives the expected order, so the test is about the nodes standing
        // in that order, not about the sorting.
        var expected = view.SortCards(Hand.CardControllers).Select(card => card.Title).ToList();
        Assert.Equal(expected, Titles(view));
        Assert.Equal($"{expected.Count}", view.CardCountLabel!.Text);

        // The second card is taken out and made again: it has to return between its neighbours and
        // not to the end of the row.
        view.FindCardView(Hand.CardControllers.ElementAt(1))!.Node.Destroy();
        view.CreateCardView(Hand.CardControllers.ElementAt(1), CardViewType.SmallCardFront);
        Assert.Equal(expected, Titles(view));
    }

    [Fact]
    public void ACardTurnsOverIntoANewViewAtItsPlace()
    {
        var view = ShowHand(v => v.CardScale = 1.1f);
        var card = Hand.CardControllers.ElementAt(1);
        var old = view.FindCardView(card)!;
        var place = old.Node.Position;
        view.Start(view.FlipCardView(old, CardViewType.SmallCardBack, inPlace: true));
        // The flip runs as a routine, so time has to pass beyond its duration before the new view
        // can be judged.
        Wait(GameConstants.CardFlipDuration + 0.2f);

        var flipped = view.FindCardView(card)!;
        Assert.True(old.Node.IsDestroyed);
        Assert.IsType<CardBackView>(flipped);
        // The new view must take over the row's place, position and scale, and keep neither the
        // turn nor the canvas that the flip may have used.
        Assert.Equal(1, flipped.Node.SiblingIndex);
        Assert.Null(flipped.OverrideCanvas);
        AssertNear(place, flipped.Node.Position);
        AssertNear(new(1.1f), flipped.Node.LocalScale);
        AssertNear(Vector3.Zero, flipped.Node.LocalEuler);
    }

    [Fact]
    public void AClickAnswersWithThePlaceOrAsksForConfirmation()
    {
        var view = Show(_game.MinorPowerDeck);
        var prompt = Ask(_game.MinorPowerDeck);
        List<LocationController> answers = [];
        view.ActivateForSelectLocation(prompt, new(), answers.Add);
        Player.Click(new Vector2(960, 540));
        Assert.Equal([_game.MinorPowerDeck], answers);

        // With a panel, the first click only opens it, a second click on the place closes it
        // without an answer, and only the button answers.
        AddConfirmPanel(view);
        Player.Click(new Vector2(960, 540));
        var button = Player.Find<ActivationButton>();
        Assert.Equal("River,\nGain a <b>Minor</b> Power", button.Label!.Text);
        Player.Click(new Vector2(960, 540));
        Assert.False(view.ButtonPanel!.IsActive);
        Assert.Single(answers);

        Player.Click(new Vector2(960, 540));
        Player.Click(Player.Find<ActivationButton>());
        Assert.Equal(2, answers.Count);

        view.DeactivateForSelectLocation(prompt);
        Player.Click(new Vector2(960, 540));
        Assert.Equal(2, answers.Count);
    }

    /// <summary>
    /// The limit lies between the two cases: a press that moves 9 pixels is still a click, one that
    /// moves 11 isn't.
    /// </summary>
    [Theory]
    [InlineData(9, 1)]
    [InlineData(11, 0)]
    public void APressThatPansTheMapIsNoClick(float pixels, int expectedAnswers)
    {
        var world = Root.Scene!.Add("World");
        var camera = new Node("Camera", world) { LocalPosition = new(0, 0, 10) }.Add<Camera>();
        var view = new Node("Land", world).Add<LocationView>();
        view.Configure(_game.MinorPowerDeck);
        int answers = 0;
        view.ActivateForSelectLocation(Ask(_game.MinorPowerDeck), new(), _ => answers++);

        Player.MoveTo(Mark(0));
        view.OnWorldDown();
        Player.MoveTo(Mark(pixels));
        // The view needs a frame to see how far the pointer has gone before the press ends.
        Frame();
        view.OnWorldUp();
        view.OnWorldClick();
        Assert.Equal(expectedAnswers, answers);

        // Something small in the world, so many pixels beside the middle of the screen.
        Collider Mark(float offset) => new Node("Mark", world) { LocalPosition = camera.ToWorld(new(960 + offset, 540), 10) }
            .Add<Collider>(c => c.Mesh = Mesh.Build(b => b.Quad(new(-0.01f, -0.01f, 0), new(0.01f, -0.01f, 0), new(0.01f, 0.01f, 0), new(-0.01f, 0.01f, 0), Color.White)));
    }

    /// <summary>
    /// Reads the row's children in their order, so it tells where the cards stand.
    /// </summary>
    private static List<string?> Titles(LocationView view) => [.. view.CardParent!.Children.Select(child => child.Get<CardView>()!.Card!.Title)];

    private static void AddConfirmPanel(LocationView view)
    {
        view.ButtonPanel = view.ConfirmActivationButtonParent = Node.Ui("Buttons", view.Node);
        view.ButtonPanel.Rect!.AnchoredPosition = new(0, 200);
        // The panel starts hidden, since the first click is what has to open it.
        view.ButtonPanel.SetActive(false);
        view.ConfirmActivationButtonTemplate = new("Confirm", node =>
        {
            node.Add<Image>();
            var button = node.Add<ActivationButton>();
            button.Label = node.Cover("Text").Add<Label>();
            button.Button = node.Add<Button>(b => b.Bindings.Add((button, button.Clicked)));
            return button;
        });
    }

    private SelectLocationActivation Ask(LocationController location)
    {
        var prompt = new SelectLocationActivation(_game, null, [_game.SpiritControllers[0]], [location], SelectLocationReason.PowerDeckToDrawFrom, null, isOptional: false);
        prompt.EvaluateIsEnabled();
        return prompt;
    }

    private LocationView Show(LocationController location, Action<LocationView>? set = null)
    {
        var view = Add<LocationView>(Root, set: set);
        // The button passes its clicks on to the view; without the binding a click on the screen
        // would reach no prompt.
        view.LocationButton = view.Node.Add<Button>(b => b.Bindings.Add((view, view.Clicked)));
        view.Configure(location);
        Frame();
        return view;
    }

    /// <summary>
    /// The parent and the label are set before Show configures the view, and the caller's settings
    /// come last, so they can replace the ones made here.
    /// </summary>
    private LocationView ShowHand(Action<LocationView> set) => Show(Hand, view =>
    {
        view.CardParent = view.Node.Cover("Cards");
        view.CardParent.Add<RowLayout>();
        view.CardCountLabel = view.Node.Cover("Count").Add<Label>();
        (view.ShowAllCards, view.CardViewType) = (true, CardViewType.SmallCardFront);
        set(view);
    });
}
