using NVorbis;

namespace Quillmarsh.Stage;

/// <summary>Reads sounds from Ogg Vorbis files.</summary>
public static class OggFile
{
    /// <summary>Other rates are converted to that of the mixer. May run on a worker.</summary>
    /// <exception cref="InvalidDataException">The file is broken or no Ogg Vorbis.</exception>
    public static Sample Read(Stream file)
    {
        try
        {
            using var reader = new VorbisReader(file, closeOnDispose: false);
            var (left, right) = ReadSides(reader);
            return new(AtMixerRate(left, reader.SampleRate), AtMixerRate(right, reader.SampleRate));
        }
        catch (Exception error) when (error is not (IOException or OutOfMemoryException))
        {
            throw new InvalidDataException("This is no readable Ogg Vorbis sound: " + error.Message, error);
        }
    }

    /// <summary>One channel serves both sides; of more than two, the first two count.</summary>
    private static (List<float> Left, List<float> Right) ReadSides(VorbisReader reader)
    {
        List<float> left = [], right = [];
        int channels = reader.Channels;
        float[] buffer = new float[channels * 4096];

        for (int count; (count = reader.ReadSamples(buffer, 0, buffer.Length)) > 0;)
        {
            for (int i = 0; i + channels <= count; i += channels)
            {
                left.Add(buffer[i]);
                right.Add(buffer[i + (channels > 1 ? 1 : 0)]);
            }
        }

        return (left, right);
    }

    private static float[] AtMixerRate(List<float> values, int rate)
    {
        if (rate == Mixer.Rate)
            return [.. values];

        float[] converted = new float[(int)((long)values.Count * Mixer.Rate / rate)];

        for (int i = 0; i < converted.Length; i++)
        {
            double place = (double)i * rate / Mixer.Rate;
            converted[i] = Between(values, (int)place, (float)(place - (int)place));
        }

        return converted;
    }

    /// <summary>A smooth curve through four neighbours.</summary>
    private static float Between(List<float> values, int at, float share)
    {
        float Value(int i) => values[Math.Clamp(i, 0, values.Count - 1)];
        float before = Value(at - 1), here = Value(at), next = Value(at + 1), after = Value(at + 2);
        float slope = (next - before) / 2;
        float bend = before - 2.5f * here + 2 * next - after / 2;
        float twist = (after - before) / 2 + 1.5f * (here - next);
        return ((twist * share + bend) * share + slope) * share + here;
    }
}
