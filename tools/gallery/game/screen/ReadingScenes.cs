/*
 * Table of still-standing moments for the gallery, each a ReadingScene whose lambda runs once the
 * island has stood for a second and the game's own intents are stopped. The lambdas do not let the
 * rules perform anything: they put the model by hand into the state after an action, build that
 * action, and hand it to its view, which alone plays the animation. FindFearCard, Gain and Turn
 * prepare the model, while Will and Did choose which half of the view is played. The routine that
 * comes back is started by ReadingScene on the intent manager.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Gallery;

namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>Banners, large cards, messages and the end, one row each.</summary>
public sealed class ReadingScenes : ISceneTable
{
    /// <summary>
    /// Seconds after the event begins, so with the arrival second such a scene lasts 2.5 seconds.
    /// </summary>
    private const float Read = 1.5f;

    /// <summary>
    /// The three fear rows run the same event and differ only in length: 0.3 seconds stops early in
    /// it, 2 and 6 seconds let it go further.
    /// </summary>
    public IEnumerable<GalleryScene> Scenes =>
    [
        .. new[] { StateType.SpiritPhase, StateType.FastPower, StateType.Ravage, StateType.Build, StateType.Explore, StateType.SlowPower, StateType.TimePasses }.Select(Banner),
        new ReadingScene("read-immigration", Read, screen => Announce(screen, banner => banner.Show("High Immigration: The Invaders build in the Jungle...", "Invader Phase", "", false, "PhaseInvaderEngland"))),
        new ReadingScene("read-fear", 2, screen => Turn(screen, FindFearCard(screen), isResolved: true)),
        new ReadingScene("read-fear-turning", 0.3f, screen => Turn(screen, FindFearCard(screen), isResolved: true)),
        new ReadingScene("read-fear-open", 6, screen => Turn(screen, FindFearCard(screen), isResolved: true)),
        new ReadingScene("read-blight", 2, screen => Turn(screen, screen.GameController!.BlightCardController!, isResolved: false)),
        new ReadingScene("read-terror", 2, screen => Did(screen, new SetTerrorLevelCardAction(
            screen.GameController!, null, screen.GameController!.FearDeck.TerrorLevelCardControllers.Last()))),
        new ReadingScene("read-power", 2, screen => Did(screen, Gain(screen))),
        new ReadingScene("read-message", Read, screen => Did(screen, new MessageAction(
            screen.GameController!, FindFearCard(screen), "All {Blight} of this land has come back. The next 2 {Explorer} stay at sea.", default) { Spirits = [screen.GameController!.SpiritControllers[1]] })),
        new ReadingScene("read-masks", 1, screen => Did(screen, new AdjustFearGeneratedAction(screen.GameController!, null, 3, screen.GameController!.IslandController.LandControllers.ElementAt(6)))),
        new ReadingScene("read-victory", Read, screen => Will(screen, new GameOverAction(screen.GameController!, null, EndingResult.WinInvadersDestroyed))),
        new ReadingScene("read-defeat", Read, screen => Will(screen, new GameOverAction(screen.GameController!, null, EndingResult.LoseTooMuchBlight))),
        .. new[] { 3f, 5, 7, 10.5f }.SelectMany(static seconds => new[] { End(EndingResult.WinInvadersDestroyed, "freed", seconds), End(EndingResult.LoseTooMuchBlight, "lost", seconds) }),
    ];

    /// <summary>
    /// The name comes from the enum value in lower case, so SpiritPhase becomes "read-spiritphase";
    /// renaming a StateType member renames its row.
    /// </summary>
    private static ReadingScene Banner(StateType state) => new("read-" + state.ToString().ToLowerInvariant(), Read, screen =>
        Announce(screen, banner => banner.ShowForState(screen.GameController!.FindStateController(state)!)));

    /// <summary>
    /// The format rounds to two digits, with halves going up: 3 gives "end-freed-03" and 10.5 gives
    /// "end-freed-11". Two lengths that round alike would share a name.
    /// </summary>
    private static ReadingScene End(EndingResult ending, string name, float seconds) =>
        new($"end-{name}-{seconds:00}", seconds, screen => Did(screen, new GameOverAction(screen.GameController!, null, ending)));

    /// <summary>
    /// ReadingScene has cancelled the panel just before, so it is prepared anew before a banner is
    /// shown.
    /// </summary>
    private static Routine Announce(GameViewController screen, Func<StatePanel, Routine> show)
    {
        screen.StatePanel!.Prepare();
        return show(screen.StatePanel);
    }

    /// <summary>
    /// Changes the game as well as finding the card: the last fear card is added to the earned
    /// ones, and the HUD is configured again because no action has told it of the move.
    /// </summary>
    private static FearCardController FindFearCard(GameViewController screen)
    {
        var rules = screen.GameController!;
        var card = rules.FearDeck.FearCardControllers.Last();
        rules.FearEarned.Location.AddCard(card.Card);
        screen.HUDView!.Configure(rules);
        return card;
    }

    /// <summary>
    /// The top card is taken once and used for both the action and the hand, since the deck may
    /// have another top card after the move. The card is in the hand before the view hears of the
    /// action.
    /// </summary>
    private static MoveCardAction Gain(GameViewController screen)
    {
        var rules = screen.GameController!;
        var card = rules.MinorPowerDeck.TopCard!;
        var action = new MoveCardAction(rules, null, card, rules.SpiritControllers[0].Hand, default);
        rules.SpiritControllers[0].Hand.Location.AddCard(card.Card);
        return action;
    }

    /// <summary>
    /// With isResolved the flip gets a ResolveFearCardAction as its source, which needs a
    /// FearCardController; any other card would fail at the cast, so the blight card passes false.
    /// </summary>
    private static Routine Turn(GameViewController screen, CardController card, bool isResolved)
    {
        var source = isResolved ? new ResolveFearCardAction(screen.GameController!, null, (FearCardController)card) : null;
        // The view only shows the flip, so the card itself must be turned first.
        card.Card.SetFlipped(true);
        return Did(screen, new FlipCardAction(screen.GameController!, source, card));
    }

    /// <summary>
    /// Plays what the view shows before an action takes effect; the model is left as it is.
    /// </summary>
    private static Routine Will(GameViewController screen, GameAction action) => screen.GameActionViewFactory!.GetViewForAction(action)!.WillPerformAction(action);

    private static Routine Did(GameViewController screen, GameAction action) => screen.GameActionViewFactory!.GetViewForAction(action)!.DidPerformAction(action);
}
