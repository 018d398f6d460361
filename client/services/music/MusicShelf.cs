using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Emberveil.View.Synthesis;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>
/// Has the music played by workers from its scores, and keeps only what sounds or may come next: 96 seconds take 18 MB, on the disk as long as there is room.
/// One that was put away is back within a second.
/// </summary>
internal sealed class MusicShelf
{
    private readonly HashSet<string> _finished = [];
    private readonly HashSet<string> _failed = [];
    private IReadOnlyList<string> _wanted = [];
    private IReadOnlyList<string> _expected = [];
    private string[] _needed = [];
    private Action _play = static () => { };
    private (string Music, Task<SoundItem> Task)? _making;

    /// <summary>As long as there is something to be made.</summary>
    private Tapes? _tapes;

    /// <summary>Something large has been put away, but the collector hasn't been there yet.</summary>
    private bool _hasLeftovers;

    /// <summary>Without a device or with its slider at zero nobody hears it, so it need not be made.</summary>
    private static bool CanBeHeard => Sound.HasDevice && Sound.GetVolume(GameConstants.MusicCategory) > 0;

    /// <summary>Nothing that is to be heard now is still being made.</summary>
    public bool IsComplete => !_wanted.Any(IsComing);

    /// <param name="music">To be heard now.</param>
    /// <param name="play">Called again when one of them has arrived.</param>
    public void Want(IReadOnlyList<string> music, Action play)
    {
        (_wanted, _play) = (music, play);
        Arrange();
    }

    /// <summary>What may be wanted soon, the most urgent first.</summary>
    public void Expect(IReadOnlyList<string> music)
    {
        _expected = music;
        Arrange();
    }

    /// <summary>Not there yet, but there is a score of it.</summary>
    public bool IsComing(string music) => !Sound.Has(music) && !_failed.Contains(music) && FindScore(music) != null;

    /// <summary>Called each frame: one thing at a time.</summary>
    public void Step()
    {
        if (_making is { Task.IsCompleted: true } made)
        {
            _making = null;
            Take(made.Music, made.Task);
        }
        else if (_making == null && CanBeHeard && FindMissing() is { } next)
        {
            Begin(next);
        }
        else if (_making == null && _hasLeftovers)
        {
            TidyUp();
        }

        foreach (string music in _finished)
        {
            if (_needed.Contains(music) || Sound.IsPlaying(music))
                continue;

            Sound.Remove(music);
            _finished.Remove(music);
            _hasLeftovers = true;
            return;
        }
    }

    private static string? FindScore(string music) => Assets.Text("sounds/music/" + music);

    private static SoundItem Play(Score piece, Tapes tapes) =>
        new(piece.Name, GameConstants.MusicCategory, Performer.Play(piece, tapes, GameSerializer.PersistentDataPath).Finish()) { Loops = piece.IsLoop };

    private void Arrange() => _needed = [.. _wanted.Union(_expected)];

    private string? FindMissing()
    {
        foreach (string music in _needed)
            if (!_failed.Contains(music) && !Sound.Has(music))
                return music;

        return null;
    }

    private void Begin(string music)
    {
        if (FindScore(music) is not { } score)
        {
            _failed.Add(music);
            return;
        }

        string harmony = Assets.Text("sounds/harmony") ?? "", instruments = Assets.Text("sounds/instruments") ?? "";
        var tapes = _tapes ??= new();
        _hasLeftovers = true;
        _making = (music, Task.Run(() => Play(new(music, score, new(harmony), new(instruments)), tapes)));
    }

    private void TidyUp()
    {
        _hasLeftovers = false;
        _tapes?.Dispose();
        _tapes = null;
        Screen.TidyUp();
    }

    private void Take(string music, Task<SoundItem> task)
    {
        if (task.IsCompletedSuccessfully)
        {
            Sound.Add(task.Result);
            _finished.Add(music);
        }
        else
        {
            Log.Error($"The music {music} can't be played. {task.Exception!.InnerException!.Message}");
            _failed.Add(music);
        }

        if (_wanted.Contains(music))
            _play();
    }
}
