/*
 * Plays the real tutorial through the screen and checks what the narrator says, what is lit and
 * what a player may do wrong. Begin or Continue opens a game from the main menu, and Enter gives
 * it a GuidedPlayer, which follows the popups. PlayToNextPopup lets that player run until a new
 * popup has come or the free year is reached, notes the text and compares it with the island. The
 * tests differ in what they do between the popups: hurry, quit, stop the tour, take back moves or
 * click at the wrong place. What has been said is kept over several games, while the GuidedPlayer
 * is replaced with each.
 */
using System.Numerics;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Emberveil.Tests.Client.Screens;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Emberveil.View.Gallery;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Tests.Client.GameTutorial;

/// <summary>The real tutorial from the main menu to the first free year, played by somebody who does only what the popups ask.</summary>
public sealed class TutorialTests : ScreenTest
{
    private const int FirstFreeYear = 3;

    /// <summary>All that the guide says, as it stands on the screen.</summary>
    private static HashSet<string> Tour => [.. new TutorialDataModel(ScriptTests.Script).GuidedPopups.Select(static popup => TextHelper.ReplaceTemplates(popup.Text))];

    /// <summary>
    /// Kept here and not in the GuidedPlayer, whose list begins anew with each game. A text heard
    /// again after continuing counts once.
    /// </summary>
    private readonly HashSet<string> _said = [];
    /// <summary>
    /// The steps in which QuitAndContinue has already left the game.
    /// </summary>
    private readonly HashSet<(int Turn, StateType State)> _left = [];
    /// <summary>
    /// The fixed seed gives the same series of numbers in each run. Where the clicks land still
    /// depends on the views that are there.
    /// </summary>
    private readonly Random _random = new(5);
    /// <summary>
    /// Belongs to the game that is open: Enter sets it anew, so don't keep it over Begin, Continue
    /// or QuitAndContinue.
    /// </summary>
    private GuidedPlayer _guided = null!;
    /// <summary>
    /// Set by ClickElsewhere and not taken back. From then on the claims aren't checked, as the
    /// island may be ahead of the words.
    /// </summary>
    private bool _clicksAhead;

    /// <summary>What must be so on the island and in the panels when the narrator says it.</summary>
    private static readonly (string Words, Func<GameController, bool> IsTrue)[] Claims =
    [
        ("a town in the jungle and a city in the mountains", static rules => Land(rules, "JungleC7").NumberOfTowns == 1 && Land(rules, "MountainC1").NumberOfCities == 1),
        ("Explorers have come to both mountain lands", static rules => Land(rules, "MountainC1").NumberOfExplorers == 1 && Land(rules, "MountainC6").NumberOfExplorers == 1),
        ("Each mountain land has a new town", static rules => Land(rules, "MountainC1").NumberOfTowns == 1 && Land(rules, "MountainC6").NumberOfTowns == 1),
        ("Both mountain lands were ravaged", static rules => Land(rules, "MountainC1").NumberOfBlight == 1 && Land(rules, "MountainC6") is { NumberOfBlight: 1, NumberOfTowns: 0, NumberOfZezir: 1 }),
        ("Explorers have come to both jungles", static rules => Land(rules, "JungleC3").NumberOfExplorers == 1 && Land(rules, "JungleC7").NumberOfExplorers == 1),
        ("gives you 2 energy", static rules => rules.SpiritControllers[0] is { Energy: 2 } spirit && spirit.GetEnergyPerTurn() == 2),
        ("the explorer falls", static rules => !Land(rules, "JungleC3").HasInvaders()),
        ("It was the mountains", static rules => Land(rules, "JungleC7").NumberOfCities == 1 && Land(rules, "MountainC1").NumberOfExplorers == 1 && Land(rules, "MountainC6").NumberOfExplorers == 1),
        ("You can play 3 cards", static rules => rules.SpiritControllers[0].Spirit.RemainingCardPlays == 3),
        ("2 sun {Sun} and 3 water", static rules => rules.SpiritControllers[0].Elements is var elements && (elements[ElementType.Sun], elements[ElementType.Water]) == (2, 3)),
        ("A land with more towns than cities", static rules => Land(rules, "JungleC7") is { NumberOfTowns: 1, NumberOfCities: 0 }),
        ("these two are your sacred sites", static rules => rules.DoesLandContainSacredSiteOfSpirit(Land(rules, "WetlandC4"), rules.SpiritControllers[0], forPowerTargeting: true) && rules.DoesLandContainSacredSiteOfSpirit(Land(rules, "WetlandC5"), rules.SpiritControllers[0], forPowerTargeting: true)),
        ("city, town and explorer deal 3, 2 and 1 damage", static rules => Land(rules, "JungleC7") is { NumberOfCities: 1, NumberOfTowns: 1, NumberOfExplorers: 1 }),
        ("adds 1 more", static rules => Land(rules, "MountainC6").NumberOfZezir >= 4 && rules.SpiritControllers[0].Energy == 3),
        ("Explorers have come to both wetlands", static rules => Land(rules, "WetlandC4").NumberOfExplorers == 1 && Land(rules, "WetlandC5").NumberOfExplorers == 1),
        ("the Zezir you gathered are here", static rules => Land(rules, "MountainC6").NumberOfZezir >= 3 && Land(rules, "MountainC6").HasInvaders()),
    ];

    public TutorialTests()
    {
        GameScreenTemplate.Register();
    }

    /// <summary>
    /// Looked up at each use, since quitting and continuing puts another screen in place of the old
    /// one.
    /// </summary>
    private static GameViewController Game => GameScreen.Find()!;
    private static TutorialManager Manager => Game.TutorialManager!;
    /// <summary>
    /// The year alone isn't enough: the game must also be waiting, or the last steps before the
    /// player's turn would still be running.
    /// </summary>
    private static bool IsFree => Game is { GameController.TurnIndex: FirstFreeYear, IsWaitingForPlayer: true };

    /// <summary>What the player does at each popup besides following it.</summary>
    public static TheoryData<string, bool, BoardStyle> Ways => new()
    {
        { "", true, BoardStyle.Textured3D },
        { "", false, BoardStyle.Classic2D },
        { nameof(Hurry), false, BoardStyle.Textured3D },
        { nameof(Hurry), true, BoardStyle.Textured3D },
        { nameof(OpenOtherScreens), false, BoardStyle.Textured3D },
        { nameof(QuitAndContinue), false, BoardStyle.Textured3D },
        { nameof(ClickElsewhere), false, BoardStyle.Textured3D },
        { nameof(ClickElsewhere), false, BoardStyle.Classic2D },
    };

    [Theory]
    [MemberData(nameof(Ways))]
    public void WhoeverDoesWhatThePopupsAskEndsUpFree(string habit, bool animations, BoardStyle style)
    {
        // Both settings must stand before Begin opens the game.
        TypedPreferences.SetBool(GameConstants.EnableAnimationsKey, animations);
        TypedPreferences.SetInt(GameConstants.BoardStyleKey, (int)style);
        Begin();
        // Comes after Begin, which creates the player. Hurrying has no action of its own and falls
        // to the empty case below.
        _guided.Hurries = habit == nameof(Hurry);
        Action act = habit switch
        {
            nameof(OpenOtherScreens) => OpenOtherScreens,
            nameof(QuitAndContinue) => QuitAndContinue,
            nameof(ClickElsewhere) => ClickElsewhere,
            _ => static () => { }
            ,
        };

        // The habit is acted out only when a new popup has come. When the player has been set free
        // instead, PlayToNextPopup returns false and the loop ends.
        while (!IsFree)
            if (PlayToNextPopup())
                act();

        // Whoever hurries or clicks around may pass over popups, so the full tour isn't demanded
        // of him. What follows this block holds for all habits.
        if (habit is not (nameof(Hurry) or nameof(ClickElsewhere)))
        {
            // Compared as sets: each text must have been heard and no other, while order and
            // repetition don't matter.
            Assert.Equal(Tour, _said);
            // The tour has dealt with these three already. They must be noted as shown in the
            // preferences, or a later game would explain them again.
            Assert.All(Manager.Hints.Where(static hint => hint.Activation is "PushPiecesActivation" or "GatherPiecesActivation" or "DealDamageActivation"), static hint => Assert.True(hint.GetShownInPreferences(), hint.Text));
        }

        // Compared together, so that a failure shows all three. The guided part is over, but the
        // tutorial itself stays enabled for its hints.
        Assert.Equal((true, true, null), (Manager.IsTutorialEnabled, Manager.IsGuidedPortionComplete, Manager.ActiveMoment));
        Assert.True(Manager.ArePostTutorialHintsWanted, "Later games begin with hints.");
        Assert.True(Game.HUDView!.UndoButton!.CanBeUsed);
        AssertNothingIsLit();
    }

    /// <summary>Each time the game goes on as if it had never been there. Then the tour is taken up again where the game was saved last.</summary>
    [Fact]
    public void TheTourCanBeStoppedAtEveryPopup()
    {
        Begin();

        // Tour reads the whole script at each call, so its size is taken once.
        int all = Tour.Count;

        // Every round adds one new text. With 10 texts the tour is stopped after the 1st to the
        // 9th. The last is left out.
        while (_said.Count < all - 1)
        {
            // After continuing, popups may come that were heard before. They don't raise the
            // count, so the play goes on to the first new one.
            for (int said = _said.Count; _said.Count == said;)
                PlayToNextPopup();

            // Taken before the tour is stopped, because the game goes on after that and may save
            // itself without the tour.
            byte[] saved = File.ReadAllBytes(ContinueFile);
            // Must also be read before the stop. Without a StateController the game has not
            // reached a step to continue from, so the tour is begun again from the menu.
            bool isShow = Game.StateController == null;
            StopTour();
            Assert.False(Manager.IsTutorialEnabled);
            // What the tour forbade must be allowed once it is gone, or the player would be stuck
            // without a narrator to tell him why.
            Assert.All(Game.GameController!.Activations, static activation => Assert.False(Game.IsActivationPrevented(activation)));
            AssertNothingIsLit();
            MenuController.PopToRootViewController();
            Frames();
            // Written back after the game has been left, so that nothing saved in the meantime
            // takes its place.
            File.WriteAllBytes(ContinueFile, saved);

            if (isShow)
                Begin();
            else
                Continue();
        }
    }

    /// <summary>The saves from before it still say that it runs.</summary>
    [Fact]
    public void AStoppedTourComesBackNeitherWithUndoNorWithTheSavedGame()
    {
        Begin();

        // Before the first step there is no StateController. The pattern counts that as not yet
        // there, and the play goes on.
        while (Game.StateController is not { StateType: StateType.SpiritPhase })
            PlayToNextPopup();

        StopTour();

        // Nobody has told him yet that such a game is easier.
        Assert.True(Game.HUDView!.EasierPanel!.IsActive);
        // Undo needs something to take back, so one growth group is chosen here without the guide.
        var answer = _guided.Start(Game.Node.Get<PointerPlayer>()!.Answer(Game, Game.FindActivations<SelectGrowthGroupActivation>().First()));
        Player.Until(() => answer.IsDone && Game.IsWaitingForPlayer, seconds: 30);
        Player.Click(Game.HUDView!.UndoButton!);
        Player.Until(() => Game.IsWaitingForPlayer, seconds: 30);
        // Undo goes back to a state from the time after the stop, but the tour must not return
        // with it.
        Assert.False(Manager.IsTutorialEnabled);

        MenuController.PopToRootViewController();
        Frames();
        Continue();
        Player.Until(() => Game.IsWaitingForPlayer, seconds: 30);
        Assert.False(Manager.IsTutorialEnabled);
    }

    /// <summary>While something must be read nothing is asked, and what is wanted stays lit whatever the player tries.</summary>
    [Fact]
    public void WrongClicksAndDropsAreAnsweredAndSpoilNothing()
    {
        Begin();
        // While this popup waits to be read the rules must have no question open, not even one
        // that is merely unlit.
        PlayTo("Each turn is a year");
        Player.Wait(1);
        Assert.Empty(Game.FindActivations<Activation>());

        PlayTo("Click the lit growth");
        // The first group has no activation now, so a click on it is a mistake that can be told
        // from the right answer.
        AssertIsAnswered(() => Player.Click(Player.Find<GrowthGroupView>(static group => !group.HasActivation && group.Node.SiblingIndex == 0)));

        // A map that was moved comes back before the next land must be found.
        var place = Player.FindPlace(Game.FindLandView("SandsC2")!)!.Value;
        Player.MoveTo(new Vector2(100, 400));
        Player.Scroll(3);
        Player.Drag(new Vector2(100, 400), new Vector2(500, 300));
        Player.Wait(1);
        // Makes sure that the map has really moved. Otherwise the comparison after the next popup
        // would prove nothing.
        Assert.NotEqual(place, Player.FindPlace(Game.FindLandView("SandsC2")!));
        PlayTo("to the lit sands");
        Player.Wait(2);
        // The map glides back, so two seconds pass first, and a distance of up to 2 is let
        // through.
        Assert.Equal(0, Vector2.Distance(place, Player.FindPlace(Game.FindLandView("SandsC2")!)!.Value), tolerance: 2f);
        var spirit = Game.GameController!.SpiritControllers[0];
        var presence = spirit.PresenceControllers.First(static piece => piece.Identifier == "RiverPresence1");
        // The right piece on the wrong land. Afterwards the land that is wanted must still be lit
        // and the piece must still be off the island.
        AssertIsAnswered(() => Player.Drag(Game.FindSpiritView(spirit).PresencePanel!.FindPresenceView(presence)!, Game.FindLandView("JungleC7")!));
        Assert.True(Game.FindLandView("SandsC2")!.IsLit);
        Assert.False(presence.IsOnIsland);

        // Nothing is tried here. Playing up to this popup has its claim about the energy checked
        // on the way.
        PlayTo("gives you 2 energy");

        // The click has laid open the power, and another answer would have been right for it.
        PlayTo("to the explorer in the lit jungle");
        Player.Until(static () => Game.IsWaitingForPlayer, seconds: 10);
        var power = Game.FindPowerView(Game.FindActivations<UsePowerActivation>().First().PowerToUse, allowInspectorView: false)!;
        Player.Click(power);
        // The click comes first and gets time to take effect, so that the drop is judged while the
        // power lies open.
        Player.Wait(1);
        AssertIsAnswered(() => Player.Drag(power, Game.FindLandView("JungleC7")!));
    }

    /// <summary>Nobody is praised for a choice that he has taken back, and asked to click a button that is no longer lit.</summary>
    [Fact]
    public void TheNarratorAsksAgainWhenACardIsTakenBack()
    {
        Begin();
        PlayTo("A good choice");
        Player.Until(static () => Game.IsWaitingForPlayer, seconds: 10);

        // He looks where the cards have moved to.
        Player.Wait(1);
        // Any played card will do: taking back one of the two makes the praise untrue.
        var unplay = Game.FindActivations<UnplayPowerCardActivation>().First();
        Player.Click(Game.FindCardView(unplay.PowerCardToUnplay, allowInspectorView: false)!.FindClickTarget(unplay));
        Player.Until(() => IsSaid("Play any 2 cards"), seconds: 10);
        // Played directly, with the name of the moment as its end, because the praise to come has
        // been heard once before. While no moment is active the name is null and the play goes on.
        var play = _guided.Start(_guided.Play(Game, static () => Manager.ActiveMoment?.Name == "chosen"));
        Player.Until(() => play.IsDone, seconds: 30);
        Player.Until(() => IsSaid("A good choice"), seconds: 10);

        // Without a popup the comparison is with null and gives false, so the waiting simply goes
        // on.
        static bool IsSaid(string words) => Manager.TutorialPanel!.PopupPanel.Popup?.Text.Contains(words, StringComparison.Ordinal) == true;
    }

    /// <summary>What is large is there to be read. The narrator waits until then.</summary>
    [Fact]
    public void TheNarratorStepsAsideForALargePanel()
    {
        Begin();
        PlayTo("Click the lit growth");
        // The panel is opened directly and not by a click, as this is about the narrator and not
        // the way there.
        Game.FullCardPanel!.Node.SetActive(true);
        Game.FullCardPanel.ShowSpirit(Game.GameController!.SpiritControllers[0], showFront: true, null);
        Player.Wait(1);
        // The narrator fades and isn't closed: the same panel must be back at full strength after
        // the Escape key.
        Assert.Equal(0, Manager.TutorialPanel!.Voice.Alpha);
        Player.Press(Key.Escape);
        Player.Wait(1);
        Assert.Equal(1, Manager.TutorialPanel.Voice.Alpha);
    }

    /// <summary>Whoever takes up what is lit makes no mistake, however quick his click is, and sees at once how many cards are left.</summary>
    [Fact]
    public void RightClicksAreNoMistakesAndSpentCardPlaysAreCounted()
    {
        Begin();
        PlayTo("Click the lit growth");
        Player.Wait(1);
        var spirit = Game.GameController!.SpiritControllers[0];
        var view = Manager.TutorialPanel!.PopupPanel;
        // This belongs to what is asked, so the narrator must not answer it as he would a mistake.
        Player.Click(Game.FindSpiritView(spirit).PresencePanel!.RestoreButton!);
        Player.Wait(1);
        Assert.Empty(view.AnswerLabel.Text);

        PlayTo("to the lit sands");
        Player.Wait(1);
        // A tap in place of a drag: picking up the right piece without setting it down must bring
        // no reproach.
        Player.Tap(Game.FindSpiritView(spirit).PresencePanel!.FindPresenceView(spirit.PresenceControllers.First(static piece => piece.Identifier == "RiverPresence1"))!);
        Player.Wait(1);
        Assert.Empty(view.AnswerLabel.Text);

        PlayTo("Your cards give you 2 sun");
        Player.Wait(1);
        // Both cards have been played by now, so none of the plays is left to show.
        Assert.Equal("0", Game.FindSpiritView(spirit).CardPlaysPerTurnLabel!.Text);
    }

    /// <summary>The banner leaves it to the guide to ask for the click. A window that nobody asked for would hold the game, and the guide would be silent.</summary>
    [Fact]
    public void ReadingOnOrAClickOnTheLitCardTurnsItOver()
    {
        Begin();
        PlayTo("The lit card turns over");
        // Here the card isn't what the narrator asks for by a click: the window stays shut, and
        // there is no button to close one.
        Player.Click(Game.HUDView!.ExploreSlotView!);
        Player.Wait(0.5f);
        Assert.False(Game.HUDView!.InvaderInspectorPanel!.IsOpen);
        Assert.Null(Manager.TutorialPanel!.OpenButton);
        PlayTo("The card under Build shows");
        // The same button has two uses in this test: here it reads on, and further down it closes
        // the window that the click on the card has opened.
        Player.Click(Manager.TutorialPanel!.OpenButton!);
        Player.Until(static () => Manager.TutorialPanel!.PopupPanel.Popup?.Text.StartsWith("Now the lit card turns over", StringComparison.Ordinal) == true, seconds: 30);
        Player.Wait(1);
        Player.Click(Game.HUDView!.BuildSlotView!);
        Player.Until(static () => Game.HUDView!.InvaderInspectorPanel!.IsOpen, seconds: 5);
        Player.Click(Manager.TutorialPanel!.OpenButton!);
        Player.Wait(1);
        Assert.False(Game.HUDView!.InvaderInspectorPanel!.IsOpen);
        // Getting this far shows that the closed window no longer holds up the game.
        PlayTo("It was the mountains");
    }

    /// <summary>From the moment on that nobody says what to do.</summary>
    [Fact]
    public void TheFirstUndoTakesBackOnePower()
    {
        Begin();
        PlayTo("My tour ends here");
        // Counted before the last popup is dismissed, as undo can't be used until then. If 3
        // powers were used, the first undo must leave 2 and not go back to the beginning of the
        // step.
        int used = CountUsedPowers();
        Player.Click(Manager.TutorialPanel!.OpenButton!);
        Player.Until(static () => Game.HUDView!.UndoButton!.CanBeUsed, seconds: 30);
        Player.Click(Game.HUDView!.UndoButton!);
        Player.Until(static () => Game.IsWaitingForPlayer, seconds: 30);
        Assert.Equal(used - 1, CountUsedPowers());

        // The journal is the measure: undo must take the entry out of it, not just change the
        // picture.
        static int CountUsedPowers() => Game.GameController!.Game.Journal.JournalEntries.OfType<UsePowerJournalEntry>().Count();
    }

    /// <summary>
    /// Commits a mistake and demands an answer to it without the popup being replaced. The game
    /// must come to wait for the player first, and no answer may stand there yet, so two mistakes
    /// can't be tried at the same popup. The popup is compared as an object, as an equal text could
    /// also belong to a new one.
    /// </summary>
    private void AssertIsAnswered(Action mistake)
    {
        Player.Until(static () => Game.IsWaitingForPlayer, seconds: 10);
        var view = Manager.TutorialPanel!.PopupPanel;
        var popup = view.Popup;
        Assert.Empty(view.AnswerLabel.Text);
        mistake();
        Player.Wait(1);
        Assert.NotEmpty(view.AnswerLabel.Text);
        Assert.Same(popup, view.Popup);
    }

    /// <summary>
    /// Plays popup by popup until one contains the words. At least one popup is played each time,
    /// so the words must belong to one that is still to come. Those of the present or an earlier
    /// popup would not be found.
    /// </summary>
    private void PlayTo(string words)
    {
        do
            PlayToNextPopup();
        while (!_guided.Popups[^1].Text.Contains(words, StringComparison.Ordinal));
    }

    private void StopTour()
    {
        Click("Skip Tour");
        // The first click brings up a question whose button has the same name. The one meant here
        // is told apart by not lying within a popup of the tutorial.
        Player.Click(Player.Find<Button>(static button => button.Node.Name == "Skip Tour" && button.Node.GetInParents<TutorialPopupView>() == null));

        // A step of the game may have its banner now.
        Game.Node.Add<ScreenReader>(static reader => reader.GameViewController = Game);
        // Without the guide the game either reaches a question to the player or stops behind a
        // panel. Both count as having gone on.
        Player.Until(static () => Game.IsWaitingForPlayer || Array.Exists(Game.BlockingPanels, static panel => panel.IsOpen), seconds: 60);
    }

    private static void AssertNothingIsLit()
    {
        var views = new List<BaseView>();

        foreach (var root in Scenes.Active!.Roots)
            root.GetInChildren(views);

        // A view may have effects as long as they are switched off. A missing one, being null,
        // doesn't match the pattern either.
        Assert.DoesNotContain(views, static view => view.TutorialEffects.Any(static light => light is { Enabled: true }));
    }

    private void Begin()
    {
        Open(AppScreens.MainMenu);
        ClickEntry("Tutorial");
        Frames();

        // The question comes only if another game is saved. TheTourCanBeStoppedAtEveryPopup, for
        // one, puts a saved game back before it begins again.
        if (IsSeen("abandon"))
            Click("Abandon");

        Enter();
    }

    /// <summary>
    /// Takes up the saved game. The _guided of before is of no use afterwards, since Enter makes a
    /// new one.
    /// </summary>
    private void Continue()
    {
        Open(AppScreens.MainMenu);
        ClickEntry("Continue");
        Enter();
    }

    private void Enter()
    {
        // The screen can be found before its island is built, so both are awaited before anything
        // is added to it.
        Player.Until(() => GameScreen.Find() is { IslandView: not null }, seconds: 30);
        _guided = Game.Node.Add<GuidedPlayer>(player => player.Hand = Game.Node.Add<Hand>());
    }

    /// <summary>False when the player has been left to himself instead.</summary>
    private bool PlayToNextPopup()
    {
        int seen = _guided.Popups.Count;
        // The count is taken beforehand and compared within the condition: from 4 popups the play
        // stops at the 5th. The free year ends it too, as no popup need come any more.
        var game = _guided.Start(_guided.Play(Game, () => _guided.Popups.Count > seen || IsFree));
        Player.Until(() => game.IsDone, seconds: 200);
        // What went wrong for the guided player is asked here, before its popups are relied on.
        Assert.Null(_guided.Problem);

        if (_guided.Popups.Count == seen)
            return false;

        _said.Add(_guided.Popups[^1].Text);

        // Who clicks ahead may have done already what he is told.
        if (!_clicksAhead)
            AssertIsTrue(_guided.Popups[^1]);

        return true;
    }

    /// <summary>And what it speaks of is to be seen beside it.</summary>
    private void AssertIsTrue(TutorialPopup popup)
    {
        // The words go through the same templates as the popup, or a token such as {Sun} would not
        // match. Every claim whose words occur must hold. A popup without any passes, so a changed
        // sentence in the script needs the same change in Claims.
        foreach (var (words, isTrue) in Claims)
            if (popup.Text.Contains(TextHelper.ReplaceTemplates(words), StringComparison.Ordinal))
                Assert.True(isTrue(Game.GameController!), popup.Text);

        var view = popup.IsModal ? Manager.TutorialPanel!.ModalPopupPanel : Manager.TutorialPanel!.PopupPanel;
        // No lit lands is the same as an empty list, and a land without a view drops out.
        var shown = (popup.HighlightLands ?? []).Select(Game.FindLandView).OfType<Component>().ToList();

        // While the inspector is open its Close button must be within reach as well.
        if (Game.InspectorPanel!.IsOpen)
            shown.Add(Player.Find<Button>(static button => button.Node.Name == "Close"));

        // The place of the thing on the screen is turned into the panel's own coordinates. One
        // point is tested and not the whole outline, so the panel may overlap the edge of a land.
        foreach (var thing in shown)
            Assert.False(view.RectTransform.Local.Contains(view.RectTransform.FromScreen(Player.FindPlace(thing)!.Value)), $"\"{popup.Text}\" covers {thing.Node}");
    }

    /// <summary>
    /// Throws if no land has the identifier, so a misspelt one in Claims fails and doesn't count as
    /// untrue.
    /// </summary>
    private static LandController Land(GameController rules, string identifier) => rules.IslandController.LandControllers.First(land => land.Identifier == identifier);

    /// <summary>
    /// Empty on purpose: its name marks the habit in Ways, and the hurrying itself is done by the
    /// GuidedPlayer.
    /// </summary>
    private static void Hurry()
    {
    }

    private void OpenOtherScreens()
    {
        // The key would close it.
        if (Array.Exists(Game.BlockingPanels, static panel => panel is not TutorialPanel && panel.IsOpen))
            return;

        // With no other panel open, the key brings up the menu, from which both screens are
        // entered.
        Player.Press(Key.Escape);
        LookInto(AppScreens.Options, Game.MenuPanel!.OptionsButton!);
        LookInto(AppScreens.Help, Game.MenuPanel!.HelpButton!);

        Click("Continue");
    }

    /// <summary>
    /// Opens a screen from the menu and leaves it by the key. Each change is awaited, since a key
    /// pressed too early would reach the menu and not the screen.
    /// </summary>
    private void LookInto(string screen, Button entry)
    {
        Player.Click(entry);
        Player.Until(() => Scenes.Find(screen) != null, seconds: 5);
        Frames();
        Player.Press(Key.Escape);
        Player.Until(() => Scenes.Find(screen) == null, seconds: 5);
        Frames();
    }

    /// <summary>On whatever lies around: some of it may even be right.</summary>
    private void ClickElsewhere()
    {
        const int clicks = 6;
        _clicksAhead = true;
        // Gathered once for all six clicks. Things may vanish meanwhile, so a view without a place
        // on the screen is passed over, and fewer than six clicks may be made.
        var views = new List<BaseView>();

        foreach (var root in Scenes.Active!.Roots)
            root.GetInChildren(views);

        for (int i = 0; i < clicks; i++)
        {
            if (Player.FindPlace(views[_random.Next(views.Count)]) is { } place)
                Player.Click(place);

            Player.Wait(0.3f);

            // Shuts what a stray click has opened, above all the question whether to stop the
            // tour, so that the next click can't answer it. The tutorial's own panel is left
            // alone, as the guided player needs it.
            if (Manager.TutorialPanel!.StopQuestion!.IsActive || Array.Exists(Game.BlockingPanels, static panel => panel is not TutorialPanel && panel.IsOpen))
                Player.Press(Key.Escape);
        }
    }

    /// <summary>Once in each step of a year.</summary>
    private void QuitAndContinue()
    {
        // Without a StateController the test ends before Add, so nothing is noted. Otherwise Add
        // is true once for each pair: the first popup in the SpiritPhase of turn 0 leads to the
        // menu, and the second one there returns here.
        if (Game is not { StateController: { } state, GameController: { } rules } || !_left.Add((rules.TurnIndex, state.StateType)))
            return;

        Player.Press(Key.Escape);
        Click("Quit to Menu");
        Player.Until(() => Scenes.Active?.Name == AppScreens.MainMenu, seconds: 10);
        // Sets a new _guided, with which the loop of the test then plays on.
        Continue();
    }
}
