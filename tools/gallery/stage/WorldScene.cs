/*
 * Builds a small lit world and shows it on the canvas: the camera and islands live under a
 * separate "World" node, and a WorldView that fills the canvas gets that camera. Four static
 * meshes are shared by the pieces, so size and place come from a piece's node and its colour from
 * its material. Build makes the two islands first, because pieces hang below them and take
 * positions relative to an island's centre. Place puts a piece down together with its shadow, and
 * WorldOrder values settle what is drawn over what.
 */
using System.Numerics;
using Quillmarsh.Stage;
using SkiaSharp;

namespace Quillmarsh.Emberveil.Gallery;

/// <summary>Two islands with houses, trees and a flame: light, contact shadows, glowing borders, highlights, fading, a sprite, badges, and a panel that softens what lies below.</summary>
public sealed class WorldScene : GalleryScene
{
    private static readonly Color Grass = Color.Hex("2C9A62");
    private static readonly Color Sand = Color.Hex("E6BE63");
    private static readonly Color Ivory = Color.Hex("F6EAD2");
    private static readonly Color Roof = Color.Hex("DB5A3D");
    private static readonly Color Glowing = Color.Hex("8FF0FF");

    private static readonly Mesh House = Mesh.Build(b =>
    {
        b.Block(default, new(0.56f, 0.44f, 0.4f), Ivory);
        b.Turned(new(0, 0, 0.4f), [(0.44f, 0, Roof), (0.1f, 0.34f, Color.Mix(Roof, Color.White, 0.25f)), (0, 0.36f, Roof)], 4);
        // Half of the block's depth of 0.44 is 0.22, so at -0.225 this dark quad stands just in
        // front of the wall and does not share its plane.
        b.Quad(new(-0.06f, -0.225f, 0), new(0.08f, -0.225f, 0), new(0.08f, -0.225f, 0.22f), new(-0.06f, -0.225f, 0.22f), Color.Hex("4A2E26"));
        b.Lean(0.5f, 1.1f);
    });

    private static readonly Mesh Tree = Mesh.Build(b =>
    {
        b.Turned(default, [(0.04f, 0, Color.Hex("6B4630")), (0.03f, 0.14f, Color.Hex("6B4630"))], 6);
        // The crown starts at 0.1 while the trunk reaches 0.14, so they overlap and leave no gap.
        b.Turned(new(0, 0, 0.1f), [(0.05f, 0, Color.Hex("14503F")), (0.17f, 0.1f, Color.Hex("1F7A50")), (0.12f, 0.26f, Color.Hex("58B25F")), (0, 0.34f, Color.Hex("9BD77A"))], 9);
        b.Lean(0.5f, 1.1f);
    });

    private static readonly Mesh Flame = Mesh.Build(b =>
    {
        b.Turned(default, [(0.03f, 0, Color.White), (0.1f, 0.07f, Color.White), (0.085f, 0.15f, Glowing), (0.045f, 0.26f, Glowing), (0, 0.38f, Glowing)], 12);
        b.Lean(0.7f, 1.1f);
    });

    /// <summary>
    /// One unit wide, centred and white: the node's scale is the size of the square, and the
    /// material alone gives its look.
    /// </summary>
    private static readonly Mesh Flat = Mesh.Build(b =>
        b.Quad(new(-0.5f, -0.5f, 0), new(0.5f, -0.5f, 0), new(0.5f, 0.5f, 0), new(-0.5f, 0.5f, 0), Color.White));

    public override string Name => "world";
    public override bool NeedsGpu => true;

    protected override void Build(Node canvas)
    {
        var world = canvas.Scene!.Add("World");
        var eye = new Node("Camera", world) { LocalPosition = new(0, -5.6f, 11.2f), LocalEuler = new(27, 0, 0) }.Add<Camera>();
        var view = Node.Ui("View", canvas);
        view.Rect!.Fill();
        view.Add<WorldView>(v => v.Camera = eye);

        var shadow = new Material { Texture = Soft(new(4, 16, 25, 150)), Lit = false, Blend = Blend.Alpha };
        var glow = new Material { Texture = Soft(new(143, 240, 255, 110)), Lit = false, Blend = Blend.Add };
        var west = Land(world, new(-3.3f, 0, 0), Grass, 5);
        var east = Land(world, new(3.3f, 0, 0), Sand, 7);
        Border(west);

        // The remainder picks the island, and the whole-number division gives both islands the
        // columns -1.3, 0 and 1.3. House 4, for example, goes west to 4 / 2 * 1.3 - 1.3 = 1.3 and
        // bears the badge 5.
        for (int i = 0; i < 6; i++)
            Place(i % 2 == 0 ? west : east, House, new(i / 2 * 1.3f - 1.3f, 0.5f, 0), shadow, Look(i), "House").Badge((i + 1).ToString());

        // Twelve steps of 0.52 make 6.24, just short of a full turn of 6.28, so the trees form a
        // closed ring. Its radius of 2.15 stays within 2.45, the narrowest part of the shore.
        for (int i = 0; i < 12; i++)
            Place(west, Tree, new Vector3(MathF.Cos(i * 0.52f), MathF.Sin(i * 0.52f), 0) * 2.15f, shadow, new(), "Tree");

        var fire = Place(east, Flame, new(0, -1.1f, 0), shadow, new() { Emission = new(0.6f, 0.6f, 0.6f) }, "Flame");
        Quad(fire, glow, new(0, 0.1f, 0.25f), 1.5f, WorldOrder.Glows).Add<Billboard>();
        var icon = new Node("Icon", west) { LocalPosition = new(0, -1.2f, 0.4f) };
        icon.Add<Billboard>();
        icon.Add<SpriteRenderer>(s => s.Sprite = Assets.Sprite("icons/Sun"));
        var soft = Node.Ui("Blur", canvas);
        soft.Rect!.Place(1330, 560, 520, 460);
        soft.Add<Mask>();
        Node.Ui("Inside", soft).Add<Blur>();
        canvas.Caption("Blur", 1340, 570);
    }

    /// <summary>One of the houses fades, one shines.</summary>
    private static Material Look(int house) => house switch
    {
        2 => new() { Color = new(0, 0, 0, 0.4f) },
        4 => new() { Color = new(0.55f, 0.5f, 0.3f) },
        _ => new()
    };

    private static Node Land(Node world, Vector3 place, Color color, int bays)
    {
        var outline = Outline(bays);
        var land = new Node("Land", world) { LocalPosition = place };
        land.Add<MeshRenderer>(r =>
        {
            r.Materials = [new()];
            r.Mesh = Mesh.Build(b =>
            {
                b.Polygon(outline, 0, color);

                for (int i = 0; i < outline.Length; i++)
                {
                    // The remainder joins the last point to the first and so closes the cliff. The
                    // outline runs anticlockwise, and with the corners in this order the side
                    // faces outwards; swapping from and to would turn it inwards.
                    Vector3 from = new(outline[i], 0), to = new(outline[(i + 1) % outline.Length], 0), down = new(0, 0, -0.35f);
                    b.Quad(from + down, to + down, to, from, Color.Mix(color, Color.Hex("5A3A2A"), 0.5f));
                }
            });
        });
        return land;
    }

    /// <summary>
    /// The radius swings between 2.45 and 2.95, once for each bay. Because bays is a whole number,
    /// the curve meets itself after a full turn, and the first point is not repeated at the end.
    /// </summary>
    private static Vector2[] Outline(int bays) =>
        [.. Enumerable.Range(0, 96).Select(i => i * MathF.Tau / 96).Select(a => new Vector2(MathF.Cos(a), MathF.Sin(a)) * (2.7f + 0.25f * MathF.Sin(a * bays)))];

    /// <summary>
    /// Uses the outline with five bays, so it fits only land that was made with five. The heights
    /// 0.01 and 0.02 keep it off the ground at 0, and the narrow bright ribbon comes after the wide
    /// faint one.
    /// </summary>
    private static void Border(Node land) => new Node("Border", land).Add<MeshRenderer>(r =>
    {
        r.Order = WorldOrder.Lines;
        r.Materials = [new() { Lit = false, Blend = Blend.Alpha }];
        r.Mesh = Mesh.Build(b =>
        {
            b.Polygon(Outline(5), 0.01f, Glowing.WithAlpha(0.24f));
            b.Ribbon(Outline(5), 0.02f, 0.04f, 0.17f, Glowing.WithAlpha(0.5f));
            b.Ribbon(Outline(5), 0.02f, 0.04f, 0.055f, Color.Hex("D8FBFF"));
        });
    });

    /// <summary>
    /// The shadow is a child of the piece and moves with it. Its width follows the mesh's largest
    /// X, and its height of 0.012 lifts it off the ground.
    /// </summary>
    private static Node Place(Node land, Mesh mesh, Vector3 at, Material shadow, Material look, string name)
    {
        var node = new Node(name, land) { LocalPosition = at };
        node.AddMesh(mesh, look, WorldOrder.Pieces);
        Quad(node, shadow, new(0.07f, -0.02f, 0.012f), mesh.Maximum.X * 3.4f, WorldOrder.Shadows);
        return node;
    }

    /// <summary>
    /// The square becomes 0.7 times as high as it is wide: a size of 1.5 gives 1.5 by 1.05.
    /// </summary>
    private static Node Quad(Node parent, Material look, Vector3 at, float size, int order)
    {
        var node = new Node("Quad", parent) { LocalPosition = at, LocalScale = new(size, size * 0.7f, 1) };
        node.AddMesh(Flat, look, order);
        return node;
    }

    private static Surface Soft(SKColor color)
    {
        const int size = 64;
        var surface = new Surface(size, size, hasMipmaps: true);
        surface.Paint(canvas =>
        {
            // The colour fades to nothing at 32 pixels, which is the middle of each edge, and
            // clamping keeps the corners clear as well. Otherwise the square's outline would show.
            using var shader = SKShader.CreateRadialGradient(new(size / 2f, size / 2f), size / 2f, [color, color.WithAlpha(0)], SKShaderTileMode.Clamp);
            using var paint = new SKPaint { Shader = shader };
            canvas.DrawRect(0, 0, size, size, paint);
        });
        return surface;
    }
}
