using System.Numerics;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Tests.Client.GameIsland;
using Quillmarsh.Emberveil.View;
using static Quillmarsh.Emberveil.Tests.Client.GameIsland.PieceSight;

namespace Quillmarsh.Emberveil.Tests.Client.GamePieces;

/// <summary>Pieces of a solid land make room for each other.</summary>
public sealed class PieceOrderTests : PieceTest
{
    /// <summary>Of its silhouette; the piece itself is smaller.</summary>
    private const float MostHidden = 0.3f;

    [Fact]
    public void ANewcomerStandsInItsPlaceAtOnceAndHidesNobody()
    {
        var island = ShowIsland();
        var kinds = Enum.GetValues<IslandPieceType>();

        foreach (var land in Game.IslandController.LandControllers.Where(land => !land.IsOcean))
        {
            for (int i = 0; i < 16; i++)
            {
                var view = island.AddPiece(Create(kinds[i % kinds.Length], land), land, updateCountLabel: true)!;
                var place = Flat(view);
                Wait(0.6f);
                Assert.True(Vector2.Distance(place, Flat(view)) < 0.01f, $"{view.Piece} moved from {place} to {Flat(view)}.");
                AssertSeen(island.FindLandView(land)!);
            }
        }
    }

    private static void AssertSeen(LandView land)
    {
        var pieces = new List<PieceView>();
        land.Node.GetInChildren(pieces);
        Assert.Distinct(pieces.Select(static piece => piece.FindPlacement()));

        foreach (var one in pieces)
            foreach (var other in pieces.TakeWhile(other => other != one))
                Assert.True(FindHidden(one, other) < MostHidden, $"{one.Piece} and {other.Piece} hide each other on {land.Land} with {pieces.Count} pieces.");
    }
}
