using System.Runtime;
using SkiaSharp;

namespace Quillmarsh.Stage;

/// <summary>Gives memory back in moments in which nothing moves: that takes longer than a frame.</summary>
internal sealed class MemoryKeeper
{
    /// <summary>Seconds without a change. The player looks at what is new, or thinks.</summary>
    private const double Still = 0.4;

    /// <summary>A hasty player grants no such moment; then it has to be this one.</summary>
    private const double LongestWait = 10;

    /// <summary>What many small things leave behind in a long game.</summary>
    private const double SecondsBetween = 60;

    private bool _hasLeftovers;
    private double? _waitsSince;
    private double _last;

    /// <summary>Something large has come and gone.</summary>
    public void TidyUp() => _hasLeftovers = true;

    /// <param name="now">Seconds.</param>
    /// <param name="lastChange">Since then the picture has stood still, apart from pulses.</param>
    /// <param name="store">What it holds for other screens goes, too.</param>
    public void Step(double now, double lastChange, AssetStore store)
    {
        _waitsSince = _hasLeftovers ? _waitsSince ?? now : null;
        bool isStill = now - lastChange > Still;
        bool isTime = _hasLeftovers ? isStill || now - _waitsSince > LongestWait : isStill && lastChange > _last && now - _last > SecondsBetween;

        if (!isTime)
            return;

        _last = now;

        if (_hasLeftovers)
            Clear(store);

        NativeMemory.GiveBack();
    }

    private void Clear(AssetStore store)
    {
        _hasLeftovers = false;
        store.Pages.DropGone();

        // By itself the collector would keep the room for the next island.
        GCSettings.LargeObjectHeapCompactionMode = GCLargeObjectHeapCompactionMode.CompactOnce;
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);

        // Pictures whose owners are gone let go of their pixels.
        GC.WaitForPendingFinalizers();
        SKGraphics.PurgeResourceCache();
    }
}
