using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Emberveil.View.Synthesis;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Plays all sound effects once, on workers, in the order in which they are written, and keeps them in a file for the next start.</summary>
internal sealed class EffectMaker
{
    private const string FileName = "effects.sounds";

    private readonly Dictionary<string, Task<SoundItem>> _items = [];
    private Task<IReadOnlyList<SoundItem>?>? _kept;

    public EffectMaker(string instruments, string recipes)
    {
        // Other tables and other instruments make other sounds.
        string path = Path.Combine(GameSerializer.PersistentDataPath, FileName), key = $"{typeof(EffectMaker).Module.ModuleVersionId}\n{instruments}\n{recipes}";

        if (SoundFile.Read(path, key) is { } kept)
        {
            foreach (var item in kept)
                _items[item.Name] = Task.FromResult(item);

            return;
        }

        var orchestra = new Orchestra(instruments);

        // The game itself starts at the same time and needs the other half of the machine.
        var workers = new ConcurrentExclusiveSchedulerPair(TaskScheduler.Default, Math.Max(1, Environment.ProcessorCount / 2)).ConcurrentScheduler;

        foreach (var (name, lines) in Recipe.Split(recipes))
            _items[name] = Task.Factory.StartNew(() => Make(new(lines, orchestra)), CancellationToken.None, TaskCreationOptions.None, workers);

        // With a sound that can't be made the file would hide the error at the next start.
        _kept = Task.WhenAll(_items.Values).ContinueWith(
            made => SoundFile.Write(path, key, made.Result) ? SoundFile.Read(path, key) : null,
            CancellationToken.None,
            TaskContinuationOptions.OnlyOnRanToCompletion,
            workers);
    }

    /// <summary>By name, finished or not.</summary>
    public IReadOnlyDictionary<string, Task<SoundItem>> Items => _items;

    /// <summary>True once, when the items come out of the file: there they take no memory before they are heard.</summary>
    public bool TryTakeKept()
    {
        if (_kept is not { IsCompleted: true } kept)
            return false;

        _kept = null;

        if (!kept.IsCompletedSuccessfully || kept.Result == null)
            return false;

        foreach (var item in kept.Result)
            _items[item.Name] = Task.FromResult(item);

        return true;
    }

    private static SoundItem Make(Recipe recipe)
    {
        using var tapes = new Tapes();
        return new(recipe.Name, GameConstants.EffectsCategory, [.. Enumerable.Range(0, recipe.Takes).Select(take => ToSample(Performer.Play(recipe, take, tapes)))]) { Gap = recipe.Gap };
    }

    private static Sample ToSample(Clip clip) => new(clip.Left, clip.Right);
}
