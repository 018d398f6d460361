using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Survives all scenes and makes music and sound effects known to the mixer as soon as they are finished.</summary>
public sealed class AudioController : Component, IStep
{
    /// <summary>Made once for the whole run, since the sounds are always the same.</summary>
    private static EffectMaker? _effects;

    private readonly HashSet<string> _reported = [];
    private List<string> _unfinished = [];

    public static AudioController? Instance { get; private set; }

    internal MusicShelf Music { get; } = new();

    /// <summary>All effects can be heard.</summary>
    public bool IsComplete => _unfinished.Count == 0;

    /// <summary>False if the tables of the sounds are missing or can't be read.</summary>
    internal static bool TryCreate()
    {
        _effects ??= Load();

        if (_effects == null)
            return false;

        var node = new Node(nameof(AudioController));
        node.Add<AudioController>();
        Scenes.Keep(node);
        return true;
    }

    /// <summary>One line in the log for each name, however often it is asked for.</summary>
    internal void CheckName(string effect)
    {
        if (!_effects!.Items.ContainsKey(effect) && _reported.Add(effect))
            Log.Warning($"There is no sound {effect}.");
    }

    void IStep.Step()
    {
        Music.Step();

        if (!IsComplete)
            _unfinished.RemoveAll(TryTake);
        else if (_effects!.TryTakeKept())
            TakeKept();
    }

    protected override void OnCreated()
    {
        Instance = this;
        _unfinished = [.. _effects!.Items.Keys];
    }

    protected override void OnDestroyed()
    {
        if (Instance == this)
            Instance = null;
    }

    /// <summary>They replace those that were kept in memory while the file was being written.</summary>
    private static void TakeKept()
    {
        foreach (string name in _effects!.Items.Keys)
            TryTake(name);

        Screen.TidyUp();
    }

    private static EffectMaker? Load()
    {
        if (Assets.Text("sounds/instruments") is not { } instruments || Assets.Text("sounds/effects") is not { } recipes)
        {
            Log.Error("The AudioController has no sounds: the tables in the folder \"sounds\" are missing.");
            return null;
        }

        try
        {
            return new(instruments, recipes);
        }
        catch (FormatException error)
        {
            Log.Error($"The AudioController has no sounds: the instruments can't be read. {error.Message}");
            return null;
        }
    }

    private static bool TryTake(string name)
    {
        var task = _effects!.Items[name];

        if (task.IsCompletedSuccessfully)
            Sound.Add(task.Result);
        else if (task.IsFaulted)
            Log.Error($"The sound {name} can't be made. {task.Exception.InnerException!.Message}");

        return task.IsCompleted;
    }
}
