namespace Quillmarsh.Stage;

/// <summary>One sound that plays or waits for its start. Everything is counted in frames of the mixer.</summary>
public sealed class Voice
{
    /// <summary>Without a fade, a sound that begins or ends in its middle would click.</summary>
    private const double ShortestFade = 0.01;

    private readonly SoundItem _item;
    private readonly Sample _sample;

    /// <summary>Out of a file only those that come next.</summary>
    private readonly short[] _frames;
    private long _firstFrame;
    private int _frameCount;
    private long _line;
    private float _gain = 1;
    private float _goal = 1;
    private float _step;
    private float _loudness = -1;

    internal Voice(SoundItem item, Sample sample, float volume)
    {
        _item = item;
        _sample = sample;

        _frames = sample.Open();
        _frameCount = _frames.Length / 2;
        Volume = volume;
    }

    public string Item => _item.Name;
    public string Category => _item.Category;

    /// <summary>Seconds from the beginning of the sound.</summary>
    public double Time => Position / (double)Mixer.Rate;

    /// <summary>Also while it waits for its start or fades out.</summary>
    public bool IsPlaying { get; private set; } = true;

    /// <summary>Seconds of the fade with which it began.</summary>
    public double FadeIn { get; private set; }

    /// <summary>Seconds of the fade with which it ends; 0 until it is stopped.</summary>
    public double FadeOut { get; private set; }

    internal float Volume { get; set; }

    /// <summary>Frames until it begins.</summary>
    internal long Wait { get; set; }

    /// <summary>Frames from the beginning, with all repetitions: a longer loop that joins has to know in which of them a shorter one is.</summary>
    internal long Line { get => Interlocked.Read(ref _line); private set => Interlocked.Exchange(ref _line, value); }

    /// <summary>The frame that sounds next.</summary>
    internal long Position => _item.Loops ? Line % _sample.Length : Line;

    /// <summary>Frames that have sounded.</summary>
    internal long Age { get; private set; }

    internal bool IsFadingOut => _goal == 0;

    /// <summary>Frames until its end, or until it begins again.</summary>
    internal long Rest => Wait + _sample.Length - Position;

    internal void BeginAt(long line, double fade)
    {
        Line = _item.Loops ? line : line % _sample.Length;
        FadeIn = fade;

        // The very first frame of a sound may be a hard attack. Of a loop, it carries what rings on from its end.
        if (fade <= 0 && Position == 0 && !_item.Loops)
            return;

        _gain = 0;
        FadeTo(1, fade);
    }

    internal void Stop(double fade)
    {
        FadeOut = fade;

        if (Wait > 0 || _gain == 0)
            IsPlaying = false;
        else
            FadeTo(0, fade);
    }

    /// <summary>A fade turns round from where it stands.</summary>
    internal void Return(double fade)
    {
        FadeOut = 0;
        FadeTo(1, fade);
    }

    /// <summary>Adds the next frames to both sides. 'loudness' is that of its category; a change of it is spread over the block.</summary>
    internal void AddTo(Span<float> left, Span<float> right, float loudness)
    {
        int count = left.Length;
        int at = Begin(count);
        loudness *= Volume / Sample.Loudest;
        float now = _loudness < 0 ? loudness : _loudness, change = (loudness - now) / count;
        _loudness = loudness;
        long position = Position;
        int first = at;

        for (; at < count && IsPlaying; at++)
        {
            Fade(1);
            float factor = _gain * (now + change * at);
            long place = FindFrame(position);
            left[at] += _frames[2 * place] * factor;
            right[at] += _frames[2 * place + 1] * factor;

            if (++position < _sample.Length)
                continue;

            position = 0;
            IsPlaying &= _item.Loops;
        }

        Line += at - first;
    }

    /// <summary>Where it lies among those in memory.</summary>
    private long FindFrame(long position)
    {
        long place = position - _firstFrame;

        if (place >= 0 && place < _frameCount)
            return place;

        _firstFrame = position;
        _frameCount = (int)Math.Min(_frames.Length / 2, _sample.Length - position);
        _sample.Read(position, _frames.AsSpan(0, 2 * _frameCount));
        return 0;
    }

    /// <summary>Time goes on without sound.</summary>
    internal void Skip(int count)
    {
        count -= Begin(count);

        if (count == 0)
            return;

        Fade(count);
        Line += count;

        if (_item.Loops || Line < _sample.Length)
            return;

        Line = _sample.Length;
        IsPlaying = false;
    }

    /// <summary>How many of the next frames lie before its start.</summary>
    private int Begin(int count)
    {
        int silent = (int)Math.Min(Wait, count);
        Wait -= silent;
        Age += count - silent;
        return silent;
    }

    private void FadeTo(float goal, double seconds)
    {
        _goal = goal;
        _step = (float)(1 / (Math.Max(seconds, ShortestFade) * Mixer.Rate));
    }

    private void Fade(int count)
    {
        if (_gain == _goal)
            return;

        _gain = _gain < _goal ? Math.Min(_goal, _gain + _step * count) : Math.Max(_goal, _gain - _step * count);

        if (_gain == 0)
            IsPlaying = false;
    }
}
