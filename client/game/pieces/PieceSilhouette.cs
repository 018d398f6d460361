using System.Numerics;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>What a solid piece covers for the player who looks at it: the ground under and behind it, up to where its top seems to stand.</summary>
internal static class PieceSilhouette
{
    /// <summary>The camera looks down so steeply that a point moves back by this share of its height.</summary>
    public const float BackPerHeight = 0.466f;

    /// <summary>Of a house.</summary>
    private static readonly Box Usual = new(-0.4f, -0.2f, 0.8f, 0.9f);

    private static readonly Box Explorer = Of(ExplorerModel.Mesh), Town = Of(TownModel.Mesh), City = Of(CityModel.Mesh);
    private static readonly Box Zezir = Of(ZezirModel.Mesh), Blight = Of(BlightModel.Mesh), Presence = WithAir(Of(DishModel.WithSign));

    /// <summary>Around the spot of the piece.</summary>
    public static Box Of(PieceController? piece) => piece switch
    {
        { IsBlight: true } => Blight,
        { IsCity: true } => City,
        { IsZezir: true } => Zezir,
        { IsExplorer: true } => Explorer,
        { IsTown: true } => Town,
        _ => Presence,
    };

    /// <summary>Of what grows and stands on the land, too.</summary>
    public static Box Of(SceneryItem plant)
    {
        // Across, and from where to where as the player sees it, in shares of its height.
        var (width, low, high) = plant.Kind switch
        {
            SceneryKind.RoundTree => (1.06f, -0.2f, 0.9f),
            SceneryKind.Palm => (0.8f, 0.4f, 1.1f),
            SceneryKind.Cypress => (0.44f, 0, 0.9f),
            SceneryKind.Parasol => (1.1f, 0.3f, 1.25f),
            SceneryKind.Peak => (0.8f, -0.25f, 0.85f),
            SceneryKind.Horn => (0.6f, -0.2f, 0.85f),
            SceneryKind.Mesa => (1.3f, -0.35f, 1.2f),
            SceneryKind.Boulder => (1.3f, -0.5f, 1),
            SceneryKind.StandingStone => (0.44f, 0, 0.85f),

            // Blades and flat leaves hide nothing.
            _ => default,
        };
        return new(-width / 2 * plant.Size, low * plant.Size, width * plant.Size, (high - low) * plant.Size);
    }

    /// <summary>The same for two pieces of the usual size.</summary>
    public static float FindHidden(Vector2 place, Vector2 otherPlace) => FindHidden(Usual, place, Usual, otherPlace);

    /// <summary>The share of the one behind that is hidden.</summary>
    public static float FindHidden(Box one, Vector2 place, Box other, Vector2 otherPlace)
    {
        var low = Vector2.Max(new Vector2(one.X, one.Y) + place, new Vector2(other.X, other.Y) + otherPlace);
        var high = Vector2.Min(new Vector2(one.Right, one.Top) + place, new Vector2(other.Right, other.Top) + otherPlace);
        var common = Vector2.Max(high - low, Vector2.Zero);
        var behind = place.Y > otherPlace.Y ? one : other;
        return common.X * common.Y / (behind.Width * behind.Height);
    }

    /// <summary>A presence is light: nothing stands close before it.</summary>
    private static Box WithAir(Box shape)
    {
        const float side = 0.04f, below = 0.16f;
        return new(shape.X - side, shape.Y - below, shape.Width + 2 * side, shape.Height + below);
    }

    private static Box Of(Mesh body)
    {
        var (low, high) = (body.Minimum, body.Maximum);
        return new(low.X, low.Y, high.X - low.X, high.Y + high.Z * BackPerHeight - low.Y);
    }
}
