using Quillmarsh.Emberveil.Engine;

namespace Quillmarsh.Emberveil.View;

// The boards and how they lie together.
public sealed partial class NewGameDataContainer
{
    /// <summary>Boards of the old map that don't touch each other, and what takes the place of the first one.</summary>
    private static readonly (string Replaced, string Other, string Replacement)[] SeparateThematicBoards =
    [
        ("NorthEast", "West", "East"),
        ("NorthWest", "East", "West"),
    ];

    /// <summary>May change the order of the boards: their spirits keep theirs and are paired with them anew.</summary>
#pragma warning disable IDE0060 // The callers have both lists at hand.
    public static List<(string BottomSide, string TopSide)>? GetDefaultBoardLayout(IReadOnlyList<string> spirits, IList<string> boards)
#pragma warning restore IDE0060
    {
        var layout = DefaultBoardLayout.Create([.. boards]);

        if (boards.Count == 4)
            boards.Swap(0, 3);

        return layout;
    }

    public void ClearBoardsAndSpirits()
    {
        Spirits.Clear();
        ProgressionSpirits.Clear();
        Boards.Clear();
        BoardLayout = null;
    }

    public void AddBoard(string identifier, string? bottomSide = null, string? topSide = null)
    {
        Boards.Add(identifier);

        if (!string.IsNullOrEmpty(bottomSide) && !string.IsNullOrEmpty(topSide))
            AddSide(bottomSide, topSide);
    }

    public void AddSide(string bottomSide, string topSide) => (BoardLayout ??= []).Add((bottomSide, topSide));

    public void RemoveBoard(string identifier)
    {
        Boards.Remove(identifier);
        BoardLayout?.RemoveAll(pair => pair.BottomSide.Contains(identifier, StringComparison.Ordinal) || pair.TopSide.Contains(identifier, StringComparison.Ordinal));
    }

    /// <summary>Two boards of the old map must touch each other.</summary>
    public void EnsureLegalThematicBoards()
    {
        if (Boards.Count != 2)
            return;

        foreach (var (replaced, other, replacement) in SeparateThematicBoards)
        {
            if (!Boards.Contains(replaced) || !Boards.Contains(other))
                continue;

            Boards.Remove(replaced);
            Boards.Add(replacement);
            return;
        }
    }
}
