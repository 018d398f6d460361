using System.Diagnostics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Gallery;

/// <summary>Measures what a frame of the fullest game screen costs, with whatever OpenGL there is.</summary>
internal static class Bench
{
    private const int Frames = 200;

    public static int Run()
    {
        using var card = new OffscreenPainter();
        var scene = new BenchScene();
        var begin = Stopwatch.GetTimestamp();
        scene.Paint(card).Dispose();
        var stage = Stage.Stage.Current;
        Console.WriteLine($"first picture   {Stopwatch.GetElapsedTime(begin).TotalMilliseconds:0} ms");
        Measure("steps, pointer, layout", () => stage.Advance(1 / 60f));
        Measure("draw list", () => stage.Draw());
        Measure("whole frame, world kept", () => Frame(stage, card));
        Console.WriteLine("                " + card.Describe());
        Measure("whole frame, world drawn", () =>
        {
            BenchScene.Touch();
            Frame(stage, card);
        });
        Console.WriteLine("                " + card.Describe());
        return 0;
    }

    private static void Frame(Stage.Stage stage, OffscreenPainter card)
    {
        stage.Advance(1 / 60f);
        card.Draw(stage, Color.Black);
    }

    private static void Measure(string what, Action work)
    {
        for (int i = 0; i < Frames; i++)
            work();

        long bytes = GC.GetAllocatedBytesForCurrentThread();
        var begin = Stopwatch.GetTimestamp();

        for (int i = 0; i < Frames; i++)
            work();

        double milliseconds = Stopwatch.GetElapsedTime(begin).TotalMilliseconds / Frames;
        Console.WriteLine($"{what,-26} {milliseconds,7:0.00} ms {(GC.GetAllocatedBytesForCurrentThread() - bytes) / Frames,8} bytes");
    }
}
