using System.Runtime.CompilerServices;

namespace Quillmarsh.Stage.Tests;

/// <summary>Sounds that were made once and are kept in a file.</summary>
public sealed class SoundFileTests : IDisposable
{
    private readonly string _path = Path.Combine(Directory.CreateTempSubdirectory().FullName, "test.sounds");

    public void Dispose() => Directory.Delete(Path.GetDirectoryName(_path)!, recursive: true);

    [Fact]
    public void SoundsComeBackAsTheyWere()
    {
        Assert.Null(SoundFile.Read(_path, "key"));
        Write();
        var items = SoundFile.Read(_path, "key")!;

        Assert.Equal([("Drop", "Effects", false, 0.06, 2), ("Rain", "Music", true, 0, 1)], items.Select(item => (item.Name, item.Category, item.Loops, item.Gap, item.Takes.Count)));
        Assert.Equal(Tone(0.5f).Data, items[0].Takes[1].Data);
        Assert.Equal(Tone(-1).Data, items[1].Takes[0].Data);
        Assert.Null(SoundFile.Read(_path, "other key"));
    }

    /// <summary>Whatever the disk made of it: the sounds are made again.</summary>
    [Fact]
    public void ADamagedFileCountsAsNone()
    {
        Write();
        byte[] whole = File.ReadAllBytes(_path);

        for (int length = 0; length < whole.Length; length += 7)
        {
            File.WriteAllBytes(_path, whole[..length]);
            Assert.Null(SoundFile.Read(_path, "key"));
        }

        for (int place = "key".Length + 1; place < 60; place++)
        {
            byte[] damaged = [.. whole];
            damaged[place] = 0xFF;

            // Some damage isn't noticed: then the file stays open.
            string path = _path + place;
            File.WriteAllBytes(path, damaged);
            SoundFile.Read(path, "key");
        }
    }

    /// <summary>Over a long evening nearly all of them are heard once.</summary>
    [Fact]
    public void WhatWasPlayedDoesNotStayInMemory()
    {
        Write();
        var items = SoundFile.Read(_path, "key")!;
        var played = Play(items[0]);
        GC.Collect();

        Assert.False(played.IsAlive);
        Assert.Equal(Tone(0.5f).Data, items[0].Takes[1].Data);
    }

    /// <summary>A method of its own: nothing of it is on the stack any more when it has returned.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private static WeakReference Play(SoundItem item)
    {
        var mixer = new Mixer();
        mixer.Add(item);
        mixer.PlayMusic(item.Name);
        var data = new WeakReference(item.Takes[0].Open());
        mixer.StopAll(0);
        mixer.EndFrame(1);
        return data;
    }

    private static Sample Tone(float value) => new([0, value, 0.25f], [value, 0, 0]);

    private void Write() => Assert.True(SoundFile.Write(_path, "key", [new("Drop", "Effects", Tone(1), Tone(0.5f)) { Gap = 0.06 }, new("Rain", "Music", Tone(-1)) { Loops = true }]));
}
