using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Tests.Client.Services;

/// <summary>Stems that are as long as the real ones and make no sound. They share their memory.</summary>
internal static class SilentMusic
{
    private const int Round = 96 * Mixer.Rate;

    private static readonly Sample Short = CreateSilence(Round), Long = CreateSilence(2 * Round);

    /// <summary>Without those that fade out.</summary>
    public static IEnumerable<string> Sounding => Sound.Playing("Music").Where(static voice => voice is { IsPlaying: true, FadeOut: 0 }).Select(static voice => voice.Item);

    public static void Add(params IEnumerable<string> names)
    {
        foreach (string name in names)
            Sound.Add(new(name, "Music", name.StartsWith("Bed", StringComparison.Ordinal) ? Short : Long) { Loops = !name.StartsWith("EndGame", StringComparison.Ordinal) });
    }

    public static void AddAll() => Add(
        [.. GameConstants.MusicStemsDefault, .. GameConstants.MusicLeadIdentifiers, .. GameConstants.MusicSupportIdentifiers,
        GameConstants.MusicBedInvaders, GameConstants.MusicBedZezir, GameConstants.MusicEndGameVictory, GameConstants.MusicEndGameDefeat]);

    /// <summary>Beds begin again while the others go on with their second half.</summary>
    public static void AssertInStep()
    {
        var times = Sound.Playing("Music").ToLookup(static voice => voice.Item.StartsWith("Bed", StringComparison.Ordinal), static voice => (int)Math.Round(voice.Time * Mixer.Rate));
        Assert.Single(times[true].Concat(times[false]).Select(static frame => frame % Round).Distinct());
        Assert.InRange(times[false].Distinct().Count(), 0, 1);
    }

    private static Sample CreateSilence(int length) => new(new float[length], new float[length]);
}
