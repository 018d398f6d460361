using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The end of a game: who has won, how, and what now.</summary>
public sealed partial class EndGameViewController : ViewController, IStep
{
    private const float FadeSeconds = 3;

    /// <summary>Covers the screen and fades away.</summary>
    public Image FadeImage = null!;

    public Image Background = null!;

    /// <summary>The light of a victory.</summary>
    public Node Rays = null!;

    public Button TryAgainButton = null!;
    public Button MainMenuButton = null!;
    public EndGamePanel WinPanel = null!;
    public EndGamePanel LosePanel = null!;
    public Node LevelUpPanel = null!;

    /// <summary>Tells whoever has won what comes next.</summary>
    public Label NextLabel = null!;

    /// <summary>The button to rise by goes, and others take its place.</summary>
    public DoubleClickGuard ButtonGuard = null!;
    public Node ReducedDifficultyIndicator = null!;
    public Button StatisticsButton = null!;
    public StatisticsPanel StatisticsPanel = null!;

    private GameController _gameController = null!;

    /// <summary>Easier only by what all beginners get: such a player has chosen nothing, and his records are still to begin.</summary>
    private bool _isBeginnersGame;

    public void TryAgainClicked()
    {
        if (EndGameDataContainer.Instance == null)
            return;

        NewGameDataContainer.CreateInstance(dontDestroy: true).ConfigureFromGame(_gameController.Game);
        MenuController.PushViewController(AppScreens.Loading);
    }

    /// <summary>Details and sharing are still there. The player has said how experienced he is, so the main menu won't ask.</summary>
    public void LevelUpClicked()
    {
        TypedPreferences.SetBool(GameConstants.MainMenuIntroPopupHasBeenShownKey, true);
        GameConstants.SetPlayerExperienceLevel(PlayerExperienceLevel.Intermediate);
        LevelUpPanel.SetActive(false);
        ButtonGuard.Begin();
        MainMenuButton.MakeMain();
        NextLabel.Text = "You now play as Intermediate. Your next game begins in the main menu, with New Game or Quick Play.";
    }

    /// <summary>Everything below was left behind by the game: there is no way back but to the menu.</summary>
    public void MainMenuClicked() => MenuController.PopToRootViewController();

    void IStep.Step()
    {
        if (!MenuController.ShouldGoBack(this))
            return;

        if (DetailsPanel.IsActive)
            ToggleDetails();
        else
            MainMenuClicked();
    }

    protected override void OnStarted()
    {
        if (EndGameDataContainer.Instance is not { GameOverAction: { } gameOver } container)
        {
            Log.Warning("End game data container is null!");
            MenuController.PopToRootViewController();
            return;
        }

        MenuController.RegisterForBackButton(this);
        _gameController = gameOver.GameController!;

        if (!container.SocialRecorded)
            DIZivuvaDedere.RecordEndGame(_gameController, container.IsTutorialEnabled);

        container.SocialRecorded = true;
        ShowResult(gameOver.EndingResult);
        Start(Open(GameOverAction.IsWin(gameOver.EndingResult)));
    }

    private void ShowResult(EndingResult ending)
    {
        bool isWin = GameOverAction.IsWin(ending), isReduced = _gameController.UsingReducedDifficulty;
        bool isBeginner = GameConstants.GetPlayerExperienceLevel() == PlayerExperienceLevel.Beginner, isEasierThanUsual = _gameController.Game.IsEasierThanForBeginners;
        _isBeginnersGame = isBeginner && isReduced && !isEasierThanUsual;
        _sharingText = ResultTexts.FindSharingText(isWin);
        Background.Sprite = Assets.Sprite(ScreenPictures.FindEnding(isWin));
        Rays.SetActive(isWin);
        WinPanel.Node.SetActive(isWin);
        LosePanel.Node.SetActive(!isWin);
        var panel = isWin ? WinPanel : LosePanel;
        panel.Configure(_gameController, ResultTexts.Find(ending, _gameController));
        ShowScore(_gameController);
        PlaceScore(panel.SpiritParent);
        StatisticsPanel.Configure(_gameController, showLocalTotal: true, showGlobalTotal: true, globalHistory: 0);
        StatisticsButton.Node.SetActive(!isReduced);

        // Further help shows that the next level is too early.
        bool canRise = isWin && isBeginner && !isEasierThanUsual;
        LevelUpPanel.SetActive(canRise);
        string news = _isBeginnersGame ? "you choose your own Power Cards, a blight card joins the game, and your records begin." : "Quick Play brings adversaries, and lets you choose your own Power Cards.";
        NextLabel.Text = canRise ? "New: " + news : isWin ? DIZivuvaDedere.FindNext(_gameController.Game) : "";
        TryAgainButton.Node.SetActive(!isWin);
        ReducedDifficultyIndicator.SetActive(isReduced);
        ReducedDifficultyIndicator.Get<Label>()!.Text = ReducedMark + (_isBeginnersGame ? " beginner rules" : " easier");

        // There is always one thing to do next.
        if (isWin && !canRise)
            MainMenuButton.MakeMain();

        if (!GameConstants.UseInstantAnimations)
        {
            FadeImage.Color = FindFadeColor(isWin);
            FadeImage.Node.SetActive(true);

            // It stands above the colour, beside the word that has been there for a while.
            panel.Title.WaitIn(FadeImage.Color);
            panel.ResultLabel.Color = Color.White.WithAlpha(0);
        }
    }

    /// <summary>Neither the sky nor the island comes later than the rest.</summary>
    private Routine Open(bool isWin)
    {
        const float longestWait = 3;
        float end = Clock.Now + longestWait;
        var sky = Background.Prepare();
        yield return Start(ShowIsland(isWin));

        if (!FadeImage.Node.IsActive)
            yield break;

        yield return Wait.Until(() => sky.IsDone || Clock.Now > end);

        var panel = isWin ? WinPanel : LosePanel;
        panel.Title.ComeBack(FadeSeconds);
        panel.ResultLabel.ColorTo(Color.White, FadeSeconds);
        FadeImage.ColorTo(FadeImage.Color.WithAlpha(0), FadeSeconds).With(Ease.CubicOut).Then(() => FadeImage.Node.SetActive(false));
    }

    private Color FindFadeColor(bool isWin) => !isWin
        ? GameConstants.GameOverLoseColor
        : _gameController.IslandController.IsThematic ? GameConstants.GameOverThematicWinColor : GameConstants.GameOverWinColor;
}
