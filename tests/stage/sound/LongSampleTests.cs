using System.Runtime.InteropServices;

namespace Quillmarsh.Stage.Tests;

public sealed class LongSampleTests : IDisposable
{
    // Its end lies in the middle of what is read at once.
    private const int Length = 2 * Sample.Stretch + 5000;

    private readonly string _folder = Path.Combine(Path.GetTempPath(), Path.GetRandomFileName());
    private readonly float[] _left = [.. Enumerable.Range(0, Length).Select(static i => MathF.Sin(i * 0.01f) / 2)];
    private readonly float[] _right = [.. Enumerable.Range(0, Length).Select(static i => i / (4f * Length))];

    public void Dispose()
    {
        if (Directory.Exists(_folder))
            Directory.Delete(_folder, recursive: true);
        else
            File.Delete(_folder);
    }

    /// <summary>From the disk or, without room there, from memory: no frame is lost, at the seams of the loop neither.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void SoundsLikeAShortOne(bool hasRoom)
    {
        if (!hasRoom)
            File.WriteAllText(_folder, "A file where the folder should be.");

        var music = Write();
        Assert.Equal(hasRoom, music.IsInFile);
        Assert.All(Listen(new(_left, _right)).Zip(Listen(music)), static pair => Assert.InRange(Math.Abs(pair.First - pair.Second), 0, 2));
    }

    [Fact]
    public void LeavesNothingOnTheDisk()
    {
        var music = Write();
        Assert.Equal(Length, music.Length);
        Assert.Empty(OperatingSystem.IsWindows() ? [] : Directory.GetFiles(_folder));
    }

    /// <summary>In two parts, the later one first; the first one is made softer afterwards.</summary>
    private Sample Write()
    {
        const int half = Length / 2;
        var writer = new SampleWriter(_folder, Length);
        writer.Write(half, _left.AsSpan(half), _right.AsSpan(half));
        writer.Write(0, [.. _left[..half].Select(static value => 2 * value)], _right.AsSpan(0, half));
        float[] left = new float[half], right = new float[half];
        writer.Read(0, left, right);
        writer.Write(0, [.. left.Select(static value => value / 2)], right);
        return writer.Finish();
    }

    private static short[] Listen(Sample sample)
    {
        var mixer = new Mixer { HasOutput = true };
        mixer.Add(new("Music", "Music", sample) { Loops = true });
        mixer.Play("Music", start: 0.3);
        mixer.EndFrame(0);
        byte[] heard = new byte[Mixer.Block * 4 * 100];

        for (int block = 0; block < 100; block++)
            mixer.Mix(heard.AsSpan(block * Mixer.Block * 4, Mixer.Block * 4));

        return MemoryMarshal.Cast<byte, short>(heard).ToArray();
    }
}
