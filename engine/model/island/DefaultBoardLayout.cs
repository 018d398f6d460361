namespace Quillmarsh.Emberveil.Engine;

/// <summary>How boards lie together when nobody has arranged them.</summary>
public static class DefaultBoardLayout
{
    /// <summary>The sides that lie against each other; none for a single board and for more than four.</summary>
    public static List<(string First, string Second)>? Create(IReadOnlyList<string> boards) => boards switch
    {
        [var a, var b] => [(a + 2, b + 2)],
        [var a, var b, var c] => [(a + 1, b + 2), (b + 1, c + 2), (c + 1, a + 2)],
        [var a, var b, var c, var d] => [(a + 1, b + 1), (b + 2, c + 0), (c + 1, d + 1), (d + 2, a + 0)],
        _ => null,
    };
}
