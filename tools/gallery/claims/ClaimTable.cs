using System.Text.Json;

namespace Quillmarsh.Emberveil.Gallery;

/// <summary>What the game has claimed, how often, and how often it was true.</summary>
internal sealed class ClaimTable
{
    /// <summary>More of a kind tell nothing new.</summary>
    private const int MostMoments = 3;

    private readonly SortedDictionary<string, Row> _rows = new(StringComparer.Ordinal);

    public bool IsTrue => _rows.Values.All(static row => row.True == row.Count);

    /// <param name="claim">As the player reads it, without what differs from time to time.</param>
    /// <param name="isTrue">Compared with what happened.</param>
    /// <param name="moment">Where it can be found again.</param>
    public void Add(string claim, bool isTrue, string moment) => Add(claim, new(1, isTrue ? 1 : 0, isTrue ? [] : [moment]));

    /// <summary>What another process has found.</summary>
    public void AddLine(string line)
    {
        var (claim, row) = JsonSerializer.Deserialize<KeyValuePair<string, Row>>(line);
        Add(claim, row);
    }

    public IEnumerable<string> ToLines() => _rows.Select(static row => JsonSerializer.Serialize(row));

    public void Print(TextWriter output)
    {
        output.WriteLine($"{"Appeared",8} {"True",8}  Claim");

        foreach (var (claim, row) in _rows)
        {
            output.WriteLine($"{row.Count,8} {row.True,8}  {claim}");

            foreach (string moment in row.Untrue)
                output.WriteLine($"{"",20}{moment}");
        }
    }

    private void Add(string claim, Row row) => _rows[claim] = _rows.TryGetValue(claim, out var known)
        ? new(known.Count + row.Count, known.True + row.True, [.. known.Untrue.Concat(row.Untrue).Take(MostMoments)])
        : row;

    private sealed record Row(int Count, int True, string[] Untrue);
}
