using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Emberveil.Gallery;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>The transitions that a player sees most often, or that have once gone wrong.</summary>
internal static class Films
{
    private const string River = "RiverSurgesInSunlight", Wildfire = "HeartOfTheWildfire";

    private static readonly Box Strip = new(0, 780, 960, 300), Hints = new(480, 850, 920, 110), Island = new(440, 230, 1040, 700);

    public static IReadOnlyList<Film> All { get; } =
    [
        // The panels of the spirits.
        new("new-cards", new EventScene("", "A", 0) { Turn = 1, Event = static action => action is RevealCardsAction }, 2.6f),
        new("gained-card", new QuestionScene<SelectCardActivation>("", static question => question.CardChoices[0].OwnerLocationController?.LocationType == LocationType.Reveal)
        {
            Spirits = River, Turn = 1,
            Deed = static (screen, question, hand) => hand.Click(screen.FindCardView(question.CardChoices[1], allowInspectorView: false)!),
        }, 2),
        new("played-card", new QuestionScene<PlayPowerCardActivation>("") { Turn = 1, Deed = static (screen, question, hand) => Play(screen, question, hand) }, 1)
        {
            Part = new(0, 0, 960, 241), Columns = 2,
        },
        new("growth-chosen", new QuestionScene<SelectGrowthGroupActivation>("") { Deed = static (screen, _, hand) => Grow(screen, hand) }, 2) { Part = new(960, 0, 960, 241), Columns = 3 },
        new("presence", new QuestionScene<MovePresenceActivation>("", static question => question.PresenceChoices.Any(static presence => !presence.IsOnIsland))
        {
            Spirits = Wildfire, Boards = "C", Turn = 1,
            Deed = static (screen, question, hand) => hand.Drag(Questions.FindOnTrack(screen, question)!, screen.FindLocationView(question.DestinationChoices.MaxBy(static land => land is LandController { IsSands: true })!)!),
        }, 2.5f) { Part = new(440, 150, 1200, 700) },

        new("placed-presence", new EventScene("", "A", 0) { Turn = 1, Event = static action => action is MovePresenceAction { IsSpiritHome: false } }, 1.6f) { Part = new(800, 0, 1100, 800) },

        // The strip, the hints and the banners.
        new("explore-card", new EventScene("", "A", 0) { Turn = 1, Event = static action => action is FlipCardAction { CardBeingFlipped: InvaderCardController } }, 2.5f) { Part = Strip, Columns = 3 },
        new("hints", new EventScene("", "A", 0) { Turn = 1, ReadingPause = 1.5f, Event = static action => action is RevealCardsAction }, 14) { Part = Hints },
        new("banner", new EventScene("", "A", 0) { Turn = 1, ReadingPause = 1, Event = static action => action is ChangeStateAction { ToStateController.StateType: StateType.AdvanceInvaderCards } }, 2.4f) { Part = new(0, 0, 1920, 320), Columns = 2 },

        // The island.
        new("ravage", new EventScene("", "A", 0) { Turn = 1, ReadingPause = 1, Event = static action => action is RavageAction { LandBeingRavaged.HasZezir: true } }, 7),
        new("ravage-to-build", new EventScene("", "A B", 0) { Seed = 3, Turn = 2, ReadingPause = 1, Event = static action => action is RavageAction }, 5) { Part = new(0, 0, 1920, 700), Columns = 5 },
        new("build", new EventScene("", "A", 0) { Turn = 2, Event = static action => action is BuildAction }, 3) { Part = Island },
        new("explore", new EventScene("", "A", 0) { Turn = 2, Event = static action => action is ExploreAction }, 3) { Part = Island },
        new("victory", new EventScene("", "A B", 0) { ReadingPause = 1, Event = static action => action is GameOverAction }, 8),

        // The flat map.
        new("map-presence", new EventScene("", "A", 0) { Turn = 1, Style = BoardStyle.Classic2D, Event = static action => action is MovePresenceAction { IsSpiritHome: false } }, 1.2f),
        new("map-explore", new EventScene("", "A", 0) { Turn = 2, Style = BoardStyle.Classic2D, Event = static action => action is ExploreAction }, 2) { Part = Island },
        new("map-victory", new EventScene("", "A B", 0) { Style = BoardStyle.Classic2D, ReadingPause = 1, Event = static action => action is GameOverAction }, 8) { Columns = 8 },

        // Large cards.
        new("fear-card", new EventScene("", "A B", 0) { ReadingPause = 3, Event = static action => action is FlipCardAction { CardBeingFlipped: FearCardController } }, 7),
        new("blight-card", new EventScene("", "A B", 0) { ReadingPause = 3, Event = static action => action is FlipCardAction { CardBeingFlipped: BlightCardController } }, 9),
    ];

    private static Routine Play(GameViewController screen, PlayPowerCardActivation question, Hand hand)
    {
        var card = screen.FindCardView(question.PowerCardToPlay, allowInspectorView: false)!;
        yield return screen.Start(hand.PointAt(card));
        yield return Wait.Seconds(0.2f);
        yield return screen.Start(hand.Click(card.ActivationButton!));
    }

    private static Routine Grow(GameViewController screen, Hand hand)
    {
        var tiles = new List<GrowthGroupView>();
        screen.FindSpiritView(screen.GameController!.SpiritControllers[0]).GrowthPanel!.Node.GetInChildren(tiles);
        var tile = tiles.FindAll(static view => view.CanBeChosen)[1];
        yield return screen.Start(hand.PointAt(tile));
        yield return Wait.Seconds(0.5f);
        yield return screen.Start(hand.Click(tile));
    }
}
