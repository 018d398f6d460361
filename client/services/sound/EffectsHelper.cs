using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Plays the short sounds of the views and screens by their names.</summary>
public abstract class EffectsHelper : AudioHelper
{
    /// <summary>None if it does not play: by chance, since it plays already, or since there is no such sound.</summary>
    public static Voice? PlayEffect(string effectId, bool allowSimultaneous = true, float volume = 1, float delay = 0, float randomChance = 1)
    {
        CreateAudioControllerIfNecessary();
        AudioController.Instance?.CheckName(effectId);
        bool isChosen = randomChance >= Random.Shared.NextSingle();
        return isChosen && (allowSimultaneous || !Sound.IsPlaying(effectId)) ? Sound.Play(effectId, volume, delay) : null;
    }

    public static void StopEffect(string effectId, float fadeOutLength = 0)
    {
        CreateAudioControllerIfNecessary();
        Sound.Stop(effectId, fadeOutLength);
    }

    public static void StopLoopingEffects() => Sound.StopCategory(GameConstants.LoopingEffectsCategory, GameConstants.LoopingEffectFadeOutTime);

    /// <summary>Footsteps on the printed terrain.</summary>
    public static string GetExploreEffectForLand(LandController land) => land.LandType switch
    {
        LandType.Mountain => GameConstants.EffectExploreMountain,
        LandType.Ocean => GameConstants.EffectExploreOcean,
        LandType.Sands => GameConstants.EffectExploreSands,
        LandType.Wetland => GameConstants.EffectExploreWetland,
        _ => GameConstants.EffectExploreJungle,
    };
}
