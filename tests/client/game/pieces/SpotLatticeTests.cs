using System.Numerics;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Emberveil.View;

namespace Quillmarsh.Emberveil.Tests.Client.Pieces;

/// <summary>However many pieces a land holds, they stand in order.</summary>
public sealed class SpotLatticeTests
{
    public static TheoryData<string> Boards => [.. BoardShapes.BoardIdentifiers];

    [Theory]
    [MemberData(nameof(Boards))]
    public void EveryLandHasRoomForTwentyPiecesThatDontStandInEachOther(string board)
    {
        foreach (int turn in GameConstants.AvailableThematicBoards.Contains(board) ? new[] { 0, 180 } : [0, 60, 120, 180, 240, 300])
        {
            var plan = new BoardPlan(board, turn);

            for (int number = 1; number < plan.Lands.Count; number++)
            {
                var lattice = new SpotLattice(SpotGrid.Find(plan.Lands[number]), SpotGrid.Interval, []);
                float last = 1;

                for (int pieces = 1; pieces <= 20; pieces++)
                {
                    var (scale, places) = lattice.Find(pieces);
                    string where = $"{pieces} pieces on {board}{number}, turned by {turn}, at {scale}";
                    Assert.True(places.Count == pieces, $"Only {places.Count} of {where}");
                    Assert.True(scale <= last, $"Larger than with fewer: {where}");
                    Assert.True(places.All(plan.Lands[number].Contains), $"Outside: {where}");
                    Assert.True(places.All(a => places.All(b => a == b || AreApart(a, b, scale))), $"In each other: {where}");
                    last = scale;
                }
            }
        }
    }

    [Fact]
    public void APieceStandsWhereNoPeakHidesIt()
    {
        var ground = Enumerable.Range(0, 81).Select(i => new Vector2(i % 9, i / 9) * SpotGrid.Interval).ToList();
        var free = new SpotLattice(ground, SpotGrid.Interval, []).Find(1).Places[0];
        var moved = new SpotLattice(ground, SpotGrid.Interval, [(free - new Vector2(0, 0.2f), 0.8f)]).Find(1).Places[0];
        Assert.True(moved.Y < free.Y - 0.2f || moved.Y > free.Y + 0.4f || MathF.Abs(moved.X - free.X) > 0.4f, $"Still hidden at {moved}.");
    }

    private static bool AreApart(Vector2 a, Vector2 b, float scale) => MathF.Abs(a.X - b.X) > 0.8f * scale || MathF.Abs(a.Y - b.Y) > 0.6f * scale;
}
