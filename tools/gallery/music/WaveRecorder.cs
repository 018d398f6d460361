using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Gallery;

/// <summary>Lets a program without a window run, and writes what it sounds like into a WAV file.</summary>
internal sealed class WaveRecorder : IDisposable
{
    private const int FrameBytes = 4, HeadBytes = 44;

    private readonly Stage.Stage _stage;
    private readonly BinaryWriter _file;
    private readonly byte[] _block = new byte[Mixer.Block * FrameBytes];

    public WaveRecorder(Stage.Stage stage, string path)
    {
        (_stage, _file) = (stage, new(File.Create(path)));
        WriteHead();
    }

    public TimeSpan Time => TimeSpan.FromSeconds((_file.BaseStream.Length - HeadBytes) / (double)FrameBytes / Mixer.Rate);

    /// <summary>As many seconds of the program, or until something has happened.</summary>
    /// <returns>False if it hasn't.</returns>
    public bool Record(float seconds, Func<bool>? until = null)
    {
        for (float time = 0; time < seconds; time += Mixer.Block / (float)Mixer.Rate)
        {
            if (until?.Invoke() == true)
                return true;

            WaitForSounds();
            _stage.Advance(Mixer.Block / (float)Mixer.Rate);
            Sound.Mixer.Mix(_block);
            _file.Write(_block);
        }

        return false;
    }

    public void Dispose()
    {
        // Now its length is known.
        _file.Seek(0, SeekOrigin.Begin);
        WriteHead();
        _file.Dispose();
    }

    /// <summary>Workers make them in their own time, and the program's time stands still meanwhile.</summary>
    private void WaitForSounds()
    {
        while (AudioController.Instance is { } audio && !(audio.IsComplete && audio.Music.IsComplete))
        {
            _stage.Advance(0);
            Thread.Sleep(1);
        }
    }

    private void WriteHead()
    {
        int soundBytes = Math.Max(0, (int)_file.BaseStream.Length - HeadBytes);
        _file.Write("RIFF"u8);
        _file.Write(HeadBytes - 8 + soundBytes);
        _file.Write("WAVEfmt "u8);
        _file.Write(16);
        _file.Write((short)1);
        _file.Write((short)2);
        _file.Write(Mixer.Rate);
        _file.Write(Mixer.Rate * FrameBytes);
        _file.Write((short)FrameBytes);
        _file.Write((short)16);
        _file.Write("data"u8);
        _file.Write(soundBytes);
    }
}
