using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>A game in two clicks: how many spirits, how hard? Beginners are asked nothing.</summary>
public sealed class QuickPlayMenu : Component
{
    /// <summary>Leaves the choice to what suits the player's experience.</summary>
    public const int Any = -1;

    public Node PlayersPanel = null!;
    public Node DifficultyPanel = null!;
    public Node WaitingPanel = null!;
    public Button[] DifficultyButtons = [];

    /// <summary>Each asks for one spirit more than the one before.</summary>
    public Button[] PlayersButtons = [];

    public HideOnClick HideOnClick = null!;
    public Label DefaultPlayersLabel = null!;
    public Label DefaultDifficultyLabel = null!;

    private int _players;

    /// <summary>Whether the game in progress may go. That is the last question: until then the player may still cancel.</summary>
    public Action<Action> AskBefore { get; set; } = static begin => begin();

    public void Show()
    {
        EVAnalyticsHelper.LogQuickPlayEvent("Quick Play Clicked");
        int level = (int)GameConstants.GetPlayerExperienceLevel();

        if (level == (int)PlayerExperienceLevel.Beginner)
        {
            Begin(Any, Any, Any);
            return;
        }

        int ready = GameConstants.AvailableSpirits.Count, most = Math.Min(GameConstants.MaxSpiritsByExperienceLevel[level], ready);
        int min = GameConstants.MinDifficultyByExperienceLevel[level], max = GameConstants.MaxDifficultyByExperienceLevel[level];
        DefaultPlayersLabel.Text = $"1-{most}";
        DefaultDifficultyLabel.Text = min == max ? $"{min}" : $"{min}-{max}";

        for (int i = 0; i < PlayersButtons.Length; i++)
            PlayersButtons[i].Node.SetActive(i < ready);

        Node.SetActive(true);
        Open(PlayersPanel);
    }

    /// <param name="number">Of spirits, or <see cref="Any"/>.</param>
    public void PlayersClicked(int number)
    {
        _players = number;
        EVAnalyticsHelper.LogQuickPlayEvent("Quick Play Players Clicked", number);

        // Only adversaries make a game harder; without any there is nothing to choose.
        if (GameConstants.AvailableAdversaries.Count > 0)
            Open(DifficultyPanel);
        else
            Begin(number, Any, Any);
    }

    /// <param name="min">Where the band of a button begins, or <see cref="Any"/>.</param>
    public void DifficultyClicked(int min)
    {
        EVAnalyticsHelper.LogQuickPlayEvent("Quick Play Difficulty Clicked", _players, min);
        Begin(_players, min, FindMaxDifficulty(min));
    }

    public Routine Go(int players, int min, int max)
    {
        var setup = NewGameDataContainer.CreateInstance(dontDestroy: true);
        yield return Start(setup.ConfigureForQuickPlay(players, min, max));
        MenuController.PushViewController(AppScreens.Loading);
    }

    public static int FindMaxDifficulty(int min) => min switch
    {
        0 => 3,
        4 => 5,
        6 => 7,
        8 => 10,
        11 => 13,
        _ => Any,
    };

    private void Begin(int players, int min, int max) => AskBefore(() =>
    {
        // From here on there is no way back.
        Node.SetActive(true);
        Open(WaitingPanel);

        foreach (var button in DifficultyButtons)
            button.Interactable = false;

        HideOnClick.Enabled = false;
        HideOnClick.Node.Get<Button>()!.Interactable = false;
        Start(Go(players, min, max));
    });

    private void Open(Node? panel)
    {
        foreach (var other in (Node[])[PlayersPanel, DifficultyPanel, WaitingPanel])
            other.SetActive(other == panel);
    }
}
