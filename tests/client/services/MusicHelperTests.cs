/*
 * Follows music stems through MusicHelper: which ones start, fade, come back or are released, and
 * whether they keep the same time. Silent stems replace most of the real music, so that tests
 * needn't wait for it; Support is left out and has to be made by a worker. The tests ask for a set
 * of stems, let frames pass and compare the playing sounds, often by identity to show that none
 * was restarted.
 */
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;
using Quillmarsh.Stage.Tests;

namespace Quillmarsh.Emberveil.Tests.Client.Services;

/// <summary>Which stems sound, and that they stay in step.</summary>
[Collection("Stage")]
public sealed class MusicHelperTests : StageTest
{
    private const string Lead = GameConstants.MusicLeadSpirits, Support = GameConstants.MusicSupportSpirits, Island = GameConstants.MusicBedIsland;

    private readonly LogLines _log = new();

    public MusicHelperTests()
    {
        Assets.AddFolder(Path.Combine(AppContext.BaseDirectory, "assets"));
        SilentMusic.Add(Lead, Island, GameConstants.MusicBedInvaders, GameConstants.MusicEndGameVictory);
    }

    private static IEnumerable<string> Sounding => SilentMusic.Sounding;

    public override void Dispose()
    {
        _log.Dispose();
        base.Dispose();
    }

    [Fact]
    public void OnlyWhatChangesFades()
    {
        Assert.True(MusicHelper.EnsureStemsPlaying([Lead, Island], start: 24));
        // At the very start there is nothing to blend with, so the stems begin at 24 without a
        // fade.
        Assert.Equal((24, 0), (MusicHelper.GetAudioTime()!.Value, Sound.Playing("Music")[0].FadeIn));
        var (lead, island) = (Sound.Playing("Music")[0], Sound.Playing("Music")[1]);

        Frame(0.1f);
        MusicHelper.EnsureStemsPlaying([GameConstants.MusicBedInvaders, Island]);
        Assert.Equal([Island, GameConstants.MusicBedInvaders], Sounding);
        // Lead is still playing while it fades, so the new stem has index 2, although Sounding no
        // longer counts Lead.
        Assert.Equal((1, 0, 1), (lead.FadeOut, island.FadeOut, Sound.Playing("Music")[2].FadeIn));

        // Asked for again in the middle of its fade, it goes on instead of being lost.
        Frame(0.1f);
        MusicHelper.EnsureStemsPlaying([Lead, Island]);
        Pass(200);
        // The same objects as at the start: Lead was taken back, not begun anew.
        Assert.Equal([lead, island], Sound.Playing("Music"));
        SilentMusic.AssertInStep();
    }

    [Fact]
    public void AMissingStemIsReportedAndTheOthersPlay()
    {
        // False as soon as one stem fails, even though the other plays.
        Assert.False(MusicHelper.EnsureStemsPlaying(["Lead-Nobody", Island]));
        Assert.Equal([Island], Sounding);
        Assert.Equal(["Could not play audio: Lead-Nobody"], _log.Warnings);
    }

    /// <summary>A real one, played by a worker: once it is finished it stands where the others stand, and its memory is free when nobody needs it any more.</summary>
    [Fact]
    public void ALateStemJoinsInStepAndIsPutAwayAfterwards()
    {
        Assert.True(MusicHelper.EnsureStemsPlaying([Support, Island]));
        Pass(1);
        // The request was answered with true before the stem exists: it is accepted, but not yet
        // heard.
        Assert.False(Sound.Has(Support));

        // Nobody would hear it before.
        Sound.Mixer.HasDevice = true;
        Assert.True(SpinWait.SpinUntil(() => Advance(0.01f) && Sounding.Contains(Support), TimeSpan.FromMinutes(3)));
        SilentMusic.AssertInStep();

        Pass(1);
        MusicHelper.EnsureStemsPlaying([Island]);
        Pass(0.5f);
        // Half a second is within the fade of one second, so the samples are still needed; after
        // one and a half they are gone.
        Assert.True(Sound.Has(Support));
        Pass(1);
        Assert.False(Sound.Has(Support));
    }

    [Fact]
    public void AnEndingBeginsAtItsBeginning()
    {
        MusicHelper.EnsureStemsPlaying([Lead, Island], start: 24);
        Pass(1);
        MusicHelper.EnsureStemsPlaying([]);
        Assert.True(MusicHelper.EnsureMusicIsPlaying(GameConstants.MusicEndGameVictory));
        var ending = Sound.CurrentMusic!;
        // It must not take over the place of the stems, which are at about 25 by now.
        Assert.Equal(0, ending.Time);
        Pass(2);
        Assert.True(MusicHelper.EnsureMusicIsPlaying(GameConstants.MusicEndGameVictory));
        Assert.Equal([ending], Sound.Playing("Music"));
    }

    /// <summary>
    /// Gives true just to fit into the condition of SpinUntil.
    /// </summary>
    private bool Advance(float seconds)
    {
        Frame(seconds);
        return true;
    }

    private void Pass(float seconds)
    {
        // Goes in tenths and rounds up: 0.25 takes three frames. Rounding errors may add one, so
        // tests keep some distance from the ends of fades.
        for (float left = seconds; left > 0; left -= 0.1f)
            Frame(0.1f);
    }
}
