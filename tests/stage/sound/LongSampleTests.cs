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

        var music = Sample.CreateInFile(_left, _right, _folder);
        Assert.Equal(hasRoom, music.IsInFile);
        Assert.Equal(Listen(new(_left, _right)), Listen(music));
    }

    [Fact]
    public void LeavesNothingOnTheDisk()
    {
        var music = Sample.CreateInFile(_left, _right, _folder);
        Assert.Equal(Length, music.Length);
        Assert.Empty(OperatingSystem.IsWindows() ? [] : Directory.GetFiles(_folder));
    }

    private static byte[] Listen(Sample sample)
    {
        var mixer = new Mixer { HasOutput = true };
        mixer.Add(new("Music", "Music", sample) { Loops = true });
        mixer.Play("Music", start: 0.3);
        mixer.EndFrame(0);
        byte[] heard = new byte[Mixer.Block * 4 * 100];

        for (int block = 0; block < 100; block++)
            mixer.Mix(heard.AsSpan(block * Mixer.Block * 4, Mixer.Block * 4));

        return heard;
    }
}
