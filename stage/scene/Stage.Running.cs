namespace Quillmarsh.Stage;

/// <summary>Remembers what was started, for whoever asks why nothing happens.</summary>
public sealed partial class Stage
{
    private readonly List<(Component Owner, string Name, Handle Handle)> _running = [];
    private int _runningLimit = 64;

    internal Handle Start(Component owner, Routine routine)
    {
        var handle = Routines.Start(routine, owner);

        if (handle.IsDone)
            return handle;

        // Cleared only now and then: most routines are over long before.
        if (_running.Count >= _runningLimit)
        {
            ForgetEnded();
            _runningLimit = Math.Max(64, _running.Count * 2);
        }

        _running.Add((owner, routine.GetType().Name, handle));
        return handle;
    }

    /// <summary>Whole scenes hang on what they have started.</summary>
    private void ForgetEnded() => _running.RemoveAll(static started => started.Handle.IsDone);

    internal string DescribeRunning()
    {
        var names = _running.Where(started => !started.Handle.IsDone).Select(started => $"{started.Owner.GetType().Name}.{Readable(started.Name)}").ToList();
        return names.Count == 0 ? $"{Routines.AliveCount} routines" : $"{string.Join(", ", names)}; {Routines.AliveCount} routines in all";
    }

    /// <summary>The compiler calls the routine Foo "&lt;Foo&gt;d__7", and as a local function of Bar "&lt;&lt;Bar&gt;g__Foo|7_0&gt;d".</summary>
    private static string Readable(string name)
    {
        int local = name.IndexOf("g__", StringComparison.Ordinal);
        int start = local >= 0 ? local + 3 : name.LastIndexOf('<') + 1;
        int end = name.IndexOfAny(['>', '|'], start);
        return end > start ? name[start..end] : name;
    }
}
