using System.Diagnostics;

namespace Quillmarsh.Stage;

/// <summary>
/// Feeds the mixer's blocks to the sound device from a thread of its own, whatever the frame rate does.
/// Without one the music's time goes on in silence. One that is connected later is taken, but the sound library looks for the system's sound
/// server only once, when it is loaded: one that comes up later is heard after the next start.
/// </summary>
internal sealed class SoundOutput : IDisposable
{
    private const double FirstRetry = 5;
    private const double LastRetry = 60;

    /// <summary>Blocks that wait on the device: a busy machine may keep this thread from its work for 85 milliseconds.</summary>
    private const int Ahead = 4;

    /// <summary>Blocks of silence before the device may rest: three seconds.</summary>
    private const int UntilRest = 3 * Mixer.Rate / Mixer.Block;

    private readonly byte[] _block = new byte[Mixer.Block * 4];
    private readonly uint[] _buffers = new uint[Ahead];
    private readonly AutoResetEvent _wake = new(false);
    private readonly Thread _thread;
    private volatile Mixer _mixer;
    private volatile bool _isEnding;
    private int _silentBlocks;

    public SoundOutput(Mixer mixer)
    {
        _mixer = mixer;
        Attach(mixer);
        _thread = new(Run) { Name = "Sound", IsBackground = true, Priority = ThreadPriority.AboveNormal };
        _thread.Start();
    }

    /// <summary>Where the blocks come from: another stage has another mixer.</summary>
    public Mixer Source
    {
        set
        {
            if (_mixer == value)
                return;

            _mixer.Woken = null;
            _mixer = value;
            Attach(value);
        }
    }

    private bool MayRest => _silentBlocks > UntilRest;

    public void Dispose()
    {
        _mixer.Woken = null;
        _isEnding = true;
        _wake.Set();
        _thread.Join();
        _wake.Dispose();
    }

    private void Attach(Mixer mixer)
    {
        mixer.HasOutput = true;
        mixer.Woken = () => _wake.Set();
        _wake.Set();
    }

    private void Run()
    {
        double pause = FirstRetry;

        while (!_isEnding)
        {
            if (TryPlay())
                pause = FirstRetry;

            RunSilently(pause);
            pause = Math.Min(pause * 2, LastRetry);
        }
    }

    /// <summary>Plays until the end or until the device is gone. False if there is none.</summary>
    private bool TryPlay()
    {
        nint device = Open();

        if (device == 0)
            return false;

        nint context = OpenAl.alcCreateContext(device, 0);

        if (context != 0 && OpenAl.alcMakeContextCurrent(context) != 0)
        {
            _mixer.HasDevice = true;
            Play(device);
            _mixer.HasDevice = false;
            OpenAl.alcMakeContextCurrent(0);
        }

        if (context != 0)
            OpenAl.alcDestroyContext(context);

        OpenAl.alcCloseDevice(device);
        return context != 0;
    }

    private static nint Open()
    {
        try
        {
            return OpenAl.alcOpenDevice(null);
        }
        catch (DllNotFoundException error)
        {
            Log.Warning("There is no sound: " + error.Message);
            return 0;
        }
    }

    private void Play(nint device)
    {
        OpenAl.alGenSources(1, out uint source);
        OpenAl.alGenBuffers(Ahead, _buffers);

        while (!_isEnding && OpenAl.IsConnected(device))
        {
            foreach (uint buffer in _buffers)
                Fill(source, buffer);

            OpenAl.alSourcePlay(source);
            Feed(device, source);

            // Its buffers are free again, and what comes next sounds without waiting for the silence in them.
            OpenAl.alSourceStop(source);

            for (int i = 0; i < Ahead; i++)
                OpenAl.alSourceUnqueueBuffers(source, 1, out _buffers[i]);

            if (MayRest)
                Rest(device);
        }
    }

    /// <summary>Until the program ends, the device is gone or nothing has sounded for a while.</summary>
    private void Feed(nint device, uint source)
    {
        const int wait = 12, testEvery = 80;

        for (int round = 1; !_isEnding && !MayRest; round++)
        {
            Thread.Sleep(wait);
            OpenAl.alGetSourcei(source, OpenAl.BuffersProcessed, out int done);

            for (; done > 0; done--)
            {
                OpenAl.alSourceUnqueueBuffers(source, 1, out uint buffer);
                Fill(source, buffer);
            }

            OpenAl.alGetSourcei(source, OpenAl.SourceState, out int state);

            // It stops by itself when it has nothing left to play.
            if (state != OpenAl.Playing)
                OpenAl.alSourcePlay(source);

            if (round % testEvery == 0 && !OpenAl.IsConnected(device))
                return;
        }
    }

    /// <summary>Until somebody starts a sound.</summary>
    private void Rest(nint device)
    {
        OpenAl.SetPaused(device, true);

        while (!_isEnding && _mixer.IsSilent)
            _wake.WaitOne();

        _silentBlocks = 0;
        OpenAl.SetPaused(device, false);
    }

    private void Fill(uint source, uint buffer)
    {
        Mix();
        OpenAl.alBufferData(buffer, OpenAl.Stereo16, _block, _block.Length, Mixer.Rate);
        OpenAl.alSourceQueueBuffers(source, 1, buffer);
    }

    private void Mix()
    {
        _silentBlocks = _mixer.IsSilent ? _silentBlocks + 1 : 0;
        _mixer.Mix(_block);
    }

    private void RunSilently(double seconds)
    {
        const int wait = 40;
        var watch = Stopwatch.StartNew();
        double mixed = 0;

        while (!_isEnding && watch.Elapsed.TotalSeconds < seconds)
        {
            if (_mixer.IsSilent)
            {
                // No time has to pass for sounds that don't exist.
                _wake.WaitOne(TimeSpan.FromSeconds(Math.Max(0, seconds - watch.Elapsed.TotalSeconds)));
                mixed = watch.Elapsed.TotalSeconds;
                continue;
            }

            Thread.Sleep(wait);

            for (; mixed < watch.Elapsed.TotalSeconds; mixed += Mixer.Block / (double)Mixer.Rate)
                Mix();
        }
    }
}
