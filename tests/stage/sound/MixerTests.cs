using System.Buffers.Binary;

namespace Quillmarsh.Stage.Tests;

/// <summary>Voices keep in step and fade without a click.</summary>
public class MixerTests
{
    private const int Length = 10_000;

    private readonly Mixer _mixer = new() { HasOutput = true };
    private readonly byte[] _block = new byte[Mixer.Block * 4];

    public MixerTests()
    {
        // Rising from nothing to a quarter on the left, a constant tenth on the right.
        _mixer.Add(new("Lead", "Music", Ramp()) { Loops = true });
        _mixer.Add(new("Bed", "Music", Ramp()) { Loops = true });
        _mixer.Add(new("Click", "Effects", Ramp()));
    }

    [Fact]
    public void StemsStayInStepHoweverTheyJoinAndLoop()
    {
        var lead = _mixer.Play("Lead", start: 0.05)!;
        Mix(frames: 7);

        // The stream goes on between the order and the end of the game's frame.
        var bed = _mixer.Join("Bed", lead, 0.5)!;
        Mix(blocks: 3);
        _mixer.EndFrame(0);
        Assert.Equal(lead.Position, bed.Position);

        Mix(frames: 500);
        Assert.Equal(lead.Position, bed.Position);
        Assert.Equal((2400 + 510L * Mixer.Block) % Length, lead.Position);

        // One that is longer joins where it would be if it had played from the beginning.
        _mixer.Add(new("Long", "Music", new Sample(new float[3 * Length], new float[3 * Length])) { Loops = true });
        Assert.Equal((2400 + 510L * Mixer.Block) % (3 * Length), _mixer.Join("Long", bed, 0)!.Position);
    }

    [Fact]
    public void WhatBeginsInOneFrameBeginsTogether()
    {
        var lead = _mixer.Play("Lead")!;
        Mix(blocks: 2);
        var bed = _mixer.Play("Bed")!;
        Mix(frames: 1);

        Assert.Equal(lead.Position, bed.Position);
        Assert.Equal(Mixer.Block, lead.Position);
    }

    [Fact]
    public void AFadeTurnsRoundFromItsPresentVolume()
    {
        var lead = _mixer.Play("Lead")!;
        var bed = _mixer.Join("Bed", lead, 0)!;
        Mix(frames: 3);
        float full = Right();

        _mixer.Stop(bed, Mixer.Block * 4.0 / Mixer.Rate);
        Mix(frames: 2);
        float half = Right();
        Assert.Equal(full * 0.75f, half, 2);

        Assert.Same(bed, _mixer.Join("Bed", lead, Mixer.Block * 4.0 / Mixer.Rate));
        Mix(frames: 1);
        Assert.True(Right() > half);
        Mix(frames: 3);
        Assert.Equal(full, Right(), 3);

        _mixer.Stop("Bed", 0.01);
        Mix(frames: 2);
        Assert.False(bed.IsPlaying);
        Assert.Equal(full / 2, Right(), 3);
    }

    /// <summary>No step of the volume is heard as a click, wherever a sound begins, ends or is made softer.</summary>
    [Theory]
    [InlineData(0.1)]
    [InlineData(0)]
    public void NothingClicks(double start)
    {
        var voice = _mixer.Play("Lead", start: start)!;
        _mixer.EndFrame(0);
        short last = 0;

        foreach (var change in (Action[])[() => { }, () => _mixer.SetVolume("Music", 0.2f), () => _mixer.SetVolume("Music", 1), () => _mixer.Stop(voice, 0), () => { }])
        {
            change();
            _mixer.Mix(_block);

            for (int i = 0; i < Mixer.Block; i++)
            {
                short next = BinaryPrimitives.ReadInt16LittleEndian(_block.AsSpan(4 * i + 2));
                Assert.InRange(Math.Abs(next - last), 0, 20);
                last = next;
            }
        }

        Assert.False(voice.IsPlaying);
        Assert.Equal(0, last);
    }

    /// <summary>The first frame of an effect is its attack; that of a loop rings on from its end, which nobody has heard yet.</summary>
    [Theory]
    [InlineData("Click", 0.1f)]
    [InlineData("Lead", 0)]
    public void ALoopBeginsWithoutAClick(string item, float expected)
    {
        _mixer.Play(item);
        Mix(frames: 1);
        Assert.Equal(expected, BinaryPrimitives.ReadInt16LittleEndian(_block.AsSpan(2)) / (float)short.MaxValue, 2);
    }

    [Fact]
    public void AFollowerBeginsBeforeTheEndOfAnother()
    {
        var first = _mixer.PlayMusic("Click")!;
        Mix(frames: 2);
        var next = _mixer.PlayAfter("Lead", first, secondsBeforeEnd: 2000.0 / Mixer.Rate)!;
        Mix(frames: 6);

        Assert.Equal(8 * Mixer.Block - (Length - 2000), next.Position);
        Assert.Same(first, _mixer.CurrentMusic);
        Mix(frames: 2);
        Assert.Null(_mixer.CurrentMusic);
        Assert.Null(_mixer.Play("Unknown"));
    }

    /// <summary>Without an output the frames of the game carry the time.</summary>
    [Fact]
    public void TimeGoesOnWithoutAnOutput()
    {
        _mixer.HasOutput = false;
        var lead = _mixer.Play("Lead")!;
        _mixer.Play("Click", delay: 0.1f);

        for (int i = 0; i < 15; i++)
            _mixer.EndFrame(0.02);

        Assert.Equal(0.3 % (Length / (double)Mixer.Rate), lead.Time, 3);
        Assert.True(_mixer.IsPlaying("Click"));
        _mixer.EndFrame(0.02);
        Assert.False(_mixer.IsPlaying("Click"));
        Assert.Equal([lead], _mixer.Playing("Music"));
    }

    [Fact]
    public void ManyAtOnceSoundLouderNotTwice()
    {
        _mixer.Add(new("Step", "Effects", Ramp(), Ramp()) { Gap = 0.06 });
        var step = _mixer.Play("Step")!;
        Assert.Same(step, _mixer.Play("Step"));
        Mix(frames: 4);
        Assert.NotSame(step, _mixer.Play("Step"));
    }

    private static Sample Ramp() =>
        new([.. Enumerable.Range(0, Length).Select(i => i * 0.25f / Length)], [.. Enumerable.Repeat(0.1f, Length)]);

    private void Mix(int frames)
    {
        for (int i = 0; i < frames; i++)
        {
            _mixer.EndFrame(1 / 60.0);
            _mixer.Mix(_block);
        }
    }

    /// <summary>Only the stream, while the game is still busy with its frame.</summary>
    private void Mix(long blocks)
    {
        for (long i = 0; i < blocks; i++)
            _mixer.Mix(_block);
    }

    /// <summary>The right side at the end of the last block.</summary>
    private float Right() => BinaryPrimitives.ReadInt16LittleEndian(_block.AsSpan(_block.Length - 2)) / (float)short.MaxValue;
}
