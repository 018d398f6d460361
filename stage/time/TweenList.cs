/*
 * Keeps running tweens in the order they were added and advances them on each Step. Kill only
 * stops its matches; the end of Step drops whatever is done.
 */
namespace Quillmarsh.Stage;

/// <summary>The running tweens of one stage.</summary>
internal sealed class TweenList(Stage stage)
{
    private readonly List<Tween> _tweens = [];
    private readonly Action<Tween> _advance = tween => tween.Advance(stage.Now, stage.LastInput);

    /// <summary>Nothing moves before the player does.</summary>
    public bool IsAtRest => _tweens.TrueForAll(static tween => tween.IsResting);

    /// <summary>Zero seconds: the end value inside the call.</summary>
    public T Add<T>(T tween, object target, Node? home, float seconds)
        where T : Tween
    {
        tween.Prepare(target, home, stage.Now, seconds);

        // Listed tweens have a positive length, by which Advance divides. A tween completed here
        // runs a later Then callback at once.
        if (seconds <= 0)
            tween.Complete();
        else
            _tweens.Add(tween);

        return tween;
    }

    public int Kill(object target)
    {
        int killed = 0;

        for (int i = 0; i < _tweens.Count; i++)
        {
            if (_tweens[i].IsDone || !ReferenceEquals(_tweens[i].Target, target))
                continue;

            _tweens[i].Stop();
            killed++;
        }

        return killed;
    }

    public void Step()
    {
        // The count is taken first, so a tween added by a callback waits for the next Step.
        for (int i = 0, count = _tweens.Count; i < count; i++)
        {
            if (_tweens[i].IsDone)
                continue;

            stage.IsPulsing = _tweens[i].IsEndless;
            stage.Try(_tweens[i], _advance);
            stage.IsPulsing = false;
        }

        _tweens.RemoveAll(static tween => tween.IsDone);
    }
}
