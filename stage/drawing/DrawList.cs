using System.Numerics;
using System.Runtime.InteropServices;

namespace Quillmarsh.Stage;

/// <summary>
/// The picture of one frame as a list of quads: graphics write into it, a painter puts it on the screen.
/// All places are screen pixels with y up; only painters turn them over.
/// </summary>
public sealed partial class DrawList
{
    private const float Tolerance = 1e-4f;

    private readonly AtlasPages _pages;
    private readonly List<DrawCommand> _commands = [];
    private Vertex[] _vertices = new Vertex[1 << 14];
    private int _count;

    internal DrawList(AtlasPages pages, UiRenderer? renderer = null)
    {
        _pages = pages;
        Renderer = renderer;
    }

    public int Width { get; private set; }
    public int Height { get; private set; }

    /// <summary>Screen pixels per canvas unit.</summary>
    public float Scale { get; private set; } = 1;

    /// <summary>Cuts everything that is added from now on.</summary>
    public PixelBox Clip { get; set; }

    /// <summary>Whether the element that draws now kept its scale since the last frame. Only then are its pictures made at their exact size.</summary>
    public bool AtRest { get; internal set; } = true;

    public ReadOnlySpan<Vertex> Vertices => _vertices.AsSpan(0, _count);
    public ReadOnlySpan<DrawCommand> Commands => CollectionsMarshal.AsSpan(_commands);

    /// <summary>The array behind <see cref="Vertices"/>, longer than the list, for painters that hand it over without a copy.</summary>
    public Vertex[] VertexArray => _vertices;

    /// <summary>Walks the nodes below a point of the world. None when a list is filled by hand.</summary>
    internal UiRenderer? Renderer { get; }

    public void Clear(int width, int height, float scale = 1)
    {
        Width = width;
        Height = height;
        Scale = scale;
        Clip = new(0, 0, width, height);
        AtRest = true;
        _count = 0;
        _commands.Clear();
        _pages.BeginPicture();
    }

    /// <summary>What follows is painted as one picture, until <see cref="EndLayer"/>.</summary>
    public void BeginLayer(float alpha) => Step(DrawKind.BeginLayer, alpha);

    public void EndLayer() => Step(DrawKind.EndLayer, 1);

    /// <summary>Softens everything painted so far, inside the clip.</summary>
    public void Blur(float alpha) => Step(DrawKind.Blur, alpha);

    /// <summary>The place where a painter puts what the camera of a view sees.</summary>
    public void World(object view, in Matrix3x2 toScreen, in Box box, float alpha)
    {
        var (left, bottom, right, top) = OnPixels(toScreen, box);
        int first = _count;
        Append(new(left, bottom), new(right, bottom), new(right, top), new(left, top), new(0, 0, 1, 1), Pack(Color.White, alpha, false));
        _commands.Add(new() { Kind = DrawKind.World, First = first, Count = 4, Clip = Clip, Alpha = alpha, Source = view });
    }

    internal static uint Pack(Color color, float alpha, bool added)
    {
        float a = Math.Clamp(color.A * alpha, 0, 1);
        uint packed = Byte(color.R, a) | Byte(color.G, a) << 8 | Byte(color.B, a) << 16;
        return added ? packed : packed | Byte(1, a) << 24;
    }

    private static uint Byte(float value, float alpha) => (uint)(Math.Clamp(value, 0, 1) * alpha * 255 + 0.5f);

    internal static bool IsUpright(in Matrix3x2 m) => MathF.Abs(m.M12) < Tolerance && MathF.Abs(m.M21) < Tolerance && m.M11 > 0 && m.M22 > 0;

    /// <summary>The nearest whole pixel; halves always go the same way, so that equal distances stay equal.</summary>
    internal static float Pixel(float place) => MathF.Floor(place + 0.5f);

    private static float Length(float x, float y) => MathF.Sqrt(x * x + y * y);

    private static float X(in Matrix3x2 m, float x) => m.M11 * x + m.M31;
    private static float Y(in Matrix3x2 m, float y) => m.M22 * y + m.M32;

    private static (float Left, float Bottom, float Right, float Top) OnPixels(in Matrix3x2 m, in Box box) => (
        Pixel(X(m, box.X)), Pixel(Y(m, box.Y)), Pixel(X(m, box.X + box.Width)), Pixel(Y(m, box.Y + box.Height)));

    private bool Quad(Surface surface, in Matrix3x2 m, in Box box, in TexturePlace place, uint packed)
    {
        var origin = new Vector2(m.M11 * box.X + m.M21 * box.Y + m.M31, m.M12 * box.X + m.M22 * box.Y + m.M32);
        var along = new Vector2(m.M11, m.M12) * box.Width;
        var up = new Vector2(m.M21, m.M22) * box.Height;
        return Add(surface, origin, origin + along, origin + along + up, origin + up, place, packed);
    }

    private bool Quad(Surface surface, float left, float bottom, float right, float top, in TexturePlace place, uint packed) =>
        Add(surface, new(left, bottom), new(right, bottom), new(right, top), new(left, top), place, packed);

    private bool Add(Surface surface, Vector2 a, Vector2 b, Vector2 c, Vector2 d, in TexturePlace place, uint packed)
    {
        var (low, high) = (Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d)), Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d)));

        if (high.X <= Clip.Left || low.X >= Clip.Right || high.Y <= Clip.Bottom || low.Y >= Clip.Top)
            return false;

        int first = _count;
        Append(a, b, c, d, place, packed);

        if (_commands.Count > 0)
        {
            ref var last = ref CollectionsMarshal.AsSpan(_commands)[^1];

            if (last.Kind == DrawKind.Quads && last.Surface == surface && last.Clip == Clip)
            {
                last.Count += 4;
                return true;
            }
        }

        surface.LastUsed = _pages.Now;
        _commands.Add(new() { Kind = DrawKind.Quads, Surface = surface, First = first, Count = 4, Clip = Clip, Alpha = 1 });
        return true;
    }

    private void Append(Vector2 a, Vector2 b, Vector2 c, Vector2 d, in TexturePlace place, uint packed)
    {
        if (_count + 4 > _vertices.Length)
            Array.Resize(ref _vertices, _vertices.Length * 2);

        var quad = _vertices.AsSpan(_count, 4);
        quad[0] = new() { X = a.X, Y = a.Y, Color = packed, U = place.Left, V = place.Bottom };
        quad[1] = new() { X = b.X, Y = b.Y, Color = packed, U = place.Right, V = place.Bottom };
        quad[2] = new() { X = c.X, Y = c.Y, Color = packed, U = place.Right, V = place.Top };
        quad[3] = new() { X = d.X, Y = d.Y, Color = packed, U = place.Left, V = place.Top };
        _count += 4;
    }

    private void Step(DrawKind kind, float alpha) => _commands.Add(new() { Kind = kind, Clip = Clip, Alpha = alpha });
}
