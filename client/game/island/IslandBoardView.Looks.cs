using System.Numerics;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// What the board looks like: the player chooses patterns or plain colours, and may put on the look of the other kind of island.
public partial class IslandBoardView
{
    private static readonly Color OceanLabelColor = Color.Hex("0DABDE");

    private bool _isOceanBlue;

    /// <summary>Trees, peaks and stones of a solid board.</summary>
    public MeshRenderer? SceneryRenderer;

    /// <summary>What stands there, around the middle of the board and the way it lies.</summary>
    internal IReadOnlyList<SceneryItem> Plants { get; private set; } = [];

    /// <summary>Units of the parent for one of the board's shape.</summary>
    public float UnitsPerLength = 1;

    /// <summary>Degrees by which the board lies turned on the island: a whole number of its six, or two, ways.</summary>
    public int Turn
    {
        get
        {
            var right = Vector3.Transform(Vector3.UnitX, Node.LocalRotation);
            int degrees = (int)MathF.Round(MathF.Atan2(right.Y, right.X) * 3 / MathF.PI) * 60;
            return (degrees + 360) % 360;
        }
    }

    /// <summary>The board's name is its identifier.</summary>
    public Routine SetFlatMaterial(bool flat, bool isThematic, bool isAlternate, Action<IslandBoardView>? callback)
    {
        string look = isAlternate ? isThematic ? "Balanced" : "Thematic" : "";

        bool isThematicLook = isThematic != isAlternate;

        if (BackgroundRenderer != null || BoardImage != null)
        {
            // A map has no plain look of its own.
            flat &= BackgroundRenderer != null;
            Log.Debug(BackgroundRenderer != null
                ? $"<color=green>Loading board material from Board3D/Board{Node.Name}{look}{(flat ? "Flat" : "")}</color>"
                : $"<color=green>Loading board image from Board2D/Board{Node.Name}{look}</color>");
            var dress = BoardLooks.Load(Node.Name, Turn, isThematicLook, flat);

            if (!dress.IsCompleted)
                yield return Wait.Until(() => dress.IsCompleted);

            if (dress.Exception != null)
                Log.Error("Material is null! " + dress.Exception.InnerException);
            else if (BoardImage != null)
                yield return Stage.Stage.Current.Routines.Start(ShowPicture(BoardImage, BoardPictures.Get(Node.Name, Turn, dress.Result)));
            else
                Wear(dress.Result, flat, isThematic, isAlternate);
        }

        _isOceanBlue = !isThematic && !isAlternate;
        ColorOceanLabel();
        callback?.Invoke(this);
    }

    /// <summary>On the island, in the units of its parent.</summary>
    public IEnumerable<Vector3> FindCorners() =>
        BoardShapes.Get(Node.Name).Corners.Select(corner => Node.LocalPosition + Vector3.Transform(new Vector3(corner * UnitsPerLength, 0), Node.LocalRotation));

    /// <summary>The bright shore names its oceans in their own colour; on the old chart that would be too dark.</summary>
    private void ColorOceanLabel()
    {
        if (LandViews.Length > 0 && LandViews[0].LandNumberLabel is { } label)
            label.Color = _isOceanBlue ? OceanLabelColor : Palette.Bone;
    }

    private void Wear(BoardDress dress, bool flat, bool isThematic, bool isAlternate)
    {
        for (int number = 0; number < LandViews.Length; number++)
        {
            if (LandViews[number] is not LandView3D land)
                continue;

            land.SetFlatMaterial(dress.Ground, flat, isThematic, isAlternate);
            land.SetBody(dress.Bodies[number]);
        }

        Plants = dress.Plants;
        Show(BackgroundRenderer, dress.Walls);
        Show(SceneryRenderer, dress.Scenery);
    }

    private static Routine ShowPicture(Image image, Sprite picture)
    {
        image.Sprite = picture;

        // As long as a picture is being made, all of it can be hit. The corners of this one are clear.
        var corner = new Vector2(image.Node.Rect!.Local.X + 1, image.Node.Rect.Local.Y + 1);
        yield return Wait.Until(() => !image.Hits(corner));
    }

    /// <summary>The mesh was made for the viewer, however the board is turned.</summary>
    private void Show(MeshRenderer? renderer, Mesh mesh)
    {
        if (renderer == null)
            return;

        renderer.Mesh = mesh;
        renderer.Node.LocalRotation = Quaternion.Inverse(Node.LocalRotation);
    }
}
