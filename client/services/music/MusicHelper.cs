using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Keeps a set of stems playing in step: what is no longer wanted fades out, what is missing joins where the others stand.</summary>
public abstract class MusicHelper : AudioHelper
{
    /// <summary>Seconds that a piece begins before the end of the one that it follows.</summary>
    private const double Overlap = 0.19;

    private static IReadOnlyList<Voice> Playing => Sound.Playing(GameConstants.MusicCategory);

    /// <summary>Stems that are still being made join when they are finished.</summary>
    /// <param name="stems">Everything that is to be heard.</param>
    /// <param name="start">Seconds within the music, if nothing sounds yet.</param>
    /// <returns>False if one of them can't be played.</returns>
    public static bool EnsureStemsPlaying(IReadOnlyList<string> stems, double start = 0)
    {
        CreateAudioControllerIfNecessary();
        AudioController.Instance?.Music.Want(stems, () => EnsureStemsPlaying(stems, start));
        var playing = Playing;

        foreach (var voice in playing)
            if (!stems.Contains(voice.Item))
                Sound.Stop(voice, GameConstants.MusicStemFadeOutTime);

        var timeLine = playing.FirstOrDefault(static voice => voice.IsPlaying);
        bool isComplete = true;

        // One that is just fading out turns round.
        foreach (string stem in stems)
            if (!playing.Any(voice => voice.Item == stem && voice is { IsPlaying: true, FadeOut: 0 }))
                isComplete &= TryStart(stem, timeLine, start);

        return isComplete;
    }

    /// <summary>For pieces that don't loop, such as the endings.</summary>
    public static bool EnsureMusicIsPlaying(string music, bool switchAtSameTimeIndex = false, string? playAfter = null)
    {
        CreateAudioControllerIfNecessary();
        AudioController.Instance?.Music.Want([music], () => EnsureMusicIsPlaying(music, switchAtSameTimeIndex, playAfter));
        var current = Sound.CurrentMusic;

        if (current?.Item == music)
            Log.Debug($"Music {music} is already playing");
        else
            current = StartMusic(music, current, switchAtSameTimeIndex);

        if (current != null && playAfter != null)
            Sound.PlayAfter(playAfter, current, Overlap);

        return current != null;
    }

    /// <summary>What may be wanted soon, the most urgent first. Only this and what sounds is kept in memory.</summary>
    public static void Expect(IReadOnlyList<string> music)
    {
        CreateAudioControllerIfNecessary();
        AudioController.Instance?.Music.Expect(music);
    }

    public static bool IsPlayingMusic() => Playing.Count > 0;

    /// <summary>Seconds within the music; none in silence.</summary>
    public static double? GetAudioTime() => Playing is [var first, ..] ? first.Time : null;

    public static bool SwapStems(Predicate<string> leaving, params IReadOnlyList<string> coming) =>
        EnsureStemsPlaying([.. Playing.Select(static voice => voice.Item).Where(stem => !leaving(stem)).Union(coming)]);

    public static bool StartStem(string stem) => SwapStems(static _ => false, stem);

    public static bool StopStems(Predicate<string> leaving) => SwapStems(leaving);

    public static Routine DuckMusic(float duckTime)
    {
        float volume = Sound.GetVolume(GameConstants.MusicCategory);
        Sound.SetVolume(GameConstants.MusicCategory, volume * GameConstants.MusicDuckVolume);
        yield return Wait.Seconds(duckTime);
        Sound.SetVolume(GameConstants.MusicCategory, volume);
    }

    /// <summary>The mixer chooses takes by chance, never in their order.</summary>
    public static bool IsSequence(Voice _) => false;

    private static bool IsComing(string music) => AudioController.Instance?.Music.IsComing(music) == true;

    private static bool TryStart(string stem, Voice? timeLine, double start)
    {
        if (IsComing(stem))
            return true;

        var voice = timeLine == null ? Sound.Play(stem, start: start) : Sound.Join(stem, timeLine, GameConstants.MusicStemFadeInTime);

        if (voice == null)
            Log.Warning("Could not play audio: " + stem);

        return voice != null;
    }

    private static Voice? StartMusic(string music, Voice? current, bool switchAtSameTimeIndex)
    {
        if (IsComing(music))
            return null;

        Log.Debug((current == null ? "No music was playing! " : "") + "Playing music " + music);

        if (current == null)
            return Sound.PlayMusic(music);

        Sound.StopCategory(GameConstants.MusicCategory, GameConstants.MusicFadeOutTime);
        return switchAtSameTimeIndex ? Sound.PlayMusic(music, start: current.Time) : Sound.PlayMusic(music, delay: GameConstants.MusicFadeOutTime);
    }
}
