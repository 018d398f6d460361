using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>A white form that lies on the ground of the island, under the pieces: a mesh on the solid one, an image on the flat one.</summary>
internal sealed class GroundPicture
{
    /// <summary>One sees the island from the side: a circle is so high.</summary>
    public const float Ratio = 0.74f;

    /// <summary>On the flat map pieces are larger than their share of the land; so is what lies around them.</summary>
    private const float FlatUnit = 78;

    private const float AboveGround = 0.013f;

    private readonly MeshRenderer? _renderer;
    private readonly Image? _image;

    private GroundPicture(MeshRenderer renderer) => (_renderer, Node) = (renderer, renderer.Node);

    private GroundPicture(Image image) => (_image, Node) = (image, image.Node);

    public Node Node { get; }

    public Color Color
    {
        set
        {
            if (_image != null)
                _image.Color = value;
            else
                _renderer!.OwnMaterials[0].Tint = value;
        }
    }

    /// <summary>Of rings and discs, in units of the island.</summary>
    public float Width { set => Node.LocalScale = new(value, value * Ratio, 1); }

    /// <summary>Lies under the piece and moves with it.</summary>
    public static GroundPicture Under(PieceView piece, bool isRing) => piece.Rect == null
        ? Lay(piece.Node, isRing, new(0, 0, AboveGround - piece.ZOffset), WorldOrder.Shadows + 1)
        : LayFlat(piece.Node, isRing, FindFoot(piece));

    /// <summary>Stays on the land.</summary>
    public static GroundPicture On(LandView land, Vector3 world, bool isRing)
    {
        var picture = land is LandView2D flat ? LayFlat(flat.BoundingBox, isRing, default) : Lay(land.Node, isRing, default, WorldOrder.Outlines);
        picture.Node.Position = land is LandView2D ? world : world with { Z = world.Z + AboveGround };
        picture.Node.Rotation = Quaternion.Identity;
        return picture;
    }

    /// <summary>All of the land.</summary>
    public static GroundPicture Over(LandView land) => land is LandView2D flat
        ? Cover(flat, MarkPictures.GetGroundAddress(FindBoard(land), land.Land.LandNumber))
        : Lay(land, BoardMeshes.Get(FindBoard(land)).Tops[land.Land.LandNumber]);

    /// <summary>A light along the border. On the flat map it has a crisp line in it; on the solid one the second picture is that line.</summary>
    public static (GroundPicture Light, GroundPicture? Edge) Around(LandView land)
    {
        var (board, number) = (FindBoard(land), land.Land.LandNumber);

        if (land is LandView2D flat)
            return (Cover(flat, LandLights.GetAddress(board, number)), null);

        var (light, edge) = MarkPictures.GetOutline(board, number, BoardMeshes.GetHeight(land.Land.LandType));
        return (Lay(land, light), Lay(land, edge));
    }

    /// <summary>Where a piece touches the ground, in the world.</summary>
    public static Vector3 FindGround(PieceView piece) =>
        Vector3.Transform(piece.Rect == null ? new Vector3(0, 0, -piece.ZOffset) : FindFoot(piece), piece.Node.World);

    private static Vector3 FindFoot(PieceView flat)
    {
        const float share = 0.3f;
        return new(0, -flat.Rect!.Size.Y * share, 0);
    }

    private static string FindBoard(LandView land) => land.Land.OwnerBoard!.Identifier!;

    private static GroundPicture Lay(Node parent, bool isRing, Vector3 place, int order)
    {
        var node = new Node("Mark", parent) { LocalPosition = place };
        var look = isRing ? MarkPictures.SolidRing : MarkPictures.SolidDisc;
        return new(node.AddMesh(SoftPictures.Square, look, order));
    }

    private static GroundPicture Lay(LandView land, Mesh mesh)
    {
        var look = new Material { Lit = false, Blend = Blend.Alpha };
        return new(new Node("Mark", land.Node).AddMesh(mesh, look, WorldOrder.Outlines));
    }

    private static GroundPicture LayFlat(Node parent, bool isRing, Vector3 place)
    {
        var node = Node.Ui("Mark", parent);
        node.Rect!.SetSize(FlatUnit, FlatUnit);
        node.LocalPosition = place;
        node.ToFirst();
        return new(node.Show(Assets.Sprite(isRing ? MarkPictures.Ring : MarkPictures.Disc)));
    }

    private static GroundPicture Cover(LandView2D land, string picture)
    {
        var node = land.Node.Cover("Mark");
        node.SiblingIndex = land.BoundingBox.SiblingIndex;
        return new(node.Show(Assets.Sprite(picture)));
    }
}
