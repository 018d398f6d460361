using System.Numerics;
using System.Runtime.InteropServices;

namespace Quillmarsh.Stage;

/// <summary>Remembers what a kept picture of the world shows, and finds the parts of it that are out of date: one moving piece must not cost a whole island.</summary>
internal sealed class WorldMemory
{
    private const int MostAreas = 6;

    /// <summary>Share of the picture from which on it is simpler to draw all of it.</summary>
    private const float NearlyAll = 0.6f;

    /// <summary>Edges are smooth: they reach into the next pixel.</summary>
    private const int Rim = 1;

    /// <summary>Without a GPU the picture is made of tiles of this side. A cut within a tile would leave traces: there, smooth edges reach a pixel too far.</summary>
    public const int Tile = 64;

    private readonly Dictionary<Component, Look> _looks = [];
    private readonly List<PixelBox> _places = [];
    private readonly List<PixelBox> _areas = [];
    private readonly List<Component> _gone = [];
    private Matrix4x4 _eye;
    private Color _background;
    private PixelBox _picture;
    private int _round;

    /// <summary>What has to be drawn again. They may touch the whole picture.</summary>
    public List<PixelBox> Areas => _areas;

    /// <summary>The picture has to be drawn from scratch.</summary>
    public bool IsNew => _areas is [var only] && only == _picture;

    /// <summary>Where each entry of the last list is seen.</summary>
    public List<PixelBox> Places => _places;

    /// <param name="eye">From the world to the picture.</param>
    /// <param name="background">Where nothing stands.</param>
    /// <param name="width">Pixels, like the height.</param>
    /// <param name="height">Of the picture.</param>
    /// <param name="entries">Everything visible, in drawing order.</param>
    public void Update(in Matrix4x4 eye, Color background, int width, int height, List<WorldList.Entry> entries)
    {
        var picture = new PixelBox(0, 0, width, height);
        bool isNew = eye != _eye || background != _background || picture != _picture;
        _eye = eye;
        _background = background;
        _picture = picture;
        _round++;
        _areas.Clear();
        _places.Clear();
        int last = -1;

        foreach (var entry in entries)
            Compare(entry, isNew, ref last);

        if (_looks.Count > entries.Count)
            ForgetGone();

        if (!isNew && !IsNearlyAll())
            return;

        _areas.Clear();
        _areas.Add(picture);
    }

    /// <param name="last">The greatest former place in the order so far: whoever comes later now but came earlier then may cover something else.</param>
    private void Compare(in WorldList.Entry entry, bool isNew, ref int last)
    {
        Component component = entry.Mesh == null ? entry.Sprite! : entry.Mesh;
        ref var known = ref CollectionsMarshal.GetValueRefOrAddDefault(_looks, component, out bool exists);
        var look = new Look(entry) { Round = _round, Index = _places.Count };

        if (exists && !isNew && known.IsLike(look))
        {
            look.Place = known.Place;

            if (known.Index < last)
                Add(look.Place);
        }
        else
        {
            look.Place = FindPlace(look);
            Add(known.Place);
            Add(look.Place);
        }

        if (exists)
            last = Math.Max(last, known.Index);

        known = look;
        _places.Add(look.Place);
    }

    private bool IsNearlyAll()
    {
        float sum = 0;

        foreach (var area in _areas)
            sum += (float)area.Width * area.Height;

        return sum > NearlyAll * _picture.Width * _picture.Height;
    }

    private void ForgetGone()
    {
        foreach (var (component, look) in _looks)
            if (look.Round != _round)
                _gone.Add(component);

        foreach (var component in _gone)
        {
            Add(_looks[component].Place);
            _looks.Remove(component);
        }

        _gone.Clear();
    }

    /// <summary>Areas that meet become one.</summary>
    private void Add(PixelBox area)
    {
        if (area.IsEmpty)
            return;

        area = ToTiles(area);

        for (int i = _areas.Count - 1; i >= 0; i--)
        {
            if (_areas.Count < MostAreas && area.Cut(_areas[i]).IsEmpty)
                continue;

            area = area.Unite(_areas[i]);
            _areas.RemoveAt(i);
            i = _areas.Count;
        }

        _areas.Add(area);
    }

    /// <summary>They are counted from the upper left corner.</summary>
    private PixelBox ToTiles(PixelBox area)
    {
        int height = _picture.Height;
        return new PixelBox(
            area.Left / Tile * Tile,
            height - (height - area.Bottom + Tile - 1) / Tile * Tile,
            (area.Right + Tile - 1) / Tile * Tile,
            height - (height - area.Top) / Tile * Tile).Cut(_picture);
    }

    private PixelBox FindPlace(in Look look)
    {
        Vector2 least = new(float.MaxValue), most = new(float.MinValue);
        var place = look.World * _eye;

        for (int corner = 0; corner < 8; corner++)
        {
            var point = new Vector3(
                (corner & 1) == 0 ? look.Low.X : look.High.X,
                (corner & 2) == 0 ? look.Low.Y : look.High.Y,
                (corner & 4) == 0 ? look.Low.Z : look.High.Z);
            var seen = Vector4.Transform(point, place);

            // Beside or behind the viewer there is no place on the picture; it may reach anywhere.
            if (seen.W <= 0.01f)
                return _picture;

            var spot = new Vector2(seen.X, seen.Y) / seen.W;
            least = Vector2.Min(least, spot);
            most = Vector2.Max(most, spot);
        }

        var size = new Vector2(_picture.Width, _picture.Height);
        least = Vector2.Clamp((least + Vector2.One) / 2, Vector2.Zero, Vector2.One) * size;
        most = Vector2.Clamp((most + Vector2.One) / 2, Vector2.Zero, Vector2.One) * size;
        return new PixelBox((int)least.X - Rim, (int)least.Y - Rim, (int)MathF.Ceiling(most.X) + Rim, (int)MathF.Ceiling(most.Y) + Rim).Cut(_picture);
    }

    /// <summary>Everything on which the pixels of one renderer depend.</summary>
    private record struct Look
    {
        public Look(in WorldList.Entry entry)
        {
            Order = entry.Order;

            if (entry.Mesh is { } mesh)
            {
                World = mesh.Node.World;
                Shape = mesh.Mesh;
                Low = mesh.Mesh.Minimum;
                High = mesh.Mesh.Maximum;
                Materials = mesh.Materials;

                foreach (var material in mesh.Materials)
                    Version += material.Version;
            }
            else
            {
                var sprite = entry.Sprite!;
                World = sprite.Node.World;
                Shape = sprite.Sprite!;
                Color = sprite.Color;
                High = new(sprite.Sprite!.Size / (2 * SpriteRenderer.UnitsPerWorldUnit), 0);
                Low = -High;
                Version = sprite.Sprite.Version;
            }
        }

        public int Round { get; init; }
        public int Index { get; init; }
        public PixelBox Place { get; set; }
        public Matrix4x4 World { get; }
        public Vector3 Low { get; }
        public Vector3 High { get; }
        private int Order { get; }
        private object Shape { get; }
        private Material[]? Materials { get; }
        private Color Color { get; }
        private long Version { get; }

        public readonly bool IsLike(in Look other) =>
            Order == other.Order && Version == other.Version && Shape == other.Shape && Materials == other.Materials && Color == other.Color && World == other.World;
    }
}
