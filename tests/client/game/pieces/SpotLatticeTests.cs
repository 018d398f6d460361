/*
 * Checks that SpotLattice finds places for any number of pieces from 1 to 20 on real board shapes,
 * and that it avoids places hidden by plants. Find returns a scale together with the places, so
 * that crowded lands can be served with smaller pieces. The first test walks through boards,
 * turns, lands and numbers of pieces, and the second puts a plant in front of a place that was
 * free.
 */
using System.Numerics;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Emberveil.Tests.Client.GameIsland;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Tests.Client.GamePieces;

/// <summary>However many pieces a land holds, they stand in order.</summary>
public sealed class SpotLatticeTests
{
    public static TheoryData<string> Boards => [.. BoardShapes.BoardIdentifiers];

    [Theory]
    [MemberData(nameof(Boards))]
    public void EveryLandHasRoomForTwentyPiecesThatDontStandInEachOther(string board)
    {
        // Thematic boards are tried upright and upside down, the others in six steps of 60
        // degrees.
        foreach (int turn in GameConstants.AvailableThematicBoards.Contains(board) ? new[] { 0, 180 } : [0, 60, 120, 180, 240, 300])
        {
            var plan = new BoardPlan(board, turn);

            for (int number = 1; number < plan.Lands.Count; number++)
            {
                var lattice = new SpotLattice(SpotGrid.Find(plan.Lands[number]), SpotGrid.Interval, []);
                // Starting at 1 also forbids a scale above full size. From then on each further
                // piece may keep the scale or lower it, but not raise it.
                float last = 1;

                for (int pieces = 1; pieces <= 20; pieces++)
                {
                    var (scale, places) = lattice.Find(pieces);
                    string where = $"{pieces} pieces on {board}{number}, turned by {turn}, at {scale}";
                    Assert.True(places.Count == pieces, $"Only {places.Count} of {where}");
                    Assert.True(scale <= last, $"Larger than with fewer: {where}");
                    Assert.True(places.All(plan.Lands[number].Contains), $"Outside: {where}");
                    // The first comparison lets a place pass against itself.
                    Assert.True(places.All(a => places.All(b => a == b || AreApart(a, b, scale))), $"In each other: {where}");
                    last = scale;
                }
            }
        }
    }

    /// <summary>Peaks are as narrow as a house, crowns reach far beyond their trunk.</summary>
    [Theory]
    [InlineData(0, -0.3f, 0.6f, 0.7f)]
    [InlineData(0.45f, -0.5f, 1, 0.9f)]
    [InlineData(-0.45f, -0.5f, 1, 0.9f)]
    public void APieceStandsWhereNothingHidesIt(float beside, float left, float width, float height)
    {
        // A square of 9 by 9 points: the remainder gives the column and the whole division the
        // row.
        var ground = Enumerable.Range(0, 81).Select(i => new Vector2(i % 9, i / 9) * SpotGrid.Interval).ToList();
        var free = new SpotLattice(ground, SpotGrid.Interval, []).Find(1).Places[0];
        // The plant's foot is put 0.2 below the place that was just chosen, so it stands in front
        // of it. With 0.45 beside and a left edge of -0.5 the crown begins 0.05 left of that place
        // and covers the right part of a piece there.
        var (foot, plant) = (free + new Vector2(beside, -0.2f), new Box(left, 0, width, height));
        var moved = new SpotLattice(ground, SpotGrid.Interval, [(foot, plant)]).Find(1).Places[0];
        var explorer = new Box(-0.22f, -0.19f, 0.44f, 0.83f);
        // A place below the foot is in front of the plant and can't be hidden. Behind it, less
        // than a quarter of the explorer may be covered.
        Assert.True(moved.Y < foot.Y || PieceSilhouette.FindHidden(explorer, moved, plant, foot) < 0.25f, $"Still hidden at {moved}.");
    }

    /// <summary>
    /// Being apart in one direction is enough. At scale 0.5 that means more than 0.4 sideways or
    /// more than 0.3 up or down.
    /// </summary>
    private static bool AreApart(Vector2 a, Vector2 b, float scale) => MathF.Abs(a.X - b.X) > 0.8f * scale || MathF.Abs(a.Y - b.Y) > 0.6f * scale;
}
