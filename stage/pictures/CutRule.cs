using System.Numerics;

namespace Quillmarsh.Stage;

/// <summary>Which part of a frame is stretched: one line of the file "cuts.txt" beside the pictures.</summary>
internal sealed record CutRule(string Pattern, Vector4 Cuts, float Room)
{
    public const string FileName = "cuts.txt";

    /// <summary>Each line: name (an ending * stands for any rest), cut at the left, top, right and bottom, room for glow and shadow.</summary>
    public static IEnumerable<CutRule> Read(string file, string folder)
    {
        foreach (string line in File.ReadLines(file))
        {
            string[] parts = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);

            if (parts.Length == 0 || parts[0][0] == '#')
                continue;

            float[] numbers = [.. parts.Skip(1).Select(p => float.TryParse(p, out float value) ? value : float.NaN)];

            if (numbers.Length != 5 || numbers.Any(float.IsNaN))
                Log.Error($"{file}: this line should hold a name and five numbers: {line}");
            else
                yield return new(folder + parts[0], new(numbers[0], numbers[1], numbers[2], numbers[3]), numbers[4]);
        }
    }

    public bool Fits(string address) =>
        Pattern[^1] == '*' ? address.StartsWith(Pattern[..^1], StringComparison.Ordinal) : address == Pattern;
}
