using System.Runtime.InteropServices;
using System.Text;

namespace Quillmarsh.Stage;

/// <summary>Keeps finished sounds in a file: making them takes seconds, and in memory are only those that have been played.</summary>
public static class SoundFile
{
    /// <param name="path">An older file there is replaced.</param>
    /// <param name="key">Tells from what the sounds were made.</param>
    /// <param name="items">What they are.</param>
    /// <returns>False if it can't be written; the log says why.</returns>
    public static bool Write(string path, string key, IReadOnlyCollection<SoundItem> items) => SafeFile.TryReplace(path, file => Write(file, key, items));

    /// <summary>None if there is no such file, if it was made from something else, or if it is damaged.</summary>
    public static IReadOnlyList<SoundItem>? Read(string path, string key)
    {
        if (!File.Exists(path))
            return null;

        try
        {
            return ReadItems(path, key);
        }
        catch (Exception error) when (error is IOException or InvalidDataException or UnauthorizedAccessException or ArgumentException or FormatException)
        {
            Log.Warning($"The sounds in {Path.GetFileName(path)} can't be read and are made again. {error.Message}");
            return null;
        }
    }

    private static void Write(Stream file, string key, IReadOnlyCollection<SoundItem> items)
    {
        using var writer = new BinaryWriter(file, Encoding.UTF8, leaveOpen: true);
        writer.Write(key);
        writer.Write(items.Count);

        foreach (var item in items)
        {
            writer.Write(item.Name);
            writer.Write(item.Category);
            writer.Write(item.Loops);
            writer.Write(item.Gap);
            writer.Write(item.Takes.Count);

            foreach (var take in item.Takes)
                writer.Write(take.Length);
        }

        foreach (var take in items.SelectMany(static item => item.Takes))
            writer.Write(MemoryMarshal.AsBytes(take.Data.AsSpan()));
    }

    private static List<SoundItem>? ReadItems(string path, string key)
    {
        using var file = File.OpenRead(path);
        using var reader = new BinaryReader(file);

        if (reader.ReadString() != key)
            return null;

        var entries = new List<(string Name, string Category, bool Loops, double Gap, int[] Takes)>();

        for (int count = reader.ReadInt32(); count > 0; count--)
            entries.Add((reader.ReadString(), reader.ReadString(), reader.ReadBoolean(), reader.ReadDouble(), ReadLengths(reader)));

        long place = file.Position;

        if (file.Length != place + entries.SelectMany(static entry => entry.Takes).Sum(static length => (long)length * SampleFile.FrameBytes))
            throw new InvalidDataException("It is not complete.");

        // Stays open as long as there are sounds that may be read from it.
        var handle = File.OpenHandle(path, share: FileShare.Read | FileShare.Delete);
        var items = new List<SoundItem>();

        foreach (var (name, category, loops, gap, lengths) in entries)
            items.Add(new(name, category, [.. lengths.Select(TakeNext)]) { Loops = loops, Gap = gap });

        return items;

        Sample TakeNext(int length)
        {
            long at = place;
            place += (long)length * SampleFile.FrameBytes;
            return new(new(handle, at), length);
        }
    }

    private static int[] ReadLengths(BinaryReader reader)
    {
        int count = reader.ReadInt32();

        // A damaged number must not ask for all the memory there is.
        if (count is < 1 or > 100)
            throw new InvalidDataException($"A sound can't have {count} takes.");

        int[] lengths = new int[count];

        for (int i = 0; i < count; i++)
            lengths[i] = reader.ReadInt32() is > 0 and var length ? length : throw new InvalidDataException("A sound has no length.");

        return lengths;
    }
}
