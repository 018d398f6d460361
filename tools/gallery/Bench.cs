using System.Diagnostics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Gallery;

/// <summary>Measures what a frame of the fullest game screen costs, with whatever OpenGL there is.</summary>
internal static class Bench
{
    private const int Frames = 200;
    private const int Voices = 22;
    private static readonly TimeSpan WarmUp = TimeSpan.FromSeconds(1);

    public static int Run()
    {
        using var gpu = new OffscreenPainter { HasFineTextures = false };
        var scene = new BenchScene();
        var begin = Stopwatch.GetTimestamp();
        scene.Paint(gpu).Dispose();
        var stage = Stage.Stage.Current;
        Console.WriteLine($"first picture   {Stopwatch.GetElapsedTime(begin).TotalMilliseconds:0} ms");
        Measure("steps, pointer, layout", () => stage.Advance(1 / 60f));
        Measure("draw list", () => stage.Draw());
        MeasureFrames(stage, gpu);
        stage.Resize(1280, 720);
        Console.WriteLine("at 1280 x 720");
        MeasureFrames(stage, gpu);
        stage.Resize(1920, 1080);
        Measure("interface on the processor", () => SkiaPainter.Paint(stage.Draw(), Color.Black).Dispose(), frames: 5);
        MeasureGrowingCard(stage);
        MeasureSound();
        return 0;
    }

    private static void MeasureFrames(Stage.Stage stage, OffscreenPainter gpu)
    {
        Measure("whole frame, world kept", () => Frame(stage, gpu));
        Measure("whole frame, world drawn", () =>
        {
            BenchScene.Touch();
            Frame(stage, gpu);
        });
        Measure("whole frame, a piece moves", () =>
        {
            BenchScene.MovePiece();
            Frame(stage, gpu);
        });
        Console.WriteLine("                " + gpu.Describe());
    }

    private static void Frame(Stage.Stage stage, OffscreenPainter gpu)
    {
        stage.Advance(1 / 60f);
        gpu.Draw(stage, Color.Black);
    }

    /// <summary>Its pictures were asked for before, as the game's loading screen does, but never shown.</summary>
    private static void MeasureGrowingCard(Stage.Stage stage)
    {
        Assets.Synchronous = false;

        foreach (string picture in BenchScene.CardPictures)
            for (var load = Assets.LoadSprite(picture, _ => { }); !load.IsDone;)
                stage.Advance(0);

        BenchScene.Card.LocalScale = new(0.18f);
        BenchScene.Card.SetActive(true);
        var growing = BenchScene.Card.ScaleTo(1.2f, 0.7f);
        var times = new List<double>();

        while (!growing.IsDone)
        {
            var begin = Stopwatch.GetTimestamp();
            stage.Advance(1 / 60f);
            stage.Draw();
            times.Add(Stopwatch.GetElapsedTime(begin).TotalMilliseconds);
        }

        Console.WriteLine($"{"card that grows",-26} {times.Average(),7:0.00} ms, the longest frame {times.Max():0.0} ms");
    }

    private static void MeasureSound()
    {
        var mixer = new Mixer { HasOutput = true };
        float[] silence = new float[Mixer.Rate];
        mixer.Add(new("Hum", "Music", new Sample(silence, silence)) { Loops = true });

        for (int i = 0; i < Voices; i++)
            mixer.Play("Hum");

        mixer.EndFrame(0);
        byte[] block = new byte[Mixer.Block * 4];
        Measure($"{Voices} voices, 21 ms of sound", () => mixer.Mix(block));
    }

    private static void Measure(string what, Action work, int frames = Frames)
    {
        // The compiler makes its fast code only after a while.
        var begin = Stopwatch.GetTimestamp();

        while (Stopwatch.GetElapsedTime(begin) < WarmUp)
            work();

        long bytes = GC.GetAllocatedBytesForCurrentThread();
        begin = Stopwatch.GetTimestamp();

        for (int i = 0; i < frames; i++)
            work();

        double milliseconds = Stopwatch.GetElapsedTime(begin).TotalMilliseconds / frames;
        Console.WriteLine($"{what,-26} {milliseconds,7:0.00} ms {(GC.GetAllocatedBytesForCurrentThread() - bytes) / frames,8} bytes");
    }
}
