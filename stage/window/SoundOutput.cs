using System.Diagnostics;

namespace Quillmarsh.Stage;

/// <summary>
/// Feeds the mixer's blocks to the sound card from a thread of its own, whatever the frame rate does.
/// Without a card the music's time goes on in silence; a card that appears later is taken.
/// </summary>
internal sealed class SoundOutput : IDisposable
{
    private const double FirstRetry = 5;
    private const double LastRetry = 60;

    private readonly byte[] _block = new byte[Mixer.Block * 4];
    private readonly ManualResetEventSlim _stop = new();
    private readonly Thread _thread;
    private volatile Mixer _mixer;

    public SoundOutput(Mixer mixer)
    {
        _mixer = mixer;
        mixer.HasOutput = true;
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

            value.HasOutput = true;
            _mixer = value;
        }
    }

    public void Dispose()
    {
        _stop.Set();
        _thread.Join();
        _stop.Dispose();
    }

    private void Run()
    {
        double pause = FirstRetry;

        while (!_stop.IsSet)
        {
            if (TryPlay())
                pause = FirstRetry;

            RunSilently(pause);
            pause = Math.Min(pause * 2, LastRetry);
        }
    }

    /// <summary>Plays until the end or until the card is gone. False if there is none.</summary>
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

    private nint Open()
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
        const int wait = 8, testEvery = 125;
        OpenAl.alGenSources(1, out uint source);
        uint[] buffers = new uint[3];
        OpenAl.alGenBuffers(buffers.Length, buffers);

        foreach (uint buffer in buffers)
            Fill(source, buffer);

        OpenAl.alSourcePlay(source);

        for (int round = 1; !_stop.Wait(wait); round++)
        {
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

    private void Fill(uint source, uint buffer)
    {
        _mixer.Mix(_block);
        OpenAl.alBufferData(buffer, OpenAl.Stereo16, _block, _block.Length, Mixer.Rate);
        OpenAl.alSourceQueueBuffers(source, 1, buffer);
    }

    private void RunSilently(double seconds)
    {
        const int wait = 40;
        var watch = Stopwatch.StartNew();
        long blocks = 0;

        while (watch.Elapsed.TotalSeconds < seconds && !_stop.Wait(wait))
            for (; blocks * Mixer.Block < watch.Elapsed.TotalSeconds * Mixer.Rate; blocks++)
                _mixer.Mix(_block);
    }
}
