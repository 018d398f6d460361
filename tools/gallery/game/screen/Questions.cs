/*
 * Lists game situations as data: each entry names a scene, the type of question to stop at, a
 * condition on it, and the spirits, boards and turn of the game to search. QuestionScene finds
 * such a question, waits until the screen shows it, and then runs the entry's clicks, drag,
 * pointer or opening step, in that order. The entries are written for the island and are all
 * repeated for the map. The helpers at the end hold conditions that several entries share and the
 * steps that are too long for an entry.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Gallery;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>Every kind of question that the game asks, one row each: halfway through where the answer takes several clicks.</summary>
public sealed class Questions : ISceneTable
{
    /// <summary>
    /// Identifiers must not contain blanks: entries join them with one, and QuestionScene splits
    /// the text there again.
    /// </summary>
    private const string River = "RiverSurgesInSunlight", Earth = "VitalStrengthOfTheEarth", Lightning = "LightningsSwiftStrike", Shadows = "ShadowsFlickerLikeFlame",
        Thunder = "Thunderspeaker", Ocean = "OceansHungryGrasp", Green = "ASpreadOfRampantGreen", Dreams = "BringerOfDreamsAndNightmares",
        Wildfire = "HeartOfTheWildfire", Essence = "VovivarOdozivurirEveviruZodIvezoz";

    /// <summary>
    /// OnIsland makes new scenes each time it is read, so OnMap is called on a second set of
    /// instances and not on those in the first half.
    /// </summary>
    public IEnumerable<GalleryScene> Scenes => [.. OnIsland, .. OnIsland.Select(static scene => scene.OnMap())];

    /// <summary>
    /// An entry without a seed plays with 11, and one without a turn may stop as early as turn 0.
    /// Conditions are asked while the game is searched and again, repeatedly, while the screen
    /// waits, so they must only read. Changes to the game belong in Clicks, Drag, Pointed or Open,
    /// which run once the question is there. A changed seed, spirit, board or turn can lead to
    /// another question or to none, so look at the picture again after each change.
    /// </summary>
    private static IEnumerable<TwoMapsScene> OnIsland =>
    [
        new QuestionScene<SelectGrowthGroupActivation>("question-growth") { Spirits = Lightning, Boards = "B" },
        new QuestionScene<SelectGrowthGroupActivation>("question-growth-two") { Spirits = $"{Thunder} {Green}", Boards = "A C", Turn = 1 },
        new QuestionScene<SelectGrowthGroupActivation>("question-growth-four")
        {
            Spirits = $"{Thunder} {Green} {Ocean} {Earth}", Boards = "A B C D", Turn = 1,
            Open = static screen =>
            {
                // One text for each of the four spirits, so that the hints differ as they would
                // with four players at different steps.
                TellEachSpirit(screen, "Click a growth group to use it.", "Click a card in hand to play it.", "Click a power deck to gain cards from it.", "Click and drag {Presence} to a land to add it.");
                // Open gets the screen but no hand, so the deck is told of the click directly.
                screen.HUDView!.MinorPowerDeckView!.HandleClick();
            },
        },
        new QuestionScene<MovePresenceActivation>("question-presence", static question => question.PresenceChoices.Any(static presence => !presence.IsOnIsland))
        {
            Spirits = Wildfire, Boards = "C", Turn = 1,
            Drag = static (screen, question) => (FindOnTrack(screen, question), screen.FindLocationView(question.DestinationChoices[0])),
        },
        new QuestionScene<MovePresenceActivation>("question-presence-island", static question => question.DestinationChoices.Count > 3 && question.PresenceChoices.Any(static presence => presence.IsOnIsland))
        {
            Spirits = $"{River} {Ocean}", Boards = "A B", Turn = 1,
            Clicks = static (screen, question) => [screen.FindSpiritView(question.SpiritMovingPresence).PresencePanel!.RepositionButton],
            Drag = static (screen, question) => (
                screen.IslandView!.FindPieceView(question.PresenceChoices.Last(static presence => presence.IsOnIsland)), screen.FindLocationView(question.DestinationChoices[^1])),
        },
        new QuestionScene<PlayPowerCardActivation>("question-card-play")
        {
            Spirits = Shadows, Boards = "D", Turn = 1,
            Pointed = static (screen, question) => screen.FindCardView(question.PowerCardToPlay, allowInspectorView: false),
        },
        new QuestionScene<PlayPowerCardActivation>("question-card-many") { Spirits = River, Boards = "A", Turn = 1, Pointed = FillHand },
        new QuestionScene<PlayPowerCardActivation>("question-card-blitz", static play => !play.PowerCardToPlay.PowerController.Power.Speed)
        {
            Spirits = $"{Earth} {Lightning} {Shadows}", Boards = "A B C", Turn = 1, Scenario = "Blitz",
            Pointed = static (screen, question) =>
            {
                // Brings the energy to exactly 10, whatever it was: from 3 the change is 7, from
                // 12 it is -2.
                question.SpiritToPlayPowerCard.Spirit.AdjustEnergy(10 - question.SpiritToPlayPowerCard.Energy);
                // The line above changes the spirit and not its view, so the view is told here,
                // without an animation that the picture could catch halfway.
                screen.FindSpiritView(question.SpiritToPlayPowerCard).UpdateEnergy(null, null, animated: false);
                return screen.FindCardView(question.PowerCardToPlay, allowInspectorView: false);
            },
        },
        new QuestionScene<UsePowerActivation>("question-power-slow", static power => power.GameController!.IsCurrentState(StateType.FastPower) && FindSlowCard(power) != null)
        {
            Spirits = Earth, Boards = "A",
            Pointed = static (screen, power) => screen.FindCardView(FindSlowCard(power)!, allowInspectorView: false),
        },
        new QuestionScene<UnplayPowerCardActivation>("question-card-back")
        {
            Spirits = $"{River} {Lightning}", Boards = "A B", Turn = 2,
            Pointed = static (screen, question) => screen.FindCardView(question.PowerCardToUnplay, allowInspectorView: false),
        },
        new QuestionScene<UsePowerActivation>("question-power-land", static power => power.PowerTargetChoices.Count > 2 && power.PowerTargetChoices[0] is LandController)
        {
            Spirits = Earth, Boards = "B", Turn = 2,
            Drag = static (screen, power) => (screen.FindPowerView(power.PowerToUse, allowInspectorView: false), screen.FindLocationView((LandController)power.PowerTargetChoices[1])),
        },
        new QuestionScene<UsePowerActivation>("question-power-clicked", static power => power.PowerTargetChoices.Count > 2 && power.PowerTargetChoices[0] is LandController)
        {
            Spirits = $"{Shadows} {Green}", Boards = "B D", Turn = 3,
            Clicks = static (screen, power) => [screen.FindPowerView(power.PowerToUse, allowInspectorView: false)],
        },
        new QuestionScene<UsePowerActivation>("question-power-four", static power => power.PowerTargetChoices.Count > 4 && power.PowerTargetChoices[0] is LandController)
        {
            Spirits = $"{Shadows} {Green} {Earth} {River}", Boards = "A B C D", Turn = 3,
            Clicks = static (screen, power) => [screen.FindPowerView(power.PowerToUse, allowInspectorView: false)],
        },
        new QuestionScene<UsePowerActivation>("question-power-spirit", static power => power.PowerTargetChoices is [SpiritController, SpiritController, ..])
        {
            Spirits = $"{River} {Thunder}", Boards = "A B", Turn = 1,
            Drag = static (screen, power) => (
                screen.FindPowerView(power.PowerToUse, allowInspectorView: false),
                screen.FindSpiritView(power.PowerTargetChoices.OfType<SpiritController>().First(spirit => spirit != power.SpiritUsingPower))),
        },
        new QuestionScene<SelectLocationActivation>("question-land", static question => question.LocationChoices[0] is LandController) { Spirits = Dreams, Boards = "D" },
        new QuestionScene<SelectLocationActivation>("question-deck", static question => question.LocationChoices[0] is not LandController) { Spirits = Lightning, Boards = "C" },
        new QuestionScene<SelectLocationActivation>("question-deck-many", static question => question.GameController!.Activations.Count(static other => other is SelectLocationActivation { SelectLocationReason: SelectLocationReason.PowerDeckToDrawFrom, CanBeUsedByView: true }) > 1)
        {
            // The condition wants at least two usable questions about a power deck open in the
            // game at once. The click goes to the first deck of the question that was found.
            Spirits = $"{River} {Shadows}", Boards = "A B", Turn = 1,
            Clicks = static (screen, question) => [screen.FindLocationView(question.LocationChoices[0])],
        },
        new QuestionScene<SelectPieceActivation>("question-piece") { Spirits = Wildfire, Boards = "A" },
        new QuestionScene<SelectPieceActivation>("question-piece-ravage", static question => question.SelectPieceReason == SelectPieceReason.DestroyToPreventRavage)
        {
            Spirits = $"{Green} {Thunder}", Boards = "A B", Turn = 1,
        },
        new QuestionScene<SelectPiecesActivation>("question-pieces", static question => question.PieceChoices is [{ IsZezir: true }, _, _, ..])
        {
            // The pattern asks for three or more pieces with a Zezir first. One click on the first
            // therefore leaves at least two that aren't chosen.
            Spirits = $"{Thunder} {Shadows}", Boards = "A B",
            Clicks = static (screen, question) => [screen.IslandView!.FindPieceView(question.PieceChoices[0])],
        },
        new QuestionScene<SelectPiecesActivation>("question-pile", static question => question.PieceChoices is [{ IsPresence: true }, _, ..])
        {
            // The pattern asks for at least two pieces, so the last one, which is clicked, is
            // never the first one, which the condition has checked to be presence.
            Spirits = $"{Thunder} {Shadows}", Boards = "A B",
            Clicks = static (screen, question) => [screen.IslandView!.FindPieceView(question.PieceChoices[^1])],
        },
        new QuestionScene<SelectSpiritActivation>("question-spirit") { Spirits = $"{Earth} {Lightning} {Dreams}", Boards = "A B C" },
        new QuestionScene<SelectCardActivation>("question-card-hand", static question => question.CardChoices.Any(static card => card.OwnerLocationController?.LocationType == LocationType.Hand)) { Spirits = $"{Green} {River}", Boards = "A D" },
        new QuestionScene<SelectCardActivation>("question-card-pile", static question => LiesIn(question, LocationType.Discard)) { Spirits = Earth, Boards = "A" },
        new QuestionScene<SelectCardActivation>("question-card-revealed", static question => LiesIn(question, LocationType.Reveal)) { Spirits = Shadows, Boards = "B" },
        new QuestionScene<SelectCardActivation>("question-card-revealed-many", static question => LiesIn(question, LocationType.Reveal)) { Spirits = $"{Lightning} {Ocean} {Thunder}", Boards = "A B C", Turn = 1 },
        new QuestionScene<SelectCardActivation>("question-card-aside", static question => LiesIn(question, LocationType.Reveal))
        {
            Spirits = $"{Shadows} {Earth}", Boards = "B C",
            Open = static screen => screen.RevealedCardsArea!.Minimize(),
        },
        new QuestionScene<SelectCardActivation>("question-card-fear", static question => question.SelectCardReason == SelectCardReason.FlipCard) { Spirits = Dreams, Boards = "A", Turn = 1 },
        new QuestionScene<SelectCardActivation>("question-card-forget", static question => question is { SelectCardReason: SelectCardReason.ForgetPower, CardChoices.Count: > 4 }) { Spirits = $"{River} {Earth}", Boards = "A B", Turn = 1 },
        new QuestionScene<SelectCardActivation>("question-card-reclaim", static question => question.SelectCardReason == SelectCardReason.ReclaimCard) { Spirits = $"{River} {Lightning} {Shadows} {Earth}", Boards = "A B C D", Turn = 1 },
        new QuestionScene<SelectEffectActivation>("question-effect", static question => question.SourceCardController is PowerCardController) { Spirits = River, Boards = "C" },
        new QuestionScene<SelectEffectActivation>("question-effect-large", static question => question.SourceCardController is PowerCardController)
        {
            Spirits = River, Boards = "C", Open = static screen => screen.FocusSpiritView!.ShowFullSpirit!.Show(),
        },
        new QuestionScene<SelectEffectActivation>("question-effect-unseen", static question => question.SourceCardController is not PowerCardController)
        {
            Spirits = $"{Shadows} {Earth}", Boards = "A C",
        },
        new QuestionScene<SelectEffectActivation>("question-effect-fear", static question => question.SourceCardController is FearCardController)
        {
            Seed = 45, Spirits = $"{Shadows} {Earth}", Boards = "A C",
        },
        new QuestionScene<ChooseElementsActivation>("question-elements") { Spirits = $"{Dreams} {Essence}", Boards = "C D" },
        new QuestionScene<ChooseElementsActivation>("question-elements-first", static question => question.IsExclusive) { Spirits = $"{Thunder} {Essence} {Wildfire} {Dreams}", Boards = "D C A B", Turn = 2 },
        new QuestionScene<PushPiecesActivation>("question-push", static push => push is { PieceChoices.Count: > 2, MaxNumberOfPiecesToPush: > 1 })
        {
            // The first two clicks name a piece and its destination, the third only another piece,
            // so the picture shows one push given and a second one begun. The condition makes room
            // for this: more than one piece may be pushed, and with more than two choices the
            // first and the last differ.
            Spirits = River, Boards = "D",
            Clicks = static (screen, push) =>
            [
                screen.IslandView!.FindPieceView(push.PieceChoices[0]), screen.FindLocationView(push.PushDestinationChoices[0]), screen.IslandView.FindPieceView(push.PieceChoices[^1]),
            ],
        },
        new QuestionScene<PushPiecesActivation>("question-push-fear", static push => push.GameController!.StateController is { StateType: StateType.Fear })
        {
            // The second click goes to the land in which the piece already stands, not to one of
            // the destinations on offer. This entry has its own seed instead of the usual 11.
            Seed = 7, Spirits = River, Boards = "A",
            Clicks = static (screen, push) => [screen.IslandView!.FindPieceView(push.PieceChoices[0]), screen.FindLocationView(push.PieceChoices[0].OwnerLandController!)],
        },
        new QuestionScene<GatherPiecesActivation>("question-gather", static gather => gather is { PieceChoices.Count: > 2, MaxNumberOfPiecesToGather: > 1 })
        {
            // Only one piece is clicked although the condition allows for two or more, so the
            // answer is still open in the picture.
            Spirits = $"{Thunder} {Essence}", Boards = "B C",
            Clicks = static (screen, gather) => [screen.IslandView!.FindPieceView(gather.PieceChoices[0])],
        },
        new QuestionScene<DealDamageActivation>("question-damage", static damage => damage is { DamageAmount: > 2, DamageTargets.Count: > 2 })
        {
            // The targets aren't typed as pieces, hence the cast. It throws if the first target is
            // something else, so a change of spirit or turn has to keep a piece in first place.
            Spirits = Lightning, Boards = "A",
            Clicks = static (screen, damage) => [screen.IslandView!.FindPieceView((PieceController)damage.DamageTargets[0])],
        },
        new QuestionScene<DealDamageActivation>("question-damage-many", static damage => damage is { DamageAmount: > 2, DamageTargets.Count: > 4 }) { Spirits = $"{Lightning} {Shadows} {Dreams} {Earth}", Boards = "A B C D", Turn = 2 },
        new QuestionScene<DealDamageActivation>("question-damage-zezir", static damage => damage.SourceRavageAction != null) { Spirits = Lightning, Boards = "A", Turn = 1 },
        new QuestionScene<SelectLocationActivation>("question-ravage", static question => question.SelectLocationReason == SelectLocationReason.RavageLand) { Spirits = $"{River} {Earth}", Boards = "A B", Turn = 3 },
        new QuestionScene<SelectLocationActivation>("question-cascade", static question => question.SelectLocationReason == SelectLocationReason.CascadingBlight) { Spirits = Lightning, Boards = "B", Turn = 2 },
        new QuestionScene<PushPiecesActivation>("question-heart", static push => push.PieceChoices[0].IsTown && push.PushDestinationChoices.Any(push.GameController!.ScenarioController!.ScenarioLands.Contains))
        {
            Spirits = $"{River} {Lightning}", Boards = "A B", Scenario = "GuardTheIslesHeart",
            Clicks = static (screen, push) => [screen.IslandView!.FindPieceView(push.PieceChoices[0])],
        },
        new QuestionScene<UsePowerActivation>("question-heart-sheet")
        {
            Spirits = $"{Dreams} {Essence}", Boards = "A B", Scenario = "GuardTheIslesHeart",
            Open = Windows.ShowBoard,
        },
        new QuestionScene<UsePowerActivation>("question-heart-four")
        {
            Spirits = $"{Shadows} {Green} {Earth} {River}", Boards = "A B C D", Scenario = "GuardTheIslesHeart", Adversary = "TheKingdomOfEngland", Turn = 1,
            Pointed = static (screen, question) => screen.IslandView!.FindLandView(question.GameController!.ScenarioController!.ScenarioLands.First())!.DefendIndicator!.EffectIndicators[0],
        },
        new QuestionScene<ContinueActivation>("question-repeat", static question => question.GameController!.FindRepeatThatComesFirst() != null) { Spirits = Green, Boards = "A" },
        new QuestionScene<ContinueActivation>("question-continue", static question => question.ContinueReason == ContinueReason.FinishedUsingPowers)
        {
            Spirits = $"{Wildfire} {Green}", Boards = "A B", Turn = 1,
            Clicks = static (screen, question) => [screen.ActivationButtons.First(button => button.Activation == question).Button],
        },
        new QuestionScene<ContinueActivation>("question-continue-slow", static question => question.GameController!.IsCurrentState(StateType.FastPower)
            && question.GameController.FindActivations<UsePowerActivation>(static power => power.IsEnabled).ToList() is { Count: > 0 } powers && powers.TrueForAll(static power => power.PowerToUse.IsSlowPower))
        {
            // Shows the click on the continue button while slow powers are all that can still be
            // used in the fast phase. The condition checks for at least one enabled power first,
            // since TrueForAll is also true for an empty list and would let a question without any
            // powers through.
            Spirits = Lightning, Boards = "A",
            Clicks = static (screen, question) => [screen.ActivationButtons.First(button => button.Activation == question).Button],
        },
        new QuestionScene<SelectLocationActivation>("question-ocean", static question => question.LocationChoices.All(static land => land is LandController { IsOcean: true }))
        {
            // The pointer only rests on the first ocean and nothing is clicked, so the question
            // stays unanswered.
            Spirits = $"{Lightning} {Ocean} {Thunder}", Boards = "A B D", Turn = 2,
            Pointed = static (screen, question) => screen.FindLocationView(question.LocationChoices[0]),
        },
        new QuestionScene<SelectLocationActivation>("question-ravages", static question => question is { SelectLocationReason: SelectLocationReason.RavageLand, LocationChoices.Count: > 2 })
        {
            // Needs three or more lands to choose from, where question-ravage is content with any
            // number. Without clicks or pointer, the picture shows just the choices.
            Spirits = $"{Lightning} {Ocean} {Thunder}", Boards = "A B D", Adversary = "TheKingdomOfEngland", Turn = 2,
        },
        new QuestionScene<UsePowerActivation>("question-invaders", static power => power.GameController!.StateController is { StateType: StateType.FastPower })
        {
            // The question itself doesn't matter here: any power to be used in the fast phase
            // halts the game at the right time. What the scene is about is the Ravage slot under
            // the pointer.
            Spirits = $"{Lightning} {Ocean} {Thunder}", Boards = "A B D", Adversary = "TheKingdomOfEngland", Turn = 3,
            Pointed = static (screen, _) => screen.HUDView!.RavageSlotView,
        },
        new QuestionScene<UsePowerActivation>("question-immigration", static power => power.GameController!.StateController is { StateType: StateType.FastPower })
        {
            // Halts like question-invaders, but points at the slot for High Immigration. If a slot
            // view is null, QuestionScene leaves the pointer out and still draws the screen.
            Spirits = $"{Earth} {River}", Boards = "A B", Adversary = "TheKingdomOfEngland", Turn = 3,
            Pointed = static (screen, _) => screen.HUDView!.HighImmigrationSlotView,
        },
        new QuestionScene<UsePowerActivation>("question-loss-capital", static power => power.GameController!.AdversaryController!.CountLoss() is { IsNear: true })
        {
            // The condition reads the adversary controller without a null check, so this entry
            // can't do without an adversary. When CountLoss returns null, the pattern doesn't
            // match and the search goes on.
            Spirits = $"{Earth} {River}", Boards = "A B", Adversary = "TheKingdomOfEngland", Pointed = static (screen, _) => screen.HUDView!.AdversaryPanel,
        },
        new QuestionScene<UsePowerActivation>("question-loss-build", FindsLossAhead)
        {
            Spirits = $"{Earth} {River}", Boards = "A B", Scenario = "GuardTheIslesHeart", Turn = 1, Pointed = static (screen, _) => screen.HUDView!.BuildSlotView,
        },
        new QuestionScene<ContinueActivation>("question-loss-end", FindsLossAhead)
        {
            Spirits = $"{Earth} {River}", Boards = "A B", Scenario = "GuardTheIslesHeart", Turn = 1,
            Clicks = static (screen, question) => [screen.ActivationButtons.First(button => button.Activation == question).Button],
        },
        new QuestionScene<ContinueActivation>("question-loss-ravage", FindsLossAhead)
        {
            Spirits = $"{Earth} {River}", Boards = "A B", Scenario = "ZezirInsurrection", Adversary = "TheKingdomOfSweden", Turn = 1,
            Clicks = static (screen, question) => [screen.ActivationButtons.First(button => button.Activation == question).Button],
        },
        new QuestionScene<ScenarioActivation>("question-scenario") { Spirits = Earth, Boards = "A", Scenario = "RitualsOfTerror" },
    ];

    /// <summary>So many cards that their names have no room. The pointer rests on one that can be played.</summary>
    private static CardView? FillHand(GameViewController screen, PlayPowerCardActivation question)
    {
        // The hand of the spirit that is asked, so with several spirits the cards still go to the
        // one whose card is pointed at.
        var hand = question.SpiritToPlayPowerCard.Hand;

        // Eight cards come on top of those already held. The number only has to be large enough to
        // crowd the hand.
        foreach (var card in screen.GameController!.MinorPowerDeck.GetTopCards(8))
        {
            // The game's hand gets the card first, then the screen gets a view for it. With only
            // the first step the hand would hold a card for which this method has made no view;
            // with only the second, a view would stand for a card that isn't in the hand.
            hand.Location.AddCard(card.Card);
            screen.FindLocationView(hand)!.CreateCardView(card, CardViewFactory.CardViewType.SmallCardFront);
        }

        // Looked up after the loop, and it is the card of the question, not one of those just
        // added. The inspector's view is ruled out, so the pointer rests on the card in its
        // ordinary place.
        return screen.FindCardView(question.PowerCardToPlay, allowInspectorView: false);
    }

    /// <summary>
    /// Takes any Activation, so that one method can serve as the condition for scenes about powers
    /// and for scenes about continuing. Both parts must hold: a loss that is foreseen in another
    /// phase doesn't count.
    /// </summary>
    private static bool FindsLossAhead(Activation question) =>
        question.GameController!.IsCurrentState(StateType.FastPower) && question.GameController.FindLossBeforeNextPowers() != null;

    /// <summary>
    /// Gives null when no card in the play area of the spirit is slow, that is, when Speed is true
    /// for all. The entry question-power-slow uses it twice: as a condition, where null rejects the
    /// question, and then to find the card to point at, which is why it can rely on a result there.
    /// </summary>
    private static PowerCardController? FindSlowCard(UsePowerActivation power) =>
        power.SpiritUsingPower!.PlayArea.PowerCardControllers.FirstOrDefault(static card => !card.PowerController.Speed);

    /// <summary>
    /// A single card would be no choice, so at least two are needed, and all in the same place. Two
    /// cards in the discard and one in hand give false, and so does a card without an owner
    /// location, as null equals no place.
    /// </summary>
    private static bool LiesIn(SelectCardActivation question, LocationType place) =>
        question.CardChoices.Count > 1 && question.CardChoices.All(card => card.OwnerLocationController?.LocationType == place);

    /// <summary>As when all of them are in the middle of their growth.</summary>
    private static void TellEachSpirit(GameViewController screen, params string[] texts)
    {
        // Questions and texts are paired in the order in which the screen finds the questions. Zip
        // ends with the shorter side: with three questions, the fourth text is dropped, and with
        // five, the last question gets no hint.
        foreach (var (question, text) in screen.FindActivations<SelectGrowthGroupActivation>().Zip(texts))
            screen.HintPanel!.AddOrUpdateHint(question, text);
    }

    /// <summary>
    /// The choices can include presence for which the spirit's panel finds no view, so each is
    /// tried in turn and the first view found is taken. The search is lazy and asks no further
    /// after that. If there is none, the result is null, and QuestionScene then skips the drag.
    /// </summary>
    internal static Component? FindOnTrack(GameViewController screen, MovePresenceActivation question) => question.PresenceChoices
        .Select(presence => screen.FindSpiritView(question.SpiritMovingPresence).PresencePanel?.FindPresenceView(presence)).FirstOrDefault(static view => view != null);
}
