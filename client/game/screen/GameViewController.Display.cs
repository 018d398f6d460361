using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// How a game comes onto the screen: the first one, a continued one, and the same one after an undo take the same road.
public partial class GameViewController
{
    /// <summary>Stays on the screen until the new island stands.</summary>
    private IslandView? _oldIslandView;

    /// <summary>In place of whatever is shown. Rules and island are new; the panels stay and show the new game.</summary>
    public Routine DisplayGame(Game game, bool continuingGame)
    {
        Log.Debug($"DisplayGame: {continuingGame}");
        string? focused = FocusSpiritView!.Node.IsActive ? FocusSpiritView.SpiritController?.Identifier : null;
        CloseGame();

        if (continuingGame)
            DIZivuvaDedere.GoOnFrom(game);
        else
            DIZivuvaDedere.BeginGame(game);

        var rules = SetupGameController(game);
        ConfigureTutorial(rules, continuingGame);
        var spirits = rules.SpiritControllers;

        // Before the island: their music is made while it is painted.
        MusicSwitchPoints?.SetSpirits(spirits.Select(static spirit => spirit.Identifier!));
        yield return Start(SetupIslandView(rules));

        ConfigurePanels(rules);

        if ((spirits.Count == 1 ? spirits[0] : spirits.FirstOrDefault(spirit => spirit.Identifier == focused)) is { } spirit)
            yield return Start(ToggleSpiritFocus(spirit, animated: false, updateStatusEffects: false));

        if (spirits.Count == 1 && IsTutorialEnabled)
            _regularSpiritViews[spirits[0]].Node.SetActive(false);

        MusicSwitchPoints?.ConfigureForState(StateController);
        yield return Start(StartGame(continuingGame));
    }

    /// <summary>From half a screen the player could neither play nor leave. The runner tells what went wrong, and the saved game stays.</summary>
    private Routine DoOrLeave(Routine steps)
    {
        var handle = Start(steps);

        while (!handle.IsDone)
            yield return null;

        if (handle.Error != null)
            LeaveAfterError();
    }

    private static void LeaveAfterError()
    {
        MenuController.Instance?.HasGameFailed = true;
        Leave();
    }

    /// <summary>A developer who came without the menus has nowhere to go back to.</summary>
    private static void Leave()
    {
        if (MenuController.Instance == null && DebugHelper.Instance != null)
            Screen.Quit();
        else
            MenuController.PopToRootViewController();
    }

    /// <summary>The rules run on the answer queue: with it they stop.</summary>
    protected virtual GameController SetupGameController(Game game)
    {
        var rules = new GameController(game) { StartRoutine = IntentManager!.Start, ExhaustRoutine = ExhaustRoutine };
        rules.OnActivationInvoker += HandleActivation;
        rules.OnExclusiveActivationInvoker += HandleExclusiveActivation;
        rules.OnDeactivationInvoker += HandleDeactivation;
        rules.OnActivationsEnabledChangedInvoker += HandleActivationsEnabledChanged;
        rules.OnActivationsEnabledChangedInvoker += _ => PowerProspects.Renew();
        rules.AddWillPerformActionHandler(ShouldHandleWillPerformAction, HandleWillPerformAction);
        rules.AddDidPerformActionHandler(ShouldHandleDidPerformAction, HandleDidPerformAction);

        if (SavesGame)
            KeepSaved(rules);

        return GameController = rules;
    }

    /// <summary>As long as the player is led, nothing is undone, and nothing saved in the middle of a phase that tells her what to do.</summary>
    private void ConfigureTutorial(GameController rules, bool continuingGame)
    {
        if (IsTutorialEnabled)
        {
            if (continuingGame && rules.StateController is { } state)
                TutorialManager!.RunState(state);

            TutorialManager!.CheckGuidedComplete(rules.Game);
        }

        rules.AllowIntraStateSaving = !IsTutorialEnabled || TutorialManager!.IsDecidingFreely;
        HUDView!.UndoButton!.Node.SetActive(!IsGuided);
    }

    private static void ExhaustRoutine(Routine routine)
    {
    }

    private Routine SetupIslandView(GameController rules)
    {
        var style = FindBoardStyle(rules, out bool useAlternateMaterial);
        Log.Debug("Loading island view from " + (style == BoardStyle.Classic2D ? "IslandView2D" : "IslandView3D"));
        IslandView = Assets.Template<IslandView>(style == BoardStyle.Classic2D ? "IslandView2D" : "IslandView3D")!.Create(World!);
        IslandView.SetRoom(MapRoom.BesideSpirits(IsInverted));

        GameSerializer.PiecePlaces = GameSerializer.FindPiecePlaces(rules.Game);

        if (GameSerializer.PiecePlaces is { } places && IslandView is IslandView3D solid)
            solid.Places = places;

        // The words of the tutorial lie beside the whole island.
        IslandView.FollowsEvents = !IsGuided;
        yield return Start(IslandView.ConfigureAsync(rules.IslandController, style, useAlternateMaterial, _oldIslandView));

        // While the old one is still whole.
        if (_oldIslandView != null)
            SoftSwitch.Dissolve();

        _oldIslandView?.Node.Destroy();
        _oldIslandView = null;
        IslandView.SetFullCardPanel(FullCardPanel!);
        Pace = IslandView.Node.Add<Pace>(pace => pace.GameViewController = this);
        Marks = IslandView.Node.Add<EventMarks>(marks => (marks.IslandView, marks.IsGuided) = (IslandView, () => IsGuided));
    }

    /// <summary>Without the menus there are no options either: the settings of this run decide.</summary>
    private static BoardStyle FindBoardStyle(GameController rules, out bool useAlternateMaterial)
    {
        bool isThematic = rules.IslandController.IsThematic;

        if (MenuController.Instance == null)
        {
            useAlternateMaterial = isThematic ? DebugHelper.Setting.AlternateThematicStyle : DebugHelper.Setting.AlternateBalancedStyle;
            return DebugHelper.Setting.BoardStyle;
        }

        useAlternateMaterial = TypedPreferences.GetBool(isThematic ? GameConstants.UseAlternateThematicMaterialKey : GameConstants.UseAlternateBalancedMaterialKey);
        return (BoardStyle)TypedPreferences.GetInt(GameConstants.BoardStyleKey, (int)BoardStyle.Textured3D);
    }

    /// <summary>From here on nothing of the game that is shown moves, answers or saves. What it left open is put away.</summary>
    private void CloseGame()
    {
        _canRunGame = false;
        _quietFrames = 0;
        _openings = 0;
        IsChangingFocus = false;
        Blocker?.SetActive(true);
        IntentManager!.StopAndClearQueue();
        _processingGameActions.Clear();
        AllowSubpanelAnimation(false);
        HandleDeactivation([.. _processingActivations]);
        AllowSubpanelAnimation(true);

        foreach (var button in ActivationButtons)
            button.ClearAndHide();

        RevealedCardsArea?.ResetAndClear();
        TemporaryFullCardPanel?.HideCard();
        StatePanel?.Cancel();
        DimmingPanel?.Hide(animated: false);
        FocusSpiritView!.Node.SetActive(false);
        _statusEffectLands.Clear();
        CleanupGameController();

        // There is one already when that game never became ready.
        if (_oldIslandView != null)
            IslandView?.Node.Destroy();
        else
            _oldIslandView = IslandView;

        IslandView = null;
    }

    /// <summary>Its routines have ended with the queue: nobody hears of it any more.</summary>
    private void CleanupGameController()
    {
        Log.Debug("CleanupGameController");
        GameController = null;
        _savePolicy?.GameController = null;
    }

    private Routine StartGame(bool continuingGame)
    {
        Log.Debug($"StartGame: {continuingGame}");
        IslandView!.FinishConfiguration();
        IslandView.ShowLandNumbers(TypedPreferences.GetBool(GameConstants.ShowLandNumbersKey));
        IslandView.SetBlockingPanels(BlockingPanels);

        if (StatePanel != null)
            Start(StatePanel.PaintPictures());

        ShowAllStatusEffects();

        DIZivuvaDedere.CheckForDisabledProgression(GameController!.SpiritControllers);
        Blocker?.SetActive(false);

        if (_isPregame)
        {
            yield return Start(RunPregame());
            yield break;
        }

        _savePolicy?.SaveIfNecessary();
        yield return Start(ComeIntoPicture());

        // A developer may want to see the set-up and no more.
        if (!DebugHelper.Setting.StartGame)
            yield break;

        if (continuingGame && StateController is { } state)
            AnnounceStep(state);

        // Whoever left before the first phase hasn't read everything.
        if (StateController == null && !_isRepeated && !IsTutorialEnabled)
            yield return Start(IntroduceModifiers(continuingGame));

        var start = IntentManager!.Drive(GameController!.StartGame(continuingGame, forceRebuildAdjacencyMatrix: false));

        while (!start.IsDone)
            yield return null;

        _canRunGame = true;
        _savePolicy?.LookForUndo();
        BoardLooks.ForgetOthers(IslandView.Boards.Count);
        Screen.TidyUp();
    }
}
