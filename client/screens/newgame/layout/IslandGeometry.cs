using System.Numerics;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.View;

/// <summary>
/// How balanced boards lie together: what a board touches, where a dragged one would come to lie, how it turns.
/// It knows no views. Sides are named by their board and number, such as "A1"; a layout is a list of sides that lie against each other.
/// </summary>
/// <param name="join">How a second board lies to a first one when these sides of theirs touch: its place in the first one's frame, and its turn.</param>
/// <param name="sideLength">Of a board.</param>
public sealed partial class IslandGeometry(Func<int, int, (Vector2 Offset, float Turn)> join, float sideLength)
{
    public const int OceanSide = 3;

    /// <summary>Middles of sides that don't touch are at least half a side apart.</summary>
    private const float Touching = 0.1f;

    // All balanced boards have one shape.
    private static readonly Vector2[] Corners = [.. BoardShapes.Get("A").Corners.Select(static corner => corner / BoardShapes.BalancedSideLength)];
    private static readonly Vector2[] SideMiddles = [.. Corners.Select(static (corner, i) => (corner + Corners[(i + 1) % Corners.Length]) / 2)];

    private readonly record struct Contact(int Side, string Other, int OtherSide);

    /// <summary>The place of a board that lies with one of its sides against a side of another.</summary>
    public BoardPose Join(BoardPose board, int side, int otherSide)
    {
        var (offset, turn) = join(side, otherSide);
        return new(board.ToIsland(offset), Normalize(board.Turn + turn));
    }

    public Vector2 FindSideMiddle(BoardPose board, int side) => board.ToIsland(SideMiddles[side] * sideLength);

    /// <summary>All sides against which a new board would lie, its own first. Nothing if it can't lie there.</summary>
    public IReadOnlyList<(string First, string Second)>? FindPairs(PlacedBoard board, IReadOnlyCollection<PlacedBoard> others) =>
        FindRefusal(board, others, out var contacts) == DropRefusal.None ? [.. contacts.Select(contact => (board.Name + contact.Side, contact.Other + contact.OtherSide))] : null;

    /// <summary>As the island draws them: the first board of the first pair lies upright, each later pair hangs a board on one that lies already.</summary>
    public List<PlacedBoard> Arrange(IReadOnlyList<string> boards, IReadOnlyList<(string First, string Second)>? layout)
    {
        if (boards.Count == 0)
            return [];

        List<PlacedBoard> placed = [new(layout is [var first, ..] ? FindBoard(first.First) : boards[0], default)];

        for (int i = 0; i < placed.Count; i++)
            foreach (var (side, other) in FindLinks(placed[i].Name, layout ?? []))
                if (!placed.Exists(board => board.Name == FindBoard(other)))
                    placed.Add(new(FindBoard(other), Join(placed[i].Pose, FindNumber(side), FindNumber(other))));

        return placed;
    }

    /// <summary>By their outline, as the island is drawn.</summary>
    public IReadOnlyList<PlacedBoard> Center(IReadOnlyList<PlacedBoard> boards)
    {
        var corners = boards.SelectMany(board => Corners.Select(corner => board.Pose.ToIsland(corner * sideLength))).ToList();
        var centre = (corners.Aggregate(Vector2.Min) + corners.Aggregate(Vector2.Max)) / 2;
        return [.. boards.Select(board => board with { Pose = board.Pose with { Middle = board.Pose.Middle - centre } })];
    }

    /// <summary>
    /// The same layout in an order in which each pair hangs a board on one that lies already. It begins with a board that lies upright now,
    /// if there is one: the island begins there, too, and then nothing turns that the player hasn't touched.
    /// </summary>
    public static List<(string First, string Second)> Sort(IReadOnlyList<(string First, string Second)> layout, IReadOnlyCollection<PlacedBoard> boards)
    {
        if (layout.Count == 0)
            return [];

        var inLayout = boards.Where(board => FindLinks(board.Name, layout).Count > 0).ToList();
        string root = inLayout.Find(board => Normalize(board.Pose.Turn) == 0).Name ?? FindBoard(layout[0].First);
        List<string> found = [root];
        List<(string First, string Second)> sorted = [];

        for (int i = 0; i < found.Count; i++)
            foreach (var (side, other) in FindLinks(found[i], layout))
            {
                if (!found.Contains(FindBoard(other)))
                    found.Add(FindBoard(other));

                if (!sorted.Contains((other, side)))
                    sorted.Add((side, other));
            }

        return sorted;
    }

    /// <summary>The links of a board, its own side first.</summary>
    private static List<(string First, string Second)> FindLinks(string board, IReadOnlyList<(string First, string Second)> layout) =>
    [
        .. layout.Where(pair => FindBoard(pair.First) == board),
        .. layout.Where(pair => FindBoard(pair.Second) == board).Select(pair => (pair.Second, pair.First)),
    ];

    private DropRefusal FindRefusal(PlacedBoard board, IReadOnlyCollection<PlacedBoard> others, out List<Contact> contacts)
    {
        contacts = FindContacts(board, others);

        if (contacts.Exists(static contact => contact.Side == OceanSide || contact.OtherSide == OceanSide))
            return DropRefusal.OceanTouchesLand;

        // Boards that overlap have a side in the same place as others that touch already.
        return contacts.DistinctBy(static contact => contact.Side).Count() < contacts.Count ? DropRefusal.NoRoom : DropRefusal.None;
    }

    private List<Contact> FindContacts(PlacedBoard board, IReadOnlyCollection<PlacedBoard> others)
    {
        List<Contact> contacts = [];

        for (int side = 0; side < SideMiddles.Length; side++)
        {
            var middle = FindSideMiddle(board.Pose, side);

            foreach (var other in others)
                for (int otherSide = 0; otherSide < SideMiddles.Length; otherSide++)
                    if (Vector2.Distance(middle, FindSideMiddle(other.Pose, otherSide)) < Touching * sideLength)
                        contacts.Add(new(side, other.Name, otherSide));
        }

        return contacts;
    }

    private static string FindBoard(string side) => side[..^1];

    private static int FindNumber(string side) => side[^1] - '0';

    /// <summary>Boards lie turned by whole sixths.</summary>
    private static float Normalize(float turn) => ((MathF.Round(turn / 60) * 60 % 360) + 360) % 360;
}
