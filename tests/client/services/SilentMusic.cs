using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Tests.Client.Services;

/// <summary>Stems that are as long as the real ones and make no sound. They share their memory.</summary>
internal static class SilentMusic
{
    private const int Length = 96 * Mixer.Rate;

    private static readonly Sample Silence = new(new float[Length], new float[Length]);

    /// <summary>Without those that fade out.</summary>
    public static IEnumerable<string> Sounding => Sound.Playing("Music").Where(static voice => voice is { IsPlaying: true, FadeOut: 0 }).Select(static voice => voice.Item);

    public static void Add(params IEnumerable<string> names)
    {
        foreach (string name in names)
            Sound.Add(new(name, "Music", Silence) { Loops = !name.StartsWith("EndGame", StringComparison.Ordinal) });
    }

    public static void AddAll() => Add(
        [.. GameConstants.MusicStemsDefault, .. GameConstants.MusicLeadIdentifiers, .. GameConstants.MusicSupportIdentifiers,
        GameConstants.MusicBedInvaders, GameConstants.MusicBedZezir, GameConstants.MusicEndGameVictory, GameConstants.MusicEndGameDefeat]);

    public static void AssertInStep() => Assert.Single(Sound.Playing("Music").Select(static voice => voice.Time).Distinct());
}
