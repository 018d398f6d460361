using System.Reflection;

namespace Quillmarsh.Stage.Tests;

/// <summary>Reading recorded sounds.</summary>
public class OggFileTests
{
    /// <summary>The file holds 0.2 seconds of a tone of 440 hertz, one channel, 44100 frames a second.</summary>
    [Fact]
    public void AToneKeepsItsPitchAndLengthAtTheMixersRate()
    {
        var sample = OggFile.Read(Open());
        int waves = 0;

        for (int i = 1; i < sample.Length; i++)
        {
            Assert.Equal(sample.Data[2 * i], sample.Data[2 * i + 1]);
            waves += sample.Data[2 * i - 2] < 0 && sample.Data[2 * i] >= 0 ? 1 : 0;
        }

        Assert.Equal(0.2, sample.Seconds, 3);
        Assert.InRange(waves, 86, 89);
        Assert.InRange(sample.Data.Max(value => (int)value), 14_500, 17_500);
    }

    [Fact]
    public void ABrokenFileIsNamedSo()
    {
        Assert.Throws<InvalidDataException>(() => OggFile.Read(new MemoryStream(new byte[500])));
        Assert.Throws<InvalidDataException>(() => OggFile.Read(new MemoryStream()));
    }

    private static Stream Open() => Assembly.GetExecutingAssembly().GetManifestResourceStream("tone.ogg")!;
}
