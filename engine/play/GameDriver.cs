using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Play;

/// <summary>Runs a game without a screen, frame by frame or to its end, with a player who answers all prompts.</summary>
public sealed class GameDriver
{
    /// <summary>Far more than the longest step of the rules needs.</summary>
    private const int MostFramesWithoutAnswer = 10_000;

    /// <summary>Far more than the longest game has.</summary>
    private const int MostAnswers = 50_000;

    private readonly Runner _runner = new();
    private readonly GamePlayer _player;
    private readonly bool _isContinuing;
    private Handle? _running;
    private int _framesWithoutAnswer;
    private int _answers;

    public GameDriver(Game game, Func<GameController, GamePlayer> createPlayer, bool isContinuing = false)
    {
        _isContinuing = isContinuing;
        _runner.Failed += error => Problem ??= $"{error}";
        Rules = new GameController(game) { StartRoutine = routine => _runner.Start(routine) };
        Rules.OnExclusiveActivationInvoker += AnswerExclusiveOffer;
        _player = createPlayer(Rules);
    }

    /// <summary>A state has come to its end and the next one has not begun.</summary>
    public event Action? StateEnded;

    public GameController Rules { get; }

    /// <summary>Why the game can't go on; none for a game that runs or has ended by its rules.</summary>
    public string? Problem { get; private set; }

    public bool IsOver => Rules.IsGameOver || Problem != null;

    public void PlayToEnd()
    {
        while (!IsOver)
            Step();
    }

    /// <summary>One frame: what is under way goes on, or the next state begins, or the player answers.</summary>
    public void Step()
    {
        _running ??= _runner.Start(Rules.StartGame(_isContinuing, forceRebuildAdjacencyMatrix: false));
        _runner.Step();

        if (IsOver || !_running.IsDone)
        {
            CheckForStandstill();
            return;
        }

        if (Rules.IsReadyToEnterNextState)
        {
            _framesWithoutAnswer = 0;
            StateEnded?.Invoke();
            _running = _runner.Start(Rules.EnterNextState());
        }
        else if (Answer(Rules.Activations.Where(prompt => !prompt.IsWaiting)) is { } prompt)
        {
            _running = _runner.Start(prompt.Proceed());
        }
        else
        {
            CheckForStandstill();
        }
    }

    /// <summary>For reports of a game that doesn't go on.</summary>
    public string DescribePosition() =>
        $"State: {Rules.Game.State?.StateType}, turn {Rules.TurnIndex}. Unresolved: [{Rules.UnresolvedGameActions.ToCommaList()}]. "
        + $"Open prompts: [{Rules.Activations.ToCommaList(selectPredicate: DescribePrompt)}]";

    private Activation? Answer(IEnumerable<Activation> offered)
    {
        if (_player.Answer(offered) is not { } prompt)
            return null;

        _framesWithoutAnswer = 0;
        prompt.ViewWillCallProceed = true;

        if (++_answers > MostAnswers)
            Problem ??= $"The game doesn't end. {DescribePosition()}";

        return prompt;
    }

    /// <summary>The rules wait until this has ended.</summary>
    private Routine AnswerExclusiveOffer(IReadOnlyList<Activation> offered, ActivationGroup group)
    {
        while (!group.IsFinished && !Rules.IsGameOver)
            yield return Answer(offered.Where(prompt => prompt.IsActivated)) is { } prompt ? Rules.Run(prompt.Proceed()) : null;
    }

    private void CheckForStandstill()
    {
        if (!IsOver && ++_framesWithoutAnswer > MostFramesWithoutAnswer)
            Problem = $"The game stands still. {DescribePosition()}";
    }

    private static string DescribePrompt(Activation prompt) => $"{prompt} {(prompt.IsProceeding ? "proceeding" : prompt.IsEnabled ? "enabled" : "disabled")}";
}
