using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Play;

/// <summary>
/// Plays a game to its end, looks for faults after every state and keeps all that would have been saved. From each of these
/// files the game must go on to the same end.
/// </summary>
public sealed class GameTrial
{
    private readonly Func<GameController, GamePlayer> _createPlayer;
    private readonly GameDriver _driver;
    private readonly List<string> _faults = [];
    private readonly HashSet<string> _knownFaults = [];
    private readonly List<(byte[] Bytes, string Moment)> _continueFiles = [];

    public GameTrial(Game game, Func<GameController, GamePlayer> createPlayer)
        : this(game, createPlayer, isContinuing: false)
    {
    }

    private GameTrial(Game game, Func<GameController, GamePlayer> createPlayer, bool isContinuing)
    {
        _createPlayer = createPlayer;
        _driver = new GameDriver(game, createPlayer, isContinuing);
        _driver.StateEnded += CheckPosition;
    }

    public GameController Rules => _driver.Rules;

    /// <summary>Empty for a sound game.</summary>
    public IReadOnlyList<string> Faults => _faults;

    /// <summary>In the order in which they would have been written, each with the moment for a report.</summary>
    public IReadOnlyList<(byte[] Bytes, string Moment)> ContinueFiles => _continueFiles;

    private string Moment => $"{Rules.Game.State?.StateType}, turn {Rules.TurnIndex}";

    /// <summary>Call it before the game is played.</summary>
    public void KeepContinueFiles()
    {
        Save();
        Rules.OnSuggestSaveInvoker += Save;
    }

    public void PlayToEnd()
    {
        _driver.PlayToEnd();

        if (_driver.Problem is { } problem)
            _faults.Add(problem);
    }

    public string DescribePosition() => _driver.DescribePosition();

    /// <summary>The same player takes the game up again where the file was written.</summary>
    public GameTrial Resume(byte[] continueFile) => new((Game)SaveFormat.Read(continueFile), _createPlayer, isContinuing: true);

    /// <summary>Most faults stay once they are there; when they came tells most about them.</summary>
    private void CheckPosition()
    {
        foreach (string fault in GameCheck.FindFaults(Rules).Where(_knownFaults.Add))
            _faults.Add($"{Moment}: {fault}");
    }

    private void Save()
    {
        if (!Rules.IsGameOver)
            _continueFiles.Add((SaveFormat.Write(Rules.Game), Moment));
    }
}
