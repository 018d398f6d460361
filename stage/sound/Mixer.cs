using System.Buffers.Binary;

namespace Quillmarsh.Stage;

/// <summary>
/// Mixes all voices into one stereo stream. The frame loop gives orders, the output fetches blocks on a thread of its own.
/// Sounds that are started in one frame of the game begin on the same frame of the stream, so that stems stay in step.
/// </summary>
public sealed class Mixer
{
    /// <summary>Frames a second.</summary>
    public const int Rate = 48000;

    /// <summary>Frames that are mixed at once: 21 milliseconds.</summary>
    public const int Block = 1024;

    private readonly Lock _lock = new();
    private readonly Dictionary<string, SoundItem> _items = [];
    private readonly Dictionary<string, float> _volumes = [];
    private readonly Dictionary<string, Voice[]> _playing = [];
    private readonly List<Voice> _voices = [];
    private readonly List<(Voice Voice, long InStepSince)> _starting = [];
    private readonly float[] _left = new float[Block];
    private readonly float[] _right = new float[Block];
    private Voice? _music;
    private double _owed;
    private long _now;

    /// <summary>Somebody fetches the blocks. Otherwise the frames of the game let the time of the sounds go on.</summary>
    public bool HasOutput { get; set; }

    /// <summary>Called when a sound is started; the output may be asleep.</summary>
    internal Action? Woken { get; set; }

    /// <summary>Nothing plays or waits for its start.</summary>
    internal bool IsSilent
    {
        get
        {
            lock (_lock)
                return _voices.Count == 0;
        }
    }

    public Voice? CurrentMusic => _music is { IsPlaying: true } ? _music : null;

    public void Add(SoundItem item)
    {
        lock (_lock)
            _items[item.Name] = item;
    }

    /// <summary>Frees its memory once the last voice has ended.</summary>
    public void Remove(string item)
    {
        lock (_lock)
            _items.Remove(item);
    }

    public bool Has(string item)
    {
        lock (_lock)
            return _items.ContainsKey(item);
    }

    public Voice? Play(string item, float volume = 1, float delay = 0, double start = 0, double fadeIn = 0)
    {
        if (Find(item) is not { } known)
            return null;

        lock (_lock)
        {
            if (delay <= 0 && Recent(known) is { } recent)
            {
                recent.Volume = MathF.Sqrt(recent.Volume * recent.Volume + volume * volume);
                return recent;
            }

            return Begin(known, volume, Frames(delay), Frames(start), fadeIn, isInStep: false);
        }
    }

    public Voice? PlayMusic(string item, float volume = 1, float delay = 0, double start = 0, double fadeIn = 0) =>
        Play(item, volume, delay, start, fadeIn) is { } voice ? _music = voice : null;

    /// <summary>At exactly the frame where 'with' stands. If the item is just fading out in step with it, the fade turns round.</summary>
    public Voice? Join(string item, Voice with, double fadeIn)
    {
        if (Find(item) is not { } known)
            return null;

        lock (_lock)
        {
            if (_voices.Find(voice => voice.Item == item && voice.IsPlaying && voice.IsFadingOut && voice.Line == with.Line) is { } leaving)
            {
                leaving.Return(fadeIn);
                return leaving;
            }

            return Begin(known, 1, with.Wait, with.Line, fadeIn, isInStep: !IsStarting(with));
        }
    }

    public Voice? PlayAfter(string item, Voice after, double secondsBeforeEnd, float volume = 1, double start = 0)
    {
        if (Find(item) is not { } known)
            return null;

        lock (_lock)
        {
            long wait = after.IsPlaying ? Math.Max(0, after.Rest - Frames(secondsBeforeEnd)) : 0;
            return Begin(known, volume, wait, Frames(start), 0, isInStep: !IsStarting(after));
        }
    }

    public bool IsPlaying(string item)
    {
        lock (_lock)
        {
            foreach (var voice in _voices)
                if (voice.IsPlaying && voice.Item == item)
                    return true;

            return false;
        }
    }

    /// <summary>In the order in which they were started; those that wait or fade out included.</summary>
    public IReadOnlyList<Voice> Playing(string category)
    {
        lock (_lock)
        {
            // Asked every frame, changed rarely.
            return _playing.TryGetValue(category, out var playing) ? playing : _playing[category] = FindPlaying(category);
        }
    }

    public void Stop(string item, double fade) => Stop(fade, voice => voice.Item == item);
    public void Stop(Voice voice, double fade) => Stop(fade, other => other == voice);
    public void StopCategory(string category, double fade) => Stop(fade, voice => voice.Category == category);
    public void StopAll(double fade) => Stop(fade, _ => true);

    /// <summary>A sound device plays the blocks. Told from another thread.</summary>
    public bool HasDevice { get; set; }

    public float GetVolume(string category)
    {
        lock (_lock)
            return _volumes.GetValueOrDefault(category, 1);
    }

    public void SetVolume(string category, float volume)
    {
        lock (_lock)
            _volumes[category] = Math.Clamp(volume, 0, 1);
    }

    /// <summary>Called at the end of each frame of the game: what it has started begins now.</summary>
    public void EndFrame(double seconds)
    {
        lock (_lock)
        {
            // The stream may have gone on since the order; whoever belongs to a sounding voice catches up.
            foreach (var (voice, since) in _starting)
                if (since >= 0)
                    voice.Skip((int)(_now - since));

            _starting.Clear();

            if (HasOutput)
                return;

            _owed += seconds * Rate;
            int count = (int)_owed;
            _owed -= count;

            foreach (var voice in _voices)
                voice.Skip(count);

            Forget();
        }
    }

    /// <summary>The next block as 16-bit numbers, low byte first, left and right by turns.</summary>
    public void Mix(Span<byte> block)
    {
        Array.Clear(_left);
        Array.Clear(_right);

        lock (_lock)
        {
            foreach (var voice in _voices)
                if (!IsStarting(voice))
                    voice.AddTo(_left, _right, _volumes.GetValueOrDefault(voice.Category, 1));

            Forget();
            _now += Block;
        }

        for (int i = 0; i < Block; i++)
        {
            BinaryPrimitives.WriteInt16LittleEndian(block[(4 * i)..], Limit(_left[i]));
            BinaryPrimitives.WriteInt16LittleEndian(block[(4 * i + 2)..], Limit(_right[i]));
        }
    }

    private static long Frames(double seconds) => (long)Math.Round(Math.Max(0, seconds) * Rate);

    /// <summary>Many loud sounds at once are pressed together softly instead of being cut off; the rest passes untouched.</summary>
    private static short Limit(float value)
    {
        const float untouched = 0.7f;
        float size = MathF.Abs(value);

        if (size > untouched)
            value = MathF.CopySign(untouched + (1 - untouched) * MathF.Tanh((size - untouched) / (1 - untouched)), value);

        return (short)(value * Sample.Loudest);
    }

    /// <summary>Ready to be played. What has to be read from a file is read outside of the lock: the stream must not wait for it.</summary>
    private SoundItem? Find(string item)
    {
        SoundItem? known;

        lock (_lock)
            known = _items.GetValueOrDefault(item);

        known?.Prepare();
        return known;
    }

    private Voice Begin(SoundItem item, float volume, long wait, long position, double fadeIn, bool isInStep)
    {
        var voice = new Voice(item, item.Next(), volume) { Wait = wait };
        voice.BeginAt(position, fadeIn);
        _voices.Add(voice);
        _starting.Add((voice, isInStep ? _now : -1));
        _playing.Clear();
        Woken?.Invoke();
        return voice;
    }

    private Voice[] FindPlaying(string category) => [.. _voices.Where(voice => voice.IsPlaying && voice.Category == category)];

    private bool IsStarting(Voice voice)
    {
        foreach (var starting in _starting)
            if (starting.Voice == voice)
                return true;

        return false;
    }

    private Voice? Recent(SoundItem item) => item.Gap <= 0
        ? null
        : _voices.Find(voice => voice.Item == item.Name && voice.IsPlaying && voice.Wait == 0 && voice.Age < item.Gap * Rate);

    private void Stop(double fade, Func<Voice, bool> which)
    {
        lock (_lock)
        {
            foreach (var voice in _voices)
                if (voice.IsPlaying && !voice.IsFadingOut && which(voice))
                    voice.Stop(fade);

            Forget();
        }
    }

    private void Forget()
    {
        if (_voices.RemoveAll(static voice => !voice.IsPlaying) == 0)
            return;

        _playing.Clear();

        // It would keep its whole piece in memory.
        if (_music is { IsPlaying: false })
            _music = null;
    }
}
