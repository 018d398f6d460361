using System.Collections.Concurrent;
using System.Diagnostics;
using Quillmarsh.Emberveil.Engine.Play;

namespace Quillmarsh.Emberveil.Simulate;

/// <summary>Reports a rule that runs in circles within one frame and ends the program: nothing else could stop such a rule.</summary>
internal sealed class HangWatch : IDisposable
{
    /// <summary>A thousand times as long as a state takes, and many times as long as a player plans.</summary>
    private static readonly TimeSpan _longest = TimeSpan.FromSeconds(60);

    private readonly ConcurrentDictionary<GameTrial, (int Seed, int StateIndex, long Start)> _running = new();
    private readonly TextWriter _output;
    private readonly Timer _timer;

    public HangWatch(TextWriter output)
    {
        _output = output;
        _timer = new Timer(_ => Check(), null, _longest, TimeSpan.FromSeconds(5));
    }

    public void Play(int seed, GameTrial trial)
    {
        _running[trial] = (seed, trial.Rules.StateIndex, Stopwatch.GetTimestamp());
        trial.PlayToEnd();
        _running.TryRemove(trial, out _);
    }

    public void Dispose() => _timer.Dispose();

    private void Check()
    {
        foreach (var (trial, known) in _running)
        {
            var (seed, stateIndex, start) = known;

            if (trial.Rules.StateIndex != stateIndex)
                _ = _running.TryUpdate(trial, (seed, trial.Rules.StateIndex, Stopwatch.GetTimestamp()), known);

            if (trial.Rules.StateIndex != stateIndex || Stopwatch.GetElapsedTime(start) < _longest)
                continue;

            _output.WriteLine($"error with seed {seed}: a rule never ends. {trial.DescribePosition()}");
            _output.Flush();
            Environment.Exit(1);
        }
    }
}
