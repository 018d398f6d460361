/*
 * Collects short films of the screen, each made of a scene, a length and, where wanted, a cut-out
 * and a number of columns. An EventScene starts from an action that the game reaches by itself, a
 * DeedScene from a call on the rules, and a QuestionScene from a question to the player that fits
 * its condition. The last kind answers through its Deed, mostly one of the routines below, which
 * move the hand over the screen step by step. Those routines rely on the condition in their row
 * for the pieces, cards or targets they take by index.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Emberveil.Gallery;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>The transitions that a player sees most often, or that have once gone wrong.</summary>
internal static class Films
{
    /// <summary>
    /// Identifiers, joined with blanks where several spirits play. Their order sets the index of
    /// each spirit: in "focus" Wildfire is 1 and Thunder is 2, which ChangePlaces counts on.
    /// </summary>
    private const string River = "RiverSurgesInSunlight", Wildfire = "HeartOfTheWildfire", Thunder = "Thunderspeaker";

    /// <summary>
    /// Position first, then size: Strip reaches from 780 to 780 + 300 = 1080, and Corner ends at
    /// 1200 + 720 = 1920. These fields must stay above All, because static initializers run from
    /// top to bottom and All would otherwise read them before they are set.
    /// </summary>
    private static readonly Box Strip = new(0, 780, 960, 300), Hints = new(480, 850, 920, 110), Island = new(440, 230, 1040, 700), Corner = new(1200, 620, 720, 360);

    /// <summary>
    /// A new scene at each read, so "push" and "map-push" don't share one and OnMap can't touch the
    /// other's. The condition leaves room for the two pieces that Push moves: three choices with a
    /// limit of two pass, two choices don't.
    /// </summary>
    private static TwoMapsScene Pushing => new QuestionScene<PushPiecesActivation>("", static push => push is { PieceChoices.Count: > 2, MaxNumberOfPiecesToPush: > 1 })
    {
        Boards = "D",
        Deed = static (screen, push, hand) => Push(screen, push, hand),
    };

    /// <summary>
    /// Built once, when the class is first used, so all readers get the same films. The event
    /// scenes have the single moment 0, which puts their page at the very start of the event.
    /// </summary>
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
            // The same cut-out as in "card-back" and "reclaimed"; "growth-chosen" takes the
            // equally large one beside it, from 960 on.
            Part = new(0, 0, 960, 241), Columns = 2,
        },
        new("growth-chosen", new QuestionScene<SelectGrowthGroupActivation>("") { Deed = static (screen, _, hand) => Grow(screen, hand) }, 2) { Part = new(960, 0, 960, 241), Columns = 3 },
        new("presence", new QuestionScene<MovePresenceActivation>("", static question => question.PresenceChoices.Any(static presence => !presence.IsOnIsland))
        {
            Spirits = Wildfire, Boards = "C", Turn = 1,
            Deed = static (screen, question, hand) => hand.Drag(Questions.FindOnTrack(screen, question)!, screen.FindLocationView(question.DestinationChoices.MaxBy(static land => land is LandController { IsSands: true })!)!),
        }, 2.5f) { Part = new(440, 150, 1200, 700) },

        new("placed-presence", new EventScene("", "A", 0) { Turn = 1, Event = static action => action is MovePresenceAction { IsSpiritHome: false } }, 1.6f) { Part = new(800, 0, 1100, 800) },

        new("card-back", new QuestionScene<UnplayPowerCardActivation>("")
        {
            Turn = 2, Deed = static (screen, question, hand) => hand.Click(screen.FindCardView(question.PowerCardToUnplay, allowInspectorView: false)!.ActivationButton!),
        }, 1) { Part = new(0, 0, 960, 241), Columns = 2 },
        new("reclaimed", new DeedScene("", static rules => rules.DoAction(rules.MoveCards(null, rules.SpiritControllers[0].Discard.CardControllers, rules.SpiritControllers[0].Hand)), 0), 0.5f) { Part = new(0, 0, 960, 241), Columns = 2 },
        new("focus", new QuestionScene<SelectGrowthGroupActivation>("") { Spirits = $"{River} {Wildfire} {Thunder}", Boards = "A B C", Deed = static (screen, _, hand) => ChangePlaces(screen, hand) }, 4) { Part = new(0, 0, 1920, 400), Columns = 2 },

        // The strip, the hints and the banners.
        new("explore-card", new EventScene("", "A", 0) { Turn = 1, Event = static action => action is FlipCardAction { CardBeingFlipped: InvaderCardController } }, 2.5f) { Part = Strip, Columns = 3 },
        new("hints", new EventScene("", "A", 0) { Turn = 1, ReadingPause = 1.5f, Event = static action => action is RevealCardsAction }, 14) { Part = Hints },
        new("banner", new EventScene("", "A", 0) { Turn = 1, ReadingPause = 1, Event = static action => action is ChangeStateAction { ToStateController.StateType: StateType.AdvanceInvaderCards } }, 2.4f) { Part = new(0, 0, 1920, 320), Columns = 2 },

        new("fear", new DeedScene("", static rules => rules.GenerateFear(rules.SpiritControllers[0], 10, null), 0), 6) { Part = new(480, 600, 1200, 480) },
        new("windows", new QuestionScene<PlayPowerCardActivation>("") { Turn = 2, Deed = static (screen, question, _) => OpenWindows(screen, question) }, 11),

        // The island.
        new("aimed", new QuestionScene<UsePowerActivation>("", static power => power.PowerTargetChoices.Count > 2 && power.PowerTargetChoices[0] is LandController)
        {
            Spirits = "VitalStrengthOfTheEarth", Boards = "B", Turn = 2,
            Deed = static (screen, power, hand) => Aim(screen, power, hand),
        }, 4),
        new("push", Pushing, 5) { Part = Island },
        new("gather", new QuestionScene<GatherPiecesActivation>("", static gather => gather is { PieceChoices.Count: > 2, MaxNumberOfPiecesToGather: > 1 })
        {
            // Gather clicks two pieces, hence the condition above for more than two choices and a
            // limit above one.
            Spirits = $"{Thunder} VovivarOdozivurirEveviruZodIvezoz", Boards = "B C",
            Deed = static (screen, gather, hand) => Gather(screen, gather, hand),
        }, 5),
        new("spreading", new EventScene("", "B D", 0) { Event = static action => action is AddBlightAction { IsFromCascade: true } }, 3),
        new("lost-board", new DeedScene("", static rules => rules.DoAction(rules.DestroyBoard(null, rules.IslandController.IslandBoardControllers[1])), 0), 26) { Columns = 8 },
        new("ravage", new EventScene("", "A", 0) { Turn = 1, ReadingPause = 1, Event = static action => action is RavageAction { LandBeingRavaged.HasZezir: true } }, 7),
        new("ravage-to-build", new EventScene("", "A B", 0) { Seed = 3, Turn = 2, ReadingPause = 1, Event = static action => action is RavageAction }, 5) { Part = new(0, 0, 1920, 700), Columns = 5 },
        new("ravage-three", new EventScene("", "A B D", 0) { Seed = 3, Turn = 2, ReadingPause = 1, Event = static action => action is RavageAction }, 6) { Part = Island },
        new("ravage-four", new EventScene("", "A B C D", 0) { Seed = 3, Turn = 2, ReadingPause = 1, Event = static action => action is RavageAction }, 6) { Part = Island },
        new("ravage-map", new EventScene("", "A B C", 0) { Seed = 3, Turn = 2, ReadingPause = 1, Style = BoardStyle.Classic2D, Event = static action => action is RavageAction }, 6) { Part = Island },
        new("build", new EventScene("", "A", 0) { Turn = 2, Event = static action => action is BuildAction }, 3) { Part = Island },
        new("explore", new EventScene("", "A", 0) { Turn = 2, Event = static action => action is ExploreAction }, 3) { Part = Island },
        new("escalation", RuleScenes.Show("", "Lured to the Settlements", "A", adversary: "TheKingdomOfSweden", moment: 0), 7) { Part = Corner, Columns = 5 },
        new("two-rules", RuleScenes.Show("", "Spreading Claims", "A B", adversary: "TheKingdomOfSweden", moment: 0), 12),
        new("victory", new EventScene("", "A B", 0) { ReadingPause = 1, Event = static action => action is GameOverAction }, 8),

        new("undo", new QuestionScene<SelectGrowthGroupActivation>("") { Turn = 2, Deed = static (screen, _, _) => TakeBack(screen) }, 0.9f) { Columns = 4, Part = Island },
        new("ending", new VictoryScene { IsFilmed = true }, 4),
        new("end-of-victory", new EndOfGameScene(EndingResult.WinTerrorVictory), 8) { Columns = 6 },
        new("end-of-defeat", new EndOfGameScene(EndingResult.LoseTooMuchBlight), 8) { Columns = 6 },

        // The flat map.
        new("map-presence", new EventScene("", "A", 0) { Turn = 1, Style = BoardStyle.Classic2D, Event = static action => action is MovePresenceAction { IsSpiritHome: false } }, 1.2f),
        new("map-explore", new EventScene("", "A", 0) { Turn = 2, Style = BoardStyle.Classic2D, Event = static action => action is ExploreAction }, 2) { Part = Island },
        new("map-victory", new EventScene("", "A B", 0) { Style = BoardStyle.Classic2D, ReadingPause = 1, Event = static action => action is GameOverAction }, 8) { Columns = 8 },

        new("map-push", Pushing.OnMap(), 5) { Part = Island },
        new("refused-land", new QuestionScene<PushPiecesActivation>("", static push => push.PieceChoices.Count > 0) { Boards = "D", Deed = static (screen, push, hand) => MissLand(screen, push, hand) }, 3.5f) { Part = Island },

        // Large cards.
        new("beginning", new BeginningScene("") { Scenario = "ZezirInsurrection", Adversary = "TheKingdomOfEngland", Level = 3, CardsRead = 2, IsFilmed = true }, 9),
        new("fear-card", new EventScene("", "A B", 0) { ReadingPause = 3, Event = static action => action is FlipCardAction { CardBeingFlipped: FearCardController } }, 7),
        new("chosen-fear", new QuestionScene<SelectCardActivation>("", static question => question.SelectCardReason == SelectCardReason.FlipCard)
        {
            Spirits = "BringerOfDreamsAndNightmares", Turn = 1,
            Deed = static (screen, question, hand) => hand.Click(screen.FindCardView(question.CardChoices[0], allowInspectorView: true)!),
        }, 7),
        new("blight-card", new EventScene("", "A B", 0) { ReadingPause = 3, Event = static action => action is FlipCardAction { CardBeingFlipped: BlightCardController } }, 9),

        // Around the game.
        new("library", LibraryScenes.Opening, 1.6f) { Columns = 4 },
    ];

    /// <summary>As if the last thing that happened had been the arrival of some pieces.</summary>
    private static Routine TakeBack(GameViewController screen)
    {
        // Writing and reading back gives a second game, so the removals below don't touch the one
        // that the screen is still showing.
        var game = (Game)SaveFormat.Read(SaveFormat.Write(screen.GameController!.Game));

        // Only the first board changes, and its lands 0 to 2 stay as they are. Each later land
        // loses up to two pieces: five become three, one becomes none. ToList takes the pieces out
        // of the collection before RemovePiece alters it.
        foreach (var land in game.Island.IslandBoards[0].Lands.Skip(3))
            foreach (var piece in land.Pieces.Take(2).ToList())
                land.RemovePiece(piece);

        // The island is seen unchanged for a moment, so that the film has a state to go back from.
        yield return Wait.Seconds(0.2f);
        // Shows the reduced copy as a game that goes on, where EventScene starts its own with
        // false. To the screen the missing pieces look like an arrival taken back.
        yield return screen.Start(screen.DisplayGame(game, continuingGame: true));
    }

    /// <summary>
    /// Points at the card before clicking, so that the film shows both the reaction to the pointer
    /// and the playing itself.
    /// </summary>
    private static Routine Play(GameViewController screen, PlayPowerCardActivation question, Hand hand)
    {
        var card = screen.FindCardView(question.PowerCardToPlay, allowInspectorView: false)!;
        yield return screen.Start(hand.PointAt(card));
        // Without this pause the click would follow the pointing at once.
        yield return Wait.Seconds(0.2f);
        // The click goes to the button on the card, not to the card that was pointed at.
        yield return screen.Start(hand.Click(card.ActivationButton!));
    }

    /// <summary>
    /// Chooses growth for the first spirit, by way of the tiles on its panel.
    /// </summary>
    private static Routine Grow(GameViewController screen, Hand hand)
    {
        var tiles = new List<GrowthGroupView>();
        // Fills the list with the tiles below the panel's node, whether they can be chosen or not.
        screen.FindSpiritView(screen.GameController!.SpiritControllers[0]).GrowthPanel!.Node.GetInChildren(tiles);
        // Takes the second of the tiles that can be clicked: if the first of three can't, this is
        // the third. With fewer than two the index throws.
        var tile = tiles.FindAll(static view => view.CanBeClicked)[1];
        yield return screen.Start(hand.PointAt(tile));
        yield return Wait.Seconds(0.5f);
        yield return screen.Start(hand.Click(tile));
    }

    /// <summary>The large panel goes to another spirit, to the next, and back to nobody.</summary>
    private static Routine ChangePlaces(GameViewController screen, Hand hand)
    {
        // The second click on spirit 2 uses the same toggle as the first and so takes the focus
        // away again. At least three spirits must play.
        foreach (int spirit in (int[])[1, 2, 2])
        {
            yield return screen.Start(hand.Click(screen.FindSpiritView(screen.GameController!.SpiritControllers[spirit]).FocusToggleButton!));
            // Three passes wait 3 seconds in all; the film's 4 leave the rest to the hand.
            yield return Wait.Seconds(1);
        }
    }

    /// <summary>All that the player can open, one after the other.</summary>
    private static Routine OpenWindows(GameViewController screen, PlayPowerCardActivation question)
    {
        // The methods are bound to their views here, before any window opens, so all these views
        // must exist already. The two inspectors of the strip close with the same toggle that
        // opened them, and three of the entries share the full card panel.
        var (strip, card) = (screen.HUDView!, screen.FindCardView(question.PowerCardToPlay, allowInspectorView: false)!);
        (Action Open, Action Close)[] windows =
        [
            (strip.ToggleFearInspector, strip.ToggleFearInspector),
            (strip.ToggleInvaderInspector, strip.ToggleInvaderInspector),
            (card.ShowFullCard!.Show, screen.FullCardPanel!.Close),
            (strip.ShowFullBlightCard!.Show, screen.FullCardPanel.Close),
            (screen.FocusSpiritView!.ShowFullSpirit!.Show, screen.FullCardPanel.Close),
            (screen.FocusSpiritView.DiscardView!.ShowInspectorPanel, screen.InspectorPanel!.Close),
            (screen.ShowMenu, screen.HideMenu),
        ];

        // Seven windows at 0.4 + 0.9 seconds make 9.1, which fits into the 11 of the film. Another
        // entry adds 1.3 and may need a longer film.
        foreach (var (open, close) in windows)
        {
            // Shows the last window closing before the next one opens.
            yield return Wait.Seconds(0.4f);
            open();
            yield return Wait.Seconds(0.9f);
            // Has to come before the next pass, because neighbouring entries use the same panel
            // and a toggle left open would be in the way.
            close();
        }
    }

    /// <summary>It is dropped on the water first, then on a land.</summary>
    private static Routine Aim(GameViewController screen, UsePowerActivation power, Hand hand)
    {
        // The view is looked up once and dragged twice, so the card has to outlast the failed
        // first drop.
        var card = screen.FindPowerView(power.PowerToUse, allowInspectorView: false)!;
        // The button of the hint panel serves only as a place to let go; it is no target of the
        // power.
        yield return screen.Start(hand.Drag(card, screen.HintPanel!.ShowHideButton));
        // Leaves time to see what becomes of the card after the miss, before it is picked up
        // again.
        yield return Wait.Seconds(1);
        // The second target, which exists because the condition asks for more than two. The cast
        // needs a land; the condition looks for one in the first choice.
        yield return screen.Start(hand.Drag(card, screen.FindLocationView((LandController)power.PowerTargetChoices[1])!));
    }

    /// <summary>
    /// Sends up to two pieces, one after the other, to the first destination on offer. Both the 3D
    /// film and the one on the flat map use it.
    /// </summary>
    private static Routine Push(GameViewController screen, PushPiecesActivation push, Hand hand)
    {
        foreach (var piece in push.PieceChoices.Take(2))
        {
            // A push takes two clicks in this order: the piece first, then the land it goes to.
            yield return screen.Start(hand.Click(screen.IslandView!.FindPieceView(piece)!));
            yield return Wait.Seconds(0.5f);
            // The destination is read again for each piece, so the second goes by the choices as
            // they are then.
            yield return screen.Start(hand.Click(screen.FindLocationView(push.PushDestinationChoices[0])!));
            // Lets the piece travel before the next is clicked. The pauses add up to 2 * 1.3 = 2.6
            // of the film's 5 seconds.
            yield return Wait.Seconds(0.8f);
        }
    }

    /// <summary>The land lies too far away.</summary>
    private static Routine MissLand(GameViewController screen, PushPiecesActivation push, Hand hand)
    {
        // A piece must be chosen first, so that the click on the land counts as an answer for it.
        // The condition in the row makes sure that there is one.
        yield return screen.Start(hand.Click(screen.IslandView!.FindPieceView(push.PieceChoices[0])!));
        yield return Wait.Seconds(0.5f);
        // The land is chosen for being absent from the destinations, not by measuring how far it
        // lies. If the last land is a destination, the one before it is tried, and so on; Last
        // throws if every land is one.
        yield return screen.Start(hand.Click(screen.FindLocationView(screen.GameController!.IslandController.LandControllers.Last(land => !push.PushDestinationChoices.Contains(land)))!));
    }

    /// <summary>
    /// Unlike Push, it clicks only the pieces and no land.
    /// </summary>
    private static Routine Gather(GameViewController screen, GatherPiecesActivation gather, Hand hand)
    {
        foreach (var piece in gather.PieceChoices.Take(2))
        {
            yield return screen.Start(hand.Click(screen.IslandView!.FindPieceView(piece)!));
            // Keeps the two arrivals apart, with 1.6 seconds of pauses in the film's 5.
            yield return Wait.Seconds(0.8f);
        }
    }
}
