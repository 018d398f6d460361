using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Tests.Client.Screens;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Emberveil.View.Gallery;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Tests.Client.Tutorials;

/// <summary>The real tutorial from the main menu to the first free year, played by somebody who does only what the popups ask.</summary>
public sealed class TutorialTests : ScreenTest
{
    private const int FirstFreeYear = 3;

    private readonly HashSet<string> _said = [];
    private readonly HashSet<(int Turn, StateType State)> _left = [];
    private GuidedPlayer _guided = null!;

    public TutorialTests()
    {
        Assets.Synchronous = true;
        GameScreenTemplate.Register();
    }

    private static GameViewController Game => GameScreen.Find()!;
    private static TutorialManager Manager => Game.TutorialManager!;
    private static bool IsFree => Game is { GameController.TurnIndex: FirstFreeYear, IsWaitingForPlayer: true };

    /// <summary>What the player does at each popup besides following it.</summary>
    public static TheoryData<string, bool, BoardStyle> Ways => new()
    {
        { "", true, BoardStyle.Textured3D },
        { "", false, BoardStyle.Classic2D },
        { nameof(Hurry), false, BoardStyle.Textured3D },
        { nameof(Hurry), true, BoardStyle.Textured3D },
        { nameof(OpenOptions), false, BoardStyle.Textured3D },
        { nameof(QuitAndContinue), false, BoardStyle.Textured3D },
    };

    [Theory]
    [MemberData(nameof(Ways))]
    public void WhoeverDoesWhatThePopupsAskEndsUpFree(string habit, bool animations, BoardStyle style)
    {
        TypedPreferences.SetBool(GameConstants.EnableAnimationsKey, animations);
        TypedPreferences.SetInt(GameConstants.BoardStyleKey, (int)style);
        Begin();
        _guided.Hurries = habit == nameof(Hurry);
        Action act = habit switch
        {
            nameof(OpenOptions) => OpenOptions,
            nameof(QuitAndContinue) => QuitAndContinue,
            _ => static () => { },
        };

        while (!IsFree)
            if (PlayToNextPopup())
                act();

        if (habit != nameof(Hurry))
            Assert.Equal(47, _said.Count);

        Assert.Equal((true, true, null), (Manager.IsTutorialEnabled, Manager.IsGuidedPortionComplete, Manager.ActiveMoment));
        Assert.True(Game.HUDView!.UndoButton!.CanBeUsed);
        AssertNothingIsLit();
        Assert.Empty(Log.Errors);
    }

    /// <summary>Each time the game goes on as if it had never been there. Then the tour is taken up again where the game was saved last.</summary>
    [Fact]
    public void TheTourCanBeStoppedAtEveryPopup()
    {
        Begin();

        while (_said.Count < 46)
        {
            for (int said = _said.Count; _said.Count == said;)
                PlayToNextPopup();

            byte[] saved = File.ReadAllBytes(ContinueFile);
            bool isShow = Game.StateController == null;
            StopTour();
            Assert.False(Manager.IsTutorialEnabled);
            Assert.All(Game.GameController!.Activations, static activation => Assert.False(Game.IsActivationPrevented(activation)));
            AssertNothingIsLit();
            Assert.Empty(Log.Errors);
            MenuController.PopToRootViewController();
            Frames();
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

        while (Game.StateController is not { StateType: StateType.SpiritPhase })
            PlayToNextPopup();

        StopTour();
        var answer = _guided.Start(Game.Node.Get<PointerPlayer>()!.Answer(Game, Game.FindActivations<SelectGrowthGroupActivation>().First()));
        Player.Until(() => answer.IsDone && Game.IsWaitingForPlayer, seconds: 30);
        Player.Click(Game.HUDView!.UndoButton!);
        Player.Until(() => Game.IsWaitingForPlayer, seconds: 30);
        Assert.False(Manager.IsTutorialEnabled);

        MenuController.PopToRootViewController();
        Frames();
        Continue();
        Player.Until(() => Game.IsWaitingForPlayer, seconds: 30);
        Assert.False(Manager.IsTutorialEnabled);
    }

    private void StopTour()
    {
        Click("Skip Tour");
        Player.Click(Player.Find<Button>(static button => button.Node.Name == "Skip Tour" && button.Node.GetInParents<TutorialPopupView>() == null));

        // A step of the game may have its banner now.
        Game.Node.Add<ScreenReader>(static reader => reader.GameViewController = Game);
        Player.Until(static () => Game.IsWaitingForPlayer || Array.Exists(Game.BlockingPanels, static panel => panel.IsOpen), seconds: 60);
    }

    private static void AssertNothingIsLit()
    {
        var views = new List<BaseView>();

        foreach (var root in Scenes.Active!.Roots)
            root.GetInChildren(views);

        Assert.DoesNotContain(views, static view => view.TutorialEffects.Any(static light => light is { Enabled: true }));
    }

    private void Begin()
    {
        Open(AppScreens.MainMenu);
        ClickEntry("Tutorial");
        Frames();

        if (IsSeen("abandon"))
            Click("Abandon");

        Enter();
    }

    private void Continue()
    {
        Open(AppScreens.MainMenu);
        ClickEntry("Continue");
        Enter();
    }

    private void Enter()
    {
        Player.Until(() => GameScreen.Find() is { IslandView: not null }, seconds: 30);
        _guided = Game.Node.Add<GuidedPlayer>(player => player.Hand = Game.Node.Add<Hand>());
    }

    /// <summary>False when the player has been left to himself instead.</summary>
    private bool PlayToNextPopup()
    {
        int seen = _guided.Popups.Count;
        var game = _guided.Start(_guided.Play(Game, () => _guided.Popups.Count > seen || IsFree));
        Player.Until(() => game.IsDone, seconds: 200);
        Assert.Null(_guided.Problem);

        if (_guided.Popups.Count == seen)
            return false;

        _said.Add(_guided.Popups[^1].Text);
        return true;
    }

    private static void Hurry()
    {
    }

    private void OpenOptions()
    {
        // The key would close it.
        if (Array.Exists(Game.BlockingPanels, static panel => panel is not TutorialPanel && panel.IsOpen))
            return;

        Player.Press(Key.Escape);
        Click("Options");
        Frames();
        Assert.NotNull(Scenes.Find(AppScreens.Options));
        Player.Press(Key.Escape);
        Frames();
        Assert.Null(Scenes.Find(AppScreens.Options));
        Click("Continue");
    }

    /// <summary>Once in each step of a year.</summary>
    private void QuitAndContinue()
    {
        if (Game is not { StateController: { } state, GameController: { } rules } || !_left.Add((rules.TurnIndex, state.StateType)))
            return;

        Player.Press(Key.Escape);
        Click("Quit to Menu");
        Player.Until(() => Scenes.Active?.Name == AppScreens.MainMenu, seconds: 10);
        Continue();
    }
}
