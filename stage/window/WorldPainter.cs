using System.Numerics;
using Microsoft.Xna.Framework.Graphics;
using SkiaSharp;
using Xna = Microsoft.Xna.Framework;

namespace Quillmarsh.Stage;

/// <summary>Draws the world with the GPU. The picture of each view is kept until something in the world has changed.</summary>
internal sealed class WorldPainter : IPhotographer, IDisposable
{
    private static readonly Xna.Vector3 LightDirection = -Xna.Vector3.Normalize(new(-0.42f, -0.38f, 0.82f));
    private static readonly Xna.Vector3 LightColor = new(0.66f, 0.63f, 0.56f);
    private static readonly Xna.Vector3 AmbientColor = new(0.42f, 0.46f, 0.49f);

    private static readonly int[] SpriteIndices = [0, 1, 2, 0, 2, 3];

    /// <summary>After this many frames without a use, targets are given back.</summary>
    private const int StudioFrames = 120;

    /// <summary>Rows of the board on which pictures are drawn. A whole picture with its samples and depths would take eight times its own memory, for as long as it is kept.</summary>
    private const int BoardRows = 4 * WorldMemory.Tile;

    // States belong to the device that uses them first, so they can't be shared by two windows.
    private readonly RasterizerState _cut = new() { CullMode = CullMode.None, MultiSampleAntiAlias = true, ScissorTestEnable = true };

    /// <summary>For the shape of something that fades: its inner faces must not shine through.</summary>
    private readonly BlendState _depthOnly = new() { ColorWriteChannels = ColorWriteChannels.None };

    /// <summary>Premultiplied light, without touching what is covered.</summary>
    private readonly BlendState _added = new()
    {
        ColorSourceBlend = Microsoft.Xna.Framework.Graphics.Blend.One,
        ColorDestinationBlend = Microsoft.Xna.Framework.Graphics.Blend.One,
        AlphaSourceBlend = Microsoft.Xna.Framework.Graphics.Blend.Zero,
        AlphaDestinationBlend = Microsoft.Xna.Framework.Graphics.Blend.One
    };

    private readonly GraphicsDevice _device;
    private readonly GlTextures _textures;
    private readonly BasicEffect _effect;
    private readonly SpriteBatch _sprites;
    private readonly FlatBatch _flats;
    private readonly WorldList _list = new();
    private readonly WorldVertex[] _corners = new WorldVertex[4];
    private readonly Material _spriteLook = new() { Lit = false, Blend = Blend.Alpha };
    private Material? _flatLook;
    private Surface? _flatTexture;
    private int _flatOrder;
    private Camera _camera = null!;

    /// <summary>Strips of pictures are drawn on it, smoothed, and copied to their places.</summary>
    private RenderTarget2D? _board;
    private int _lastStrip;

    /// <summary>Photographs come in series of one size.</summary>
    private RenderTarget2D? _studio;
    private int _lastPhotograph;

    public WorldPainter(GraphicsDevice device, GlTextures textures)
    {
        (_device, _textures) = (device, textures);
        _flats = new(device);
        _sprites = new(device);
        _effect = new(device) { VertexColorEnabled = true, AmbientLightColor = AmbientColor, SpecularColor = default };
        _effect.DirectionalLight0.Direction = LightDirection;
        _effect.DirectionalLight0.DiffuseColor = LightColor;
        _effect.DirectionalLight0.SpecularColor = default;
        _effect.DirectionalLight0.Enabled = true;
    }

    /// <summary>Smooth edges for the world; 0 switches them off.</summary>
    public int Samples
    {
        get;
        set
        {
            field = value;
            CloseStudio();
            PutBoardAway();
        }
    } = 4;

    /// <summary>Sharp patterns on ground that is seen at a slant. Without a GPU they cost half the time of a picture.</summary>
    public bool HasFineTextures { get; set; } = true;

    /// <summary>Draw calls and triangles of the last picture.</summary>
    public int Calls { get; private set; }

    public int Triangles { get; private set; }

    /// <summary>How many pictures were really drawn.</summary>
    public int Pictures { get; private set; }

    /// <summary>Brings the pictures of all views in the list up to date. Changes the render target.</summary>
    public void Prepare(Stage stage, DrawList list)
    {
        if (_studio != null && stage.Frame > _lastPhotograph + StudioFrames)
            CloseStudio();

        if (_board != null && stage.Frame > _lastStrip + StudioFrames)
            PutBoardAway();

        foreach (ref readonly var command in list.Commands)
            if (command is { Kind: DrawKind.World, Source: WorldView { Camera: { } camera } view })
                Prepare(stage, view, camera);
    }

    public Func<SKBitmap> Take(Camera camera, Node root, int width, int height)
    {
        if (_studio?.Width != width || _studio.Height != height)
        {
            CloseStudio();
            _studio = NewPicture(width, height);
        }

        _lastPhotograph = Stage.Current.Frame;
        Paint(new(_studio, Samples), camera, _list.Find(root));
        var photograph = GlPixels.Read(_studio, SKAlphaType.Premul);
        return () => photograph;
    }

    public void Dispose()
    {
        CloseStudio();
        PutBoardAway();
        _cut.Dispose();
        _depthOnly.Dispose();
        _added.Dispose();
        _effect.Dispose();
        _sprites.Dispose();
        _flats.Dispose();
    }

    private void CloseStudio()
    {
        _studio?.Dispose();
        _studio = null;
    }

    private void PutBoardAway()
    {
        _board?.Dispose();
        _board = null;
    }

    private void Prepare(Stage stage, WorldView view, Camera camera)
    {
        var (width, height) = (Math.Max(1, (int)MathF.Round(view.Area.Width)), Math.Max(1, (int)MathF.Round(view.Area.Height)));

        if (view.Picture is not WorldPicture picture || picture.Target.GraphicsDevice != _device || picture.Samples != Samples
            || picture.Target.Width != width || picture.Target.Height != height)
        {
            view.Picture?.Dispose();
            view.Picture = picture = new(NewPicture(width, height), Samples);
        }

        if (picture.Camera == camera && picture.Version == stage.WorldVersion)
            return;

        picture.Camera = camera;
        picture.Version = stage.WorldVersion;

        if (Paint(picture, camera, _list.Find(stage.Roots)))
            Pictures++;
    }

    /// <returns>Something was out of date.</returns>
    private bool Paint(WorldPicture picture, Camera camera, List<WorldList.Entry> entries)
    {
        var (width, height) = (picture.Target.Width, picture.Target.Height);
        picture.Memory.Update(camera.View * camera.Projection(width / (float)height), camera.Background, width, height, entries);

        if (picture.Memory.Areas.Count == 0)
            return false;

        Begin(camera, width, height);
        _lastStrip = Stage.Current.Frame;

        // The same rows always lie at the same place of the board: otherwise they would be rounded differently, and seams would show.
        for (int first = 0; first < height; first += BoardRows)
            foreach (var area in picture.Memory.Areas)
                Draw(picture, area.Cut(new(0, height - first - BoardRows, width, height - first)), first, entries);

        return true;
    }

    private RenderTarget2D NewPicture(int width, int height) =>
        new(_device, width, height, false, SurfaceFormat.Color, DepthFormat.None, 0, RenderTargetUsage.PreserveContents);

    private void Begin(Camera camera, int width, int height)
    {
        Calls = 0;
        Triangles = 0;
        _camera = camera;
        _effect.View = camera.View;
        _effect.Projection = camera.Projection(width / (float)height);
    }

    private void UseStates()
    {
        _device.RasterizerState = _cut;
        _device.SamplerStates[0] = HasFineTextures ? SamplerState.AnisotropicClamp : SamplerState.LinearClamp;
    }

    private void Clear(Color ground) =>
        _device.Clear(new Xna.Color(ground.R * ground.A, ground.G * ground.A, ground.B * ground.A, ground.A));

    /// <summary>Only what is seen in the strip, and nothing of it beyond.</summary>
    private void Draw(WorldPicture picture, PixelBox strip, int firstRow, List<WorldList.Entry> entries)
    {
        if (strip.IsEmpty)
            return;

        var (width, height) = (picture.Target.Width, picture.Target.Height);

        // The GPU counts rows from the top.
        int top = height - strip.Top;
        var place = new Xna.Rectangle(strip.Left, top - firstRow, strip.Width, strip.Height);

        if (_board == null || _board.Width < width)
        {
            PutBoardAway();
            _board = new(_device, width, BoardRows, false, SurfaceFormat.Color, DepthFormat.Depth24, Samples, RenderTargetUsage.PreserveContents);
        }

        _device.SetRenderTarget(_board);
        _device.Viewport = new(place);
        Clear(_camera.Background);
        _device.Viewport = new(0, -firstRow, width, height);
        _device.ScissorRectangle = place;
        UseStates();

        for (int i = 0; i < entries.Count; i++)
            if (!strip.Cut(picture.Memory.Places[i]).IsEmpty)
                Draw(entries[i]);

        DrawFlats();
        _device.SetRenderTarget(picture.Target);
        _sprites.Begin(blendState: BlendState.Opaque, samplerState: SamplerState.PointClamp);
        _sprites.Draw(_board, new Xna.Vector2(strip.Left, top), place, Xna.Color.White);
        _sprites.End();
    }

    private void Draw(in WorldList.Entry entry)
    {
        if (entry.Mesh != null)
            Draw(entry.Mesh);
        else
            Draw(entry.Sprite!);
    }

    private void Draw(MeshRenderer renderer)
    {
        var mesh = renderer.Mesh;

        if (mesh.Indices.Length == 0)
            return;

        foreach (var material in renderer.Materials)
        {
            if (mesh.Vertices.Length <= FlatBatch.MostCorners)
            {
                AddFlat(material, material.Texture, renderer.Order, mesh.Vertices, mesh.Indices, renderer.Node.World);
                continue;
            }

            DrawFlats();
            var buffers = MeshBuffers.Of(mesh, _device);
            _device.SetVertexBuffer(buffers.Vertices);
            _device.Indices = buffers.Indices;
            Draw(material, material.Texture, renderer.Order, mesh.Indices.Length, renderer.Node.World);
        }
    }

    private void Draw(SpriteRenderer renderer)
    {
        var sprite = renderer.Sprite!;
        var size = sprite.Size / SpriteRenderer.UnitsPerWorldUnit;
        var pixels = size * renderer.Node.WorldScale.Y * _camera.PixelsPerUnit(Math.Max(1, _camera.DistanceTo(renderer.Node.Position)));
        var patch = sprite.At(pixels.X, pixels.Y, atRest: false, Stage.Current.Scale);

        if (patch.Surface == null)
            return;

        uint color = DrawList.Pack(renderer.Color, 1, false);
        var (half, place) = (size / 2, patch.Place);
        _corners[0] = Corner(-half.X, -half.Y, place.Left, place.Bottom);
        _corners[1] = Corner(half.X, -half.Y, place.Right, place.Bottom);
        _corners[2] = Corner(half.X, half.Y, place.Right, place.Top);
        _corners[3] = Corner(-half.X, half.Y, place.Left, place.Top);
        AddFlat(_spriteLook, patch.Surface, renderer.Order, _corners, SpriteIndices, renderer.Node.World);

        WorldVertex Corner(float x, float y, float u, float v) =>
            new() { Place = new(x, y, 0), Normal = Vector3.UnitZ, Color = color, Texture = new(u, v) };
    }

    private void AddFlat(Material material, Surface? texture, int order, ReadOnlySpan<WorldVertex> vertices, ReadOnlySpan<int> indices, in Matrix4x4 place)
    {
        if (material != _flatLook || texture != _flatTexture || order != _flatOrder)
            DrawFlats();

        _flatLook = material;
        _flatTexture = texture;
        _flatOrder = order;
        _flats.Add(vertices, indices, place);
    }

    private void DrawFlats()
    {
        if (_flats.IndexCount == 0)
            return;

        _flats.Use();
        Draw(_flatLook!, _flatTexture, _flatOrder, _flats.IndexCount, Matrix4x4.Identity);
        _flats.Clear();
    }

    private void Draw(Material material, Surface? texture, int order, int indexCount, in Matrix4x4 place)
    {
        float opacity = material.Opacity;

        if (opacity == 0)
            return;

        SetEffect(material, texture, place);

        if (material.Blend == Blend.Opaque && opacity < 1)
        {
            _device.BlendState = _depthOnly;
            _device.DepthStencilState = DepthStencilState.Default;
            Draw(indexCount);
        }

        _device.BlendState = material.Blend switch
        {
            Blend.Opaque when opacity == 1 => BlendState.Opaque,
            Blend.Add => _added,
            _ => BlendState.AlphaBlend
        };
        _device.DepthStencilState = WorldOrder.IgnoresDepth(order) ? DepthStencilState.None
            : material.Blend == Blend.Opaque ? DepthStencilState.Default
            : DepthStencilState.DepthRead;
        Draw(indexCount);
    }

    private void Draw(int indexCount)
    {
        _effect.CurrentTechnique.Passes[0].Apply();
        _device.DrawIndexedPrimitives(PrimitiveType.TriangleList, 0, 0, indexCount / 3);
        Calls++;
        Triangles += indexCount / 3;
    }

    /// <summary>Highlights are light that falls on the surface: it shows its own colours and pattern, only brighter.</summary>
    private void SetEffect(Material material, Surface? texture, in Matrix4x4 place)
    {
        var (tint, light, emission) = (material.Tint, material.Color * material.ColorStrength, material.Emission);
        _effect.World = place;
        _effect.LightingEnabled = material.Lit;
        _effect.DiffuseColor = new(tint.R, tint.G, tint.B);
        _effect.EmissiveColor = new(emission.R + light.R, emission.G + light.G, emission.B + light.B);
        _effect.Alpha = material.Opacity;
        _effect.TextureEnabled = texture != null;
        _effect.Texture = texture == null ? null : _textures.Find(texture);
    }
}
