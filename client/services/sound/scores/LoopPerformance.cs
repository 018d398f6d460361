using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View.Synthesis;

/// <summary>
/// Plays a stem phrase by phrase, so that it needs little memory however long it lasts. While the notes of one phrase are played, the phrase before gets its room and its echo.
/// What rings on past the end is heard at the beginning.
/// </summary>
internal sealed class LoopPerformance
{
    /// <summary>Samples. The room is silent again a phrase after the last note.</summary>
    private const int Phrase = (int)(Score.BarsInPhrase * Score.BeatsInBar * Score.Beat * Mixer.Rate);

    private readonly Score _score;
    private readonly Tapes _tapes;
    private readonly SampleWriter _music;
    private readonly Loudness _loudness;
    private readonly Room _room = new();
    private readonly Echo _echo = new();

    /// <summary>The highest sample of each phrase: until the loudness is known, each is written as loud as it can be.</summary>
    private readonly float[] _peaks;

    public LoopPerformance(Score score, Tapes tapes, string folder)
    {
        int length = (int)Math.Round(score.Seconds * Mixer.Rate);
        (_score, _tapes, _music, _loudness) = (score, tapes, new(folder, length), new(length));
        _peaks = new float[length / Phrase];
    }

    public SampleWriter Play()
    {
        var cues = Performer.ListCues(_score.Parts, Performer.Seed(_score.Name)).ToLookup(static cue => (int)(cue.Note.Start * Mixer.Rate / Phrase));
        double longest = _score.Parts.Max(static part => part.Notes.Max(static note => note.Length) + part.Instrument.Release + 2 * part.Loose);

        // Room for the phrase that is being finished, the next one, and what rings on from that.
        _tapes.Prepare((2 + (int)Math.Ceiling(longest * Mixer.Rate / Phrase)) * Phrase, isRing: true);
        using var beginning = new Clip(Phrase);
        Performer.Play(cues[0], _tapes, Performer.Together);

        for (int phrase = 0; phrase <= _peaks.Length; phrase++)
        {
            var next = cues[phrase + 1];
            int current = phrase;
            Parallel.Invoke(() => Performer.Play(next, _tapes, Performer.Together), () => Finish(current, beginning));
        }

        Level(beginning);
        return _music;
    }

    /// <summary>The first phrase waits for what rings on from the last one.</summary>
    private void Finish(int phrase, Clip beginning)
    {
        int at = (int)((long)phrase * Phrase % _tapes.Mix.Length);
        _echo.Add(_tapes.Echo, _tapes.Mix, at, Phrase);
        _room.Add(_tapes.Room, _tapes.Mix, at, Phrase);
        Span<float> left = _tapes.Mix.Left.Slice(at, Phrase), right = _tapes.Mix.Right.Slice(at, Phrase);

        if (phrase == 0)
        {
            left.CopyTo(beginning.Left);
            right.CopyTo(beginning.Right);
        }
        else if (phrase < _peaks.Length)
        {
            Write(phrase, left, right);
        }
        else
        {
            Clip.Add(beginning.Left, left, 1);
            Clip.Add(beginning.Right, right, 1);
            Write(0, left, right);
        }

        _tapes.Clear(at, Phrase);
    }

    private void Write(int phrase, Span<float> left, Span<float> right)
    {
        _loudness.Listen(phrase * Phrase, left, right);
        float peak = Math.Max(FindPeak(left), FindPeak(right));
        Clip.Scale(left, 1 / peak);
        Clip.Scale(right, 1 / peak);
        _music.Write(phrase * Phrase, left, right);
        _peaks[phrase] = peak;
    }

    /// <summary>Now that all of it has been heard.</summary>
    private void Level(Clip clip)
    {
        double louder = _score.Loudness - _loudness.Mean;

        for (int phrase = 0; phrase < _peaks.Length; phrase++)
        {
            _music.Read(phrase * Phrase, clip.Left, clip.Right);
            Performer.Level(clip, louder + 20 * Math.Log10(_peaks[phrase]));
            _music.Write(phrase * Phrase, clip.Left, clip.Right);
        }
    }

    private static float FindPeak(ReadOnlySpan<float> sound)
    {
        // Silence can't be made louder.
        float peak = 1e-6f;

        foreach (float value in sound)
            peak = Math.Max(peak, Math.Abs(value));

        return peak;
    }
}
