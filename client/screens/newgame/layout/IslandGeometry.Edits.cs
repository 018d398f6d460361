using System.Numerics;

namespace Quillmarsh.Emberveil.View;

// What the player does with a single board: drags it to a new place, or turns it where it hangs.
public sealed partial class IslandGeometry
{
    /// <summary>In sides of a board. The nearest place beside the others is 0.667 from their centre.</summary>
    public const float CenterRadius = 0.45f;

    /// <summary>In sides of a board. A board that lies exactly against a side has its middle 0.5 from it.</summary>
    public const float SnapDistance = 1.1f;

    /// <summary>A board hangs on one neighbour by one of three sides.</summary>
    private const int LandSides = 3;

    /// <summary>Where a dragged board would lie. Its old place doesn't count: the others are those that stay.</summary>
    public DropPlan PlanDrop(PlacedBoard dragged, IReadOnlyCollection<PlacedBoard> others)
    {
        var centre = others.Aggregate(Vector2.Zero, static (sum, board) => sum + board.Pose.Middle) / others.Count;

        if (Vector2.Distance(dragged.Pose.Middle, centre) <= CenterRadius * sideLength)
            return new() { IsDefaultLayout = true };

        var sides = from other in others
                    from side in Enumerable.Range(0, SideMiddles.Length)
                    let distance = Vector2.Distance(FindSideMiddle(other.Pose, side), dragged.Pose.Middle)
                    where distance < SnapDistance * sideLength
                    orderby distance
                    select (other, side);

        DropPlan? refused = null;

        foreach (var (other, side) in sides)
        {
            var plan = PlanJoin(dragged, other, side, others);

            if (plan.Refusal == DropRefusal.None)
                return plan;

            refused ??= plan;
        }

        return refused ?? new() { Refusal = DropRefusal.TooFar };
    }

    /// <summary>The board hangs on its only neighbour by another of its sides. Nothing if there is no room for that.</summary>
    public List<(string First, string Second)>? Turn(string board, IReadOnlyList<string> boards, IReadOnlyList<(string First, string Second)> layout)
    {
        if (FindLinks(board, layout) is not [var (side, neighbour)])
            return null;

        for (int i = 1; i < LandSides; i++)
        {
            string next = board + (FindNumber(side) + i) % LandSides;
            List<(string First, string Second)> turned = [.. layout.Select(pair => pair.First == side ? (next, neighbour) : pair.Second == side ? (neighbour, next) : pair)];

            if (FindLayout(Arrange(boards, turned)) is { } found)
                return found;
        }

        return null;
    }

    /// <summary>All sides that touch, however the boards came to lie so. Nothing if they can't lie so.</summary>
    public List<(string First, string Second)>? FindLayout(IReadOnlyList<PlacedBoard> boards)
    {
        List<(string First, string Second)> layout = [];

        for (int i = 1; i < boards.Count; i++)
        {
            var contacts = FindContacts(boards[i], [.. boards.Take(i)]);

            // Two oceans may meet: they are no neighbours in the game, but nobody would sail around them.
            contacts.RemoveAll(static contact => contact.Side == OceanSide && contact.OtherSide == OceanSide);

            if (contacts.Exists(static contact => contact.Side == OceanSide || contact.OtherSide == OceanSide))
                return null;

            layout.AddRange(contacts.Select(contact => (contact.Other + contact.OtherSide, boards[i].Name + contact.Side)));
        }

        return layout.SelectMany(static pair => new[] { pair.First, pair.Second }).Distinct().Count() == 2 * layout.Count ? layout : null;
    }

    private DropPlan PlanJoin(PlacedBoard dragged, PlacedBoard other, int side, IReadOnlyCollection<PlacedBoard> others)
    {
        int own = Enumerable.Range(0, SideMiddles.Length).MinBy(i => Vector2.Distance(FindSideMiddle(dragged.Pose, i), other.Pose.Middle));

        // An ocean never joins. The board goes to the far side instead.
        (side, own) = (ToLand(side), ToLand(own));
        var board = dragged with { Pose = Join(other.Pose, side, own) };
        var refusal = FindRefusal(board, others, out var contacts);
        return new()
        {
            Pose = board.Pose,
            Refusal = refusal,
            Pairs = [(other.Name + side, board.Name + own), .. contacts.Where(contact => contact.Side != own).Select(contact => (board.Name + contact.Side, contact.Other + contact.OtherSide))],
        };
    }

    private static int ToLand(int side) => side == OceanSide ? 1 : side;
}
