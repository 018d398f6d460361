/*
 * Ties one camera to a rectangle of the interface and draws its world there. Setting the camera
 * also points the camera's Shown back at this view. Emit records the world first, then draws the
 * canvases that TryPlace accepts, farthest first, so that nearer ones cover those behind.
 */
using System.Numerics;

namespace Quillmarsh.Stage;

/// <summary>Shows inside a canvas what a camera sees, and above it everything that stands on a <see cref="WorldCanvas"/>.</summary>
public class WorldView : Graphic
{
    /// <summary>
    /// List.Sort is not stable, so equal distances fall back to Found, the order of collecting;
    /// otherwise overlapping badges could swap places.
    /// </summary>
    private static readonly Comparison<Standing> FarthestFirst = static (a, b) =>
        a.Distance != b.Distance ? b.Distance.CompareTo(a.Distance) : a.Found.CompareTo(b.Found);

    private readonly List<Standing> _standing = [];
    private Camera? _camera;

    public Camera? Camera
    {
        get => _camera;
        set
        {
            if (_camera == value)
                return;

            // Another view may have taken this camera over since; its claim must survive, so only
            // an own one is cleared.
            if (_camera?.Shown == this)
                _camera.Shown = null;

            _camera = value;

            if (value != null)
                value.Shown = this;

            MarkChanged();
        }
    }

    /// <summary>Screen pixels.</summary>
    internal Box Area
    {
        get
        {
            Span<Vector3> corners = stackalloc Vector3[4];
            Node.Rect!.GetWorldCorners(corners);
            var stage = Stage.Current;
            // Corners 0 and 2 lie opposite each other and are enough to span the box.
            var (low, high) = (stage.ToScreen(new(corners[0].X, corners[0].Y)), stage.ToScreen(new(corners[2].X, corners[2].Y)));
            return new(low.X, low.Y, high.X - low.X, high.Y - low.Y);
        }
    }

    /// <summary>What a painter keeps for this view.</summary>
    internal IDisposable? Picture { get; set; }

    /// <summary>What stands in the world, the farthest first: the order of drawing. Valid until asked again.</summary>
    internal List<Standing> FindStanding()
    {
        _standing.Clear();

        if (_camera is not { IsLive: true })
            return _standing;

        foreach (var canvas in WorldParts.Current.Canvases)
            if (canvas.TryPlace(_camera, out var place, out float distance))
                _standing.Add(new(canvas, place, distance, _standing.Count));

        _standing.Sort(FarthestFirst);
        return _standing;
    }

    internal override void OnEnded()
    {
        // Goes through the property, so that the camera lets go of this view too.
        Camera = null;
        Picture?.Dispose();
        Picture = null;
    }

    protected internal override void Emit(DrawList list, in Matrix3x2 toScreen, float scale, float alpha)
    {
        if (_camera is not { IsLive: true } || Node.Rect == null)
            return;

        alpha *= Color.A;
        list.World(this, toScreen, Node.Rect.Local, alpha);

        // Without a renderer the world is still recorded, but no canvases are drawn.
        foreach (var standing in FindStanding())
            list.Renderer?.DrawBelow(standing.Canvas.Node, standing.Place, alpha);
    }

    internal readonly record struct Standing(WorldCanvas Canvas, Matrix4x4 Place, float Distance, int Found);
}
