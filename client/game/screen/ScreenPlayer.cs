using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Play;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Plays in place of the person before the screen. Its answers take the same road as his.</summary>
public class ScreenPlayer : Component, IStep
{
    public GameViewController GameViewController = null!;
    public Func<GameController, GamePlayer> CreatePlayer = null!;

    /// <summary>So many seconds the player looks before he answers.</summary>
    public float Pause;

    /// <summary>And this many before he clicks away what is to be read.</summary>
    public float ReadingPause;

    private ScreenReader? _reader;
    private GameController? _rules;
    private GamePlayer? _player;
    private float _waited;

    /// <summary>Whatever the rules wait for comes first: other answers would wait, too.</summary>
    public static List<Activation> FindQuestions(GameViewController screen)
    {
        List<Activation> all = [.. screen.FindActivations<Activation>()], awaited = all.FindAll(static question => question.IsWaiting);
        return awaited.Count > 0 ? awaited : all;
    }

    public void Step()
    {
        if (!GameViewController.IsWaitingForPlayer)
        {
            _waited = 0;
            return;
        }

        _waited += Clock.Delta;

        if (_waited < Pause)
            return;

        // Another game after each undo.
        if (_rules != GameViewController.GameController)
            _player = CreatePlayer(_rules = GameViewController.GameController!);

        if (_player!.Answer(FindQuestions(GameViewController)) is { } answered && GameViewController.IsAllowedToProceed(answered))
            GameViewController.IntentManager!.AddIntent(new GivenIntent(answered));
    }

    protected override void OnEnabled()
    {
        _reader ??= Node.Add<ScreenReader>(reader => (reader.GameViewController, reader.Pause) = (GameViewController, ReadingPause));
        _reader.Enabled = true;
    }

    protected override void OnDisabled() => _reader!.Enabled = false;
}
