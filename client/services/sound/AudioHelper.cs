using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Creates the sound controller and keeps the volumes as the player wants them.</summary>
public abstract class AudioHelper
{
    public static void CreateAudioControllerIfNecessary()
    {
        if (AudioController.Instance != null)
            return;

        Log.Debug("Creating audio controller..");

        if (!AudioController.TryCreate())
            return;

        UpdateMusicVolumeFromPrefs();
        UpdateEffectsVolumeFromPrefs();
    }

    public static void UpdateMusicVolumeFromPrefs() =>
        UpdateVolumeFromPrefs(GameConstants.MusicCategory, GameConstants.MusicVolumeKey, GameConstants.MusicVolumeDefaultValue);

    public static void UpdateEffectsVolumeFromPrefs()
    {
        UpdateVolumeFromPrefs(GameConstants.EffectsCategory, GameConstants.EffectsVolumeKey, GameConstants.EffectsVolumeDefaultValue);
        UpdateVolumeFromPrefs(GameConstants.LoopingEffectsCategory, GameConstants.EffectsVolumeKey, GameConstants.EffectsVolumeDefaultValue);
    }

    public static void UpdateVolumeFromPrefs(string category, string key, float defaultValue)
    {
        CreateAudioControllerIfNecessary();
        Sound.SetVolume(category, TypedPreferences.GetFloat(key, defaultValue));
    }

    public static void FadeOutMusicAndEffects()
    {
        CreateAudioControllerIfNecessary();
        AudioController.Instance?.Music.Want([], static () => { });
        Sound.StopAll(GameConstants.MusicFadeOutTime);
    }
}
