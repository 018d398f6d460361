using Quillmarsh.Emberveil.View.Synthesis;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Plays all sound effects once, on workers, in the order in which they are written.</summary>
internal sealed class EffectMaker
{
    private readonly Dictionary<string, Task<SoundItem>> _items = [];

    public EffectMaker(string instruments, string recipes)
    {
        var orchestra = new Orchestra(instruments);

        // The game itself starts at the same time and needs the other half of the machine.
        var workers = new ConcurrentExclusiveSchedulerPair(TaskScheduler.Default, Math.Max(1, Environment.ProcessorCount / 2)).ConcurrentScheduler;

        foreach (var (name, lines) in Recipe.Split(recipes))
            _items[name] = Task.Factory.StartNew(() => Make(new(lines, orchestra)), CancellationToken.None, TaskCreationOptions.None, workers);
    }

    /// <summary>By name, finished or not.</summary>
    public IReadOnlyDictionary<string, Task<SoundItem>> Items => _items;

    private static SoundItem Make(Recipe recipe) =>
        new(recipe.Name, GameConstants.EffectsCategory, [.. Enumerable.Range(0, recipe.Takes).Select(take => ToSample(Performer.Play(recipe, take)))]) { Gap = recipe.Gap };

    private static Sample ToSample(Clip clip) => new(clip.Left, clip.Right);
}
