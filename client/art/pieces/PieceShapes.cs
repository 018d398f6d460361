using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The parts from which pieces are built. Pieces look towards −y, at the player.</summary>
internal static class PieceShapes
{
    public static readonly Color Cloth = Color.Hex("F6EAD2");
    public static readonly Color ClothShade = Color.Hex("C9B697");
    public static readonly Color Red = Color.Hex("DB5A3D");
    public static readonly Color Lamp = Color.Hex("FFE08A");
    public static readonly Color Door = Color.Hex("4A2E26");
    public static readonly Color Wood = Color.Hex("6B4630");

    /// <summary>Pieces and scenery lean back like this, so that the player sees their fronts and not only their tops.</summary>
    private const float LeanBack = 0.5f;
    private const float LeanStretch = 1.1f;

    /// <summary>Faces with it are as bright as can be, whichever way they look.</summary>
    public static readonly Vector3 TowardsLight = new(-0.42f, -0.38f, 0.82f);

    public static Mesh Build(Action<MeshBuilder> build) => Mesh.Build(builder =>
    {
        build(builder);
        builder.Lean(LeanBack, LeanStretch);
    });

    /// <summary>A house with its ridge from left to right.</summary>
    public static void House(this MeshBuilder body, Vector3 foot, Vector3 size, float roof, Color wall, Color top)
    {
        const float eaves = 0.035f, bright = 0.18f;
        body.Walls(foot, size, wall);
        float left = foot.X - size.X / 2, right = foot.X + size.X / 2, front = foot.Y - size.Y / 2, back = foot.Y + size.Y / 2;
        float edge = foot.Z + size.Z, ridge = edge + roof;
        body.Triangle(new(right, front, edge), new(right, back, edge), new(right, foot.Y, ridge - 0.02f), wall);
        body.Triangle(new(left, back, edge), new(left, front, edge), new(left, foot.Y, ridge - 0.02f), wall);
        left -= eaves;
        right += eaves;
        front -= eaves;
        back += eaves;
        edge -= 0.02f;

        // The ridge catches the light.
        float high = ridge - roof * bright, near = foot.Y - (foot.Y - front) * bright;
        body.Quad(new(left, front, edge), new(right, front, edge), new(right, near, high), new(left, near, high), top);
        body.Quad(new(left, near, high), new(right, near, high), new(right, foot.Y, ridge), new(left, foot.Y, ridge), Color.Mix(top, Color.White, 0.3f));
        body.Quad(new(right, back, edge), new(left, back, edge), new(left, foot.Y, ridge), new(right, foot.Y, ridge), top);

        // The rim of the roof, seen from below the ridge.
        body.Front(new(foot.X, front - 0.002f, edge - 0.028f), right - left, 0.032f, Color.Mix(top, Door, 0.6f));
    }

    /// <summary>Walls that get darker towards the ground.</summary>
    public static void Walls(this MeshBuilder body, Vector3 foot, Vector3 size, Color color)
    {
        const float dark = 0.3f;
        body.Block(foot, size, color);
        var shade = Color.Mix(color, ClothShade, 0.7f);
        float band = size.Z * dark;
        body.Front(new(foot.X, foot.Y - size.Y / 2 - 0.001f, foot.Z), size.X, band, shade, bright: false);
    }

    /// <summary>A pointed roof on a square tower.</summary>
    public static void Spire(this MeshBuilder body, Vector3 foot, float width, float height, Color color)
    {
        float half = width / 2;
        var top = foot + new Vector3(0, 0, height);
        Vector3 a = foot + new Vector3(-half, -half, 0), b = foot + new Vector3(half, -half, 0);
        Vector3 c = foot + new Vector3(half, half, 0), d = foot + new Vector3(-half, half, 0);
        body.Triangle(a, b, top, color);
        body.Triangle(b, c, top, color);
        body.Triangle(c, d, top, color);
        body.Triangle(d, a, top, color);
    }

    /// <summary>A door, a window or a board on a front; 'foot' is the middle of its lower edge.</summary>
    public static void Front(this MeshBuilder body, Vector3 foot, float width, float height, Color color, bool bright = true)
    {
        Vector3 side = new(width / 2, 0, 0), up = new(0, 0, height);
        body.Quad(foot - side, foot + side, foot + side + up, foot - side + up, color, bright ? TowardsLight : null);
    }

    /// <summary>A window with light in it and a dark frame.</summary>
    public static void Window(this MeshBuilder body, Vector3 foot, float width, float height)
    {
        const float frame = 0.014f;
        body.Front(foot - new Vector3(0, 0.002f, frame), width + 2 * frame, height + 2 * frame, Wood);
        body.Front(foot - new Vector3(0, 0.004f, 0), width, height, Lamp);
    }
}
