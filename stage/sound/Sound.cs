namespace Quillmarsh.Stage;

/// <summary>Music and effects by name.</summary>
public static class Sound
{
    /// <summary>For whoever takes the sound elsewhere than to the device: it gives the finished blocks.</summary>
    public static Mixer Mixer => Stage.Current.Part<Mixer>();

    /// <summary>Makes a sound known; one of the same name is replaced.</summary>
    public static void Add(SoundItem item) => Mixer.Add(item);

    public static void Remove(string item) => Mixer.Remove(item);

    public static bool Has(string item) => Mixer.Has(item);

    /// <summary>None for an unknown item.</summary>
    public static Voice? Play(string item, float volume = 1, float delay = 0, double start = 0) => Mixer.Play(item, volume, delay, start);

    public static Voice? PlayMusic(string item, float volume = 1, float delay = 0, double start = 0, float fadeIn = 0) =>
        Mixer.PlayMusic(item, volume, delay, start, fadeIn);

    /// <summary>At exactly the sample where 'with' stands.</summary>
    public static Voice? Join(string item, Voice with, float fadeIn) => Mixer.Join(item, with, fadeIn);

    public static Voice? PlayAfter(string item, Voice after, double secondsBeforeEnd, float volume = 1, double start = 0) =>
        Mixer.PlayAfter(item, after, secondsBeforeEnd, volume, start);

    public static bool IsPlaying(string item) => Mixer.IsPlaying(item);

    public static void Stop(string item, float fade = 0) => Mixer.Stop(item, fade);
    public static void Stop(Voice voice, float fade = 0) => Mixer.Stop(voice, fade);
    public static void StopCategory(string category, float fade = 0) => Mixer.StopCategory(category, fade);
    public static void StopAll(float fade = 0) => Mixer.StopAll(fade);

    /// <summary>The last voice that was started as music, while it plays.</summary>
    public static Voice? CurrentMusic => Mixer.CurrentMusic;

    public static IReadOnlyList<Voice> Playing(string category) => Mixer.Playing(category);

    /// <summary>False while there is nothing to hear them with.</summary>
    public static bool HasDevice => Mixer.HasDevice;

    public static float GetVolume(string category) => Mixer.GetVolume(category);
    public static void SetVolume(string category, float volume) => Mixer.SetVolume(category, volume);
}
