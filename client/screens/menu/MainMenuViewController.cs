using System.Numerics;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The main menu: the root of all screens.</summary>
public sealed partial class MainMenuViewController : ViewController, IStep
{
    /// <summary>Shown only with a game to go on with.</summary>
    public MainMenuButton ContinueButton = null!;

    public Node QuitConfirmPopup = null!;

    /// <summary>Says what went wrong with the player's files.</summary>
    public Label NoticeLabel = null!;

    /// <summary>Waits outside until it has something to tell.</summary>
    public NewsPanel NewsPanel = null!;
    public Vector3 NewsOffScreen;

    private bool _newsShown;

    void IStep.Step()
    {
        if (_animationFinished && !_newsShown && NewsPanel.Loaded)
        {
            _newsShown = true;
            NewsPanel.Node.MoveTo(NewsPanel.Node.LocalPosition - NewsOffScreen, GameConstants.UseInstantAnimations ? 0 : 1);
        }

        if (!MenuController.ShouldGoBack(this))
            return;

        Log.Debug("Back pressed!");

        if (IntroPanel.IsActive)
            LeaveIntroduction();
        else if (_animationFinished)
            QuitConfirmPopup.SetActive(true);
        else
            FinishIntro();
    }

    protected override void OnStarted()
    {
        MenuController.RegisterForBackButton(this);
        MenuController.SetRootViewController();
        NewsPanel.Node.LocalPosition += NewsOffScreen;
        EndGameDataContainer.DestroyInstance();
        NewGameDataContainer.DestroyInstance();

        bool hasContinue = GameSerializer.HasContinue();
        var lastGame = GameSerializer.LoadContinueGame(null);
        Log.Debug($"Has continue: {hasContinue} is valid: {lastGame != null}");
        ContinueButton.Node.SetActive(lastGame != null);
        ChooseMainButton();
        BeginIntro();
        UpdateAnimationsEnabled(!GameConstants.UseInstantAnimations);
        SignIn();
        ShowNotice(PlayerFiles.FindProblem(hasContinue && lastGame == null, MenuController.Instance is { HasGameFailed: true }));
        MenuController.Instance?.HasGameFailed = false;

        // The player may have left in the middle of a step, which is lost.
        if (lastGame != null)
            DIZivuvaDedere.GoOnFrom(lastGame);

        Start(BeginRest());
    }

    /// <summary>What can't be seen comes after the picture of the menu: the workers are needed for that.</summary>
    private static Routine BeginRest()
    {
        const float longestWait = 1;

        // The first picture asks for its parts.
        yield return Wait.EndOfFrame;

        for (float waited = 0; Assets.IsWorking && waited < longestWait; waited += Clock.RealDelta)
            yield return null;

        MusicHelper.EnsureStemsPlaying(GameConstants.MusicStemsDefault);
        PrepareNextScreens();
    }

    /// <summary>From here on deeds count.</summary>
    private static void SignIn()
    {
        SocialHelper.SetInstanceIfNull(new DIZivuvaDedere());
        SocialHelper.InitializeStuff();
        SocialHelper.AuthenticateIfNecessary(static (success, _) =>
        {
            if (!success)
                return;

            Log.Debug("Social user is " + SocialHelper.Service!.UserName);

            // It exists since the end of the guided part.
            if (GameConstants.HasFinishedTutorial)
                SocialHelper.AwardAchievement(DIZivuvaDedere.Achievement_FinishTutorial);
        });
    }

    /// <summary>Painted while the player looks at the menu: the screens behind it, and the board of the first game.</summary>
    private static void PrepareNextScreens()
    {
        foreach (string picture in (string[])[ScreenPictures.Sea, ScreenPictures.Night])
            Assets.LoadSprite(picture, static _ => { });

        BoardLooks.Load("C", 0, GameConstants.IsThematicStyleFromPreferences(isThematic: false), isFlat: false);
    }

    private void ShowNotice(string? text)
    {
        NoticeLabel.Text = text ?? "";
        NoticeLabel.Node.Parent!.SetActive(text != null);
    }

    /// <summary>One entry stands out: the first one that is there.</summary>
    private void ChooseMainButton()
    {
        if (EnumerateButtons().FirstOrDefault(button => button.Node.IsActive) is { } button)
            MainMenuTemplate.MakeMain(button);
    }

    /// <summary>Those with flags, from the left to the right.</summary>
    private IEnumerable<MainMenuButton> EnumerateButtons() =>
        Buttons.SelectMany(button => (MainMenuButton?[])[button, button.NextButton]).OfType<MainMenuButton>().OrderBy(button => button.Node.Position.X);
}
