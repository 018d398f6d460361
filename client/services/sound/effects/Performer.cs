using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View.Synthesis;

/// <summary>Plays what is written: notes to instruments, instruments to their places, all into one room, at the wanted loudness.</summary>
internal static class Performer
{
    // Peaks above the knee are bent so that they stay below the ceiling.
    private const float Knee = 0.5f;
    private const float Ceiling = 0.84f;
    private const int LongestFade = Mixer.Rate / 4;

    public static Clip Play(Recipe recipe, int take)
    {
        // All takes are as long as the first one.
        double seconds = recipe.PartsOf(0).Max(part => part.End) + recipe.Tail;
        var clip = Mix(recipe.PartsOf(take), (int)(seconds * Mixer.Rate), Seed(recipe.Name) + take);
        clip.Scale((float)Math.Pow(10, (recipe.Loudness - Loudness.Loudest(clip)) / 20));
        clip.Limit(Knee, Ceiling);
        clip = clip.CutSilence();
        clip.FadeEnd(LongestFade);
        return clip;
    }

    private static Clip Mix(IReadOnlyList<Part> parts, int length, int seed)
    {
        Clip clip = new(length), room = new(length), echo = new(length);

        foreach (var part in parts)
            foreach (var note in part.Notes)
                for (int player = 0; player < part.Instrument.Players; player++)
                    Play(part, note, player, seed++, clip, room, echo);

        if (parts.Any(part => part.Echo > 0))
            Echo.Add(echo, clip);

        Room.Add(room, clip);
        return clip;
    }

    private static void Play(Part part, in ScoreNote note, int player, int seed, Clip clip, Clip room, Clip echo)
    {
        // People don't play like clocks. They are late, never early: a first note before the first sample would begin with a click.
        var chance = new Noise(seed);
        double late = part.Loose * (1 + chance.Next());
        float strength = part.Strength * (1 + 0.08f * chance.Next());

        var instrument = part.Instrument;
        double spread = instrument.Players == 1 ? 0 : 2.0 * player / (instrument.Players - 1) - 1;
        double detune = instrument.Detune * spread / 100;
        double slideFrom = note.SlideFrom > 0 ? Pitch.Frequency(note.SlideFrom + detune) : 0;

        float[] sound = new float[(int)((note.Length + instrument.Release) * Mixer.Rate)];
        instrument.Play(new(Pitch.Frequency(note.Pitch + detune), note.Length, strength, slideFrom, seed), sound);

        int start = (int)Math.Round((note.Start + late) * Mixer.Rate);
        float level = (float)(Math.Pow(10, part.Level / 20) / Math.Sqrt(instrument.Players));
        double place = part.Place + part.Width * spread;
        clip.Add(sound, start, level, place);

        if (part.Room > 0)
            room.Add(sound, start, level * (float)part.Room, place * 0.6);

        if (part.Echo > 0)
            echo.Add(sound, start, level * (float)part.Echo, place);
    }

    /// <summary>The runtime's own hash differs at each start.</summary>
    private static int Seed(string name) => name.Aggregate(17, (sum, letter) => unchecked(sum * 31 + letter));
}
