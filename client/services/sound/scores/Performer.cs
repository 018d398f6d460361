using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View.Synthesis;

/// <summary>Plays what is written: notes to instruments, instruments to their places, all into one room, at the wanted loudness.</summary>
internal static class Performer
{
    // Peaks above the knee are bent so that they stay below the ceiling.
    private const float Knee = 0.5f;
    private const float Ceiling = 0.84f;
    private const int LongestFade = Mixer.Rate / 4;

    /// <summary>There are enough effects to keep all workers busy.</summary>
    private static readonly ParallelOptions Alone = new() { MaxDegreeOfParallelism = 1 };

    /// <summary>Music is awaited piece by piece. The game itself needs the other half of the machine.</summary>
    public static readonly ParallelOptions Together = new() { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount / 2) };

    /// <summary>The sound stays on the tapes: take it from there before they are used again.</summary>
    public static Clip Play(Recipe recipe, int take, Tapes tapes)
    {
        // All takes are as long as the first one.
        double seconds = recipe.PartsOf(0).Max(part => part.End) + recipe.Tail;
        Mix(recipe.PartsOf(take), Seed(recipe.Name) + take, seconds, tapes, Alone);
        return Finish(tapes.Mix, recipe.Loudness - Loudness.Of(tapes.Mix).Loudest);
    }

    /// <param name="score">What is to be played.</param>
    /// <param name="tapes">Used on the way.</param>
    /// <param name="folder">Where there may be room for the finished music.</param>
    public static SampleWriter Play(Score score, Tapes tapes, string folder)
    {
        if (score.IsLoop)
            return new LoopPerformance(score, tapes, folder).Play();

        Mix(score.Parts, Seed(score.Name), score.Seconds, tapes, Together);
        var clip = Finish(tapes.Mix, score.Loudness - Loudness.Of(tapes.Mix).Mean);
        var music = new SampleWriter(folder, clip.Length);
        music.Write(0, clip.Left, clip.Right);
        return music;
    }

    /// <summary>Each player of each note, with a seed of his own.</summary>
    public static IEnumerable<Cue> ListCues(IReadOnlyList<Part> parts, int seed) =>
        from part in parts from note in part.Notes from player in Enumerable.Range(0, part.Instrument.Players) select new Cue(part, note, player, seed++);

    /// <summary>Plays notes onto the tapes, still without room and echo.</summary>
    public static void Play(IEnumerable<Cue> cues, Tapes tapes, ParallelOptions options)
    {
        var tones = new Tone[Tapes.Ahead];

        foreach (var next in cues.Chunk(Tapes.Ahead))
        {
            Parallel.For(0, next.Length, options, i => tones[i] = Play(next[i], length => tapes.PrepareNote(i, length)));

            // In their order, or rounding would make each performance a little different.
            foreach (var tone in tones.AsSpan(0, next.Length))
                Add(tone, tapes);
        }
    }

    /// <summary>Brings it to its loudness.</summary>
    public static void Level(Clip clip, double louder)
    {
        clip.Scale((float)Math.Pow(10, louder / 20));
        clip.Limit(Knee, Ceiling);
    }

    /// <summary>The runtime's own hash differs at each start.</summary>
    public static int Seed(string name) => name.Aggregate(17, (sum, letter) => unchecked(sum * 31 + letter));

    private static Clip Finish(Clip clip, double louder)
    {
        Level(clip, louder);
        clip.CutSilence();
        clip.FadeEnd(LongestFade);
        return clip;
    }

    private static void Mix(IReadOnlyList<Part> parts, int seed, double seconds, Tapes tapes, ParallelOptions options)
    {
        int length = (int)Math.Round(seconds * Mixer.Rate);
        tapes.Prepare(length, isRing: false);
        Play(ListCues(parts, seed), tapes, options);

        if (parts.Any(static part => part.Echo > 0))
            new Echo().Add(tapes.Echo, tapes.Mix, 0, length);

        new Room().Add(tapes.Room, tapes.Mix, 0, length);
    }

    private static Tone Play(Cue cue, Func<int, Tape> prepare)
    {
        var (part, note, player, seed) = cue;

        // People don't play like clocks. They are late, never early: a first note before the first sample would begin with a click.
        var chance = new Noise(seed);
        double late = part.Loose * (1 + chance.Next());
        float strength = note.Strength * (1 + 0.08f * chance.Next());

        var instrument = part.Instrument;
        double spread = instrument.Players == 1 ? 0 : 2.0 * player / (instrument.Players - 1) - 1;
        double detune = instrument.Detune * spread / 100;
        double slideFrom = note.SlideFrom > 0 ? Pitch.Frequency(note.SlideFrom + detune) : 0;

        int length = (int)((note.Length + instrument.Release) * Mixer.Rate);
        var tape = prepare(length);
        instrument.Play(new(Pitch.Frequency(note.Pitch + detune), note.Length, strength, slideFrom, seed), tape.Sound[..length]);
        return new(part, tape, length, (int)Math.Round((note.Start + late) * Mixer.Rate), spread);
    }

    private static void Add(in Tone tone, Tapes tapes)
    {
        var part = tone.Part;
        var sound = tone.Tape.Sound[..tone.Length];
        float level = (float)(Math.Pow(10, part.Level / 20) / Math.Sqrt(part.Instrument.Players));
        double place = part.Place + part.Width * tone.Spread;
        tapes.Mix.Add(sound, tone.Start, level, place);

        if (part.Room > 0)
            tapes.Room.Add(sound, tone.Start, level * (float)part.Room, place * 0.6);

        if (part.Echo > 0)
            tapes.Echo.Add(sound, tone.Start, level * (float)part.Echo, place);
    }
}
