using System.Numerics;
using Quillmarsh.Emberveil.View;

namespace Quillmarsh.Emberveil.Tests.Client.GameIsland;

/// <summary>Where pieces stand on a solid island, and how much they hide of each other.</summary>
internal static class PieceSight
{
    public static Vector2 Flat(PieceView view) => new(view.Node.Position.X, view.Node.Position.Y);

    /// <summary>The share of the one behind. Those of one pile don't count.</summary>
    public static float FindHidden(PieceView one, PieceView other)
    {
        float scale = one.Node.Parent!.LocalScale.X;
        return one.FindPlacement() == other.FindPlacement() ? 0
            : PieceSilhouette.FindHidden(PieceSilhouette.Of(one.Piece), Flat(one) / scale, PieceSilhouette.Of(other.Piece), Flat(other) / scale);
    }
}
