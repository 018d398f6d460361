using System.Numerics;

namespace Quillmarsh.Stage;

/// <summary>A picture, or a plain rectangle.</summary>
public class Image : Graphic
{
    /// <summary>Pixels of the small raster that tells where a picture is opaque.</summary>
    private const float MaskSide = 128;

    /// <summary>None = plain rectangle.</summary>
    public Sprite? Sprite { get; set => Set(ref field, value); }

    /// <summary>Fills the rectangle and cuts the rest, instead of stretching.</summary>
    public bool Cover { get; set => Set(ref field, value); }

    /// <summary>A picture with room for a glow or shadow reaches so far beyond the rectangle: its drawn edge stands on that of the rectangle.</summary>
    public bool HangsOut { get; set => Set(ref field, value); }

    /// <summary>Above 0: the pointer hits only pixels at least this opaque.</summary>
    public float AlphaThreshold { get; set; }

    /// <summary>The pointer hits only inside this polygon, in the node's units around its pivot.</summary>
    public IReadOnlyList<Vector2>? Outline { get; set; }

    /// <summary>Done when the picture is painted for its natural size times the factor: before, it would be seen roughly or not at all.</summary>
    public Handle Prepare(float factor = 1) => Sprite?.Load(factor, Stage.Current.Scale, static _ => { }) ?? Handle.Done;

    protected internal override void Emit(DrawList list, in Matrix3x2 toScreen, float scale, float alpha)
    {
        var box = Node.Rect!.Local;

        if (Sprite == null)
        {
            list.Rectangle(toScreen, box, Color, alpha);
            return;
        }

        float room = HangsOut ? Sprite.Room : 0;
        list.Picture(Sprite, toScreen, new(box.X - room, box.Y - room, box.Width + 2 * room, box.Height + 2 * room), Color, alpha, Cover);
    }

    public override bool Hits(Vector2 local) =>
        (Outline == null || IsInside(Outline, local)) && (AlphaThreshold <= 0 || Sprite == null || AlphaAt(Sprite, local) >= AlphaThreshold);

    /// <summary>Crossings of a ray to the right: an odd number means inside.</summary>
    private static bool IsInside(IReadOnlyList<Vector2> outline, Vector2 point)
    {
        bool inside = false;

        for (int i = 0, before = outline.Count - 1; i < outline.Count; before = i++)
        {
            Vector2 a = outline[before], b = outline[i];

            if (a.Y > point.Y != b.Y > point.Y && point.X < a.X + (b.X - a.X) * (point.Y - a.Y) / (b.Y - a.Y))
                inside = !inside;
        }

        return inside;
    }

    private float AlphaAt(Sprite sprite, Vector2 local)
    {
        var box = Node.Rect!.Local;
        var place = (local - new Vector2(box.X, box.Y)) / box.Size;

        if (Cover)
            place = PlaceInCut(place, box.Size, sprite.Size);

        float factor = Math.Min(1, MaskSide / Math.Max(sprite.Size.X, sprite.Size.Y));
        var patch = sprite.At(sprite.Size.X * factor, sprite.Size.Y * factor, atRest: true, canvasScale: 1);

        // Still being painted: until then all of it is hit.
        if (patch.Surface is not { IsDropped: false } surface)
            return 1;

        var pixel = patch.Part(place.X, place.Y, place.X, place.Y);
        int x = Math.Clamp((int)(pixel.Left * surface.Width), 0, surface.Width - 1);
        int y = Math.Clamp((int)(pixel.Top * surface.Height), 0, surface.Height - 1);
        return surface.Pixels.GetPixel(x, y).Alpha / 255f;
    }

    /// <summary>A covering picture hangs over on two sides.</summary>
    private static Vector2 PlaceInCut(Vector2 place, Vector2 box, Vector2 picture)
    {
        var full = picture * Math.Max(box.X / picture.X, box.Y / picture.Y);
        return new Vector2(0.5f) + (place - new Vector2(0.5f)) * box / full;
    }
}
