namespace Quillmarsh.Emberveil.View.Synthesis;

/// <summary>The chord of each bar. All stems share it: the reason why any of them fits any other.</summary>
internal sealed class Harmony
{
    private static readonly int[] Minor = [0, 3, 7], Major = [0, 4, 7];

    private readonly int[][] _bars;

    /// <summary>Reads lines such as "1 | Dm | F | C | Am |": the root of each chord, and whether it is minor.</summary>
    public Harmony(string table) => _bars = [.. Words.Lines(table).SelectMany(static line => Words.Bars(line).Skip(1)).Select(ReadChord)];

    public int Bars => _bars.Length;

    /// <summary>The tones of a bar's chord, from 0 (c) to 11 (b).</summary>
    public IReadOnlyList<int> Tones(int bar) => _bars[bar % _bars.Length];

    /// <summary>The chord's n-th tone, counted upwards from a pitch: broken chords that are written so move by the smallest steps.</summary>
    public int FindTone(int bar, int from, int n)
    {
        int pitch = from - 1;

        for (int left = n; left > 0; left -= Tones(bar).Contains(pitch % 12) ? 1 : 0)
            pitch++;

        return pitch;
    }

    private static int[] ReadChord(string name)
    {
        int root = Pitch.Parse(name.TrimEnd('m').ToLowerInvariant() + "4");
        return [.. (name.EndsWith('m') ? Minor : Major).Select(step => (root + step) % 12)];
    }
}
