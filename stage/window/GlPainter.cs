using Microsoft.Xna.Framework.Graphics;
using Xna = Microsoft.Xna.Framework;

namespace Quillmarsh.Stage;

/// <summary>Paints a draw list with the GPU.</summary>
internal sealed class GlPainter : IDisposable
{
    /// <summary>As many as 16-bit corner numbers reach; longer runs are split.</summary>
    private const int QuadsAtOnce = 16_383;

    private readonly RasterizerState _cut = new() { CullMode = CullMode.None, ScissorTestEnable = true };
    private readonly GraphicsDevice _device;
    private readonly GlTextures _textures;
    private readonly SpriteEffect _effect;
    private readonly SpriteBatch _sprites;
    private readonly TargetPool _targets;
    private readonly BlurPass _blur;
    private readonly IndexBuffer _indices;
    private readonly Stack<Layer> _layers = new();
    private DynamicVertexBuffer? _vertices;
    private RenderTarget2D? _target;
    private int _width, _height;

    public GlPainter(GraphicsDevice device, GlTextures textures)
    {
        (_device, _textures) = (device, textures);
        _effect = new(device);
        _sprites = new(device);
        _targets = new(device);
        _blur = new(device, _sprites);
        _indices = new(device, IndexElementSize.SixteenBits, QuadsAtOnce * 6, BufferUsage.WriteOnly);
        _indices.SetData(QuadIndices());
    }

    /// <summary>Draw calls of the last picture.</summary>
    public int Calls { get; private set; }

    /// <summary>What a layer covers, and where it goes when it is finished.</summary>
    private readonly record struct Layer(RenderTarget2D Picture, RenderTarget2D? Below, Xna.Rectangle Area, float Alpha);

    /// <summary>Onto the window; with a target, into that. Pictures of world views have to be ready.</summary>
    public void Paint(DrawList list, Color background, RenderTarget2D? target = null)
    {
        _width = list.Width;
        _height = list.Height;
        Calls = 0;
        bool needsCopy = target == null && Has(list, DrawKind.Blur);
        var picture = needsCopy ? _targets.Take(_width, _height) : target;
        Upload(list);
        _device.SetRenderTarget(picture);
        _device.Clear(new Xna.Color(background.R, background.G, background.B, background.A));
        _target = picture;
        UseQuads();

        for (int i = 0; i < list.Commands.Length; i++)
            Run(list, i);

        if (!needsCopy)
            return;

        Copy(picture!, null);
        _targets.Return(picture!);
    }

    /// <summary>Lays a colour over the finished picture of the window.</summary>
    public void Cover(Color color, float alpha)
    {
        _sprites.Begin();
        _sprites.Draw(_textures.White, new Xna.Rectangle(0, 0, _width, _height), new Xna.Color(color.R, color.G, color.B) * alpha);
        _sprites.End();
    }

    /// <summary>Over what has been painted last.</summary>
    public void Lay(RenderTarget2D picture, float alpha)
    {
        _sprites.Begin(blendState: BlendState.AlphaBlend, samplerState: SamplerState.PointClamp);
        _sprites.Draw(picture, Xna.Vector2.Zero, Xna.Color.White * alpha);
        _sprites.End();
    }

    /// <summary>A finished picture of the same size, as it is.</summary>
    public void Copy(RenderTarget2D picture, RenderTarget2D? target)
    {
        _device.SetRenderTarget(target);
        _sprites.Begin(blendState: BlendState.Opaque, samplerState: SamplerState.PointClamp);
        _sprites.Draw(picture, Xna.Vector2.Zero, Xna.Color.White);
        _sprites.End();
    }

    public void Dispose()
    {
        _cut.Dispose();
        _effect.Dispose();
        _sprites.Dispose();
        _targets.Dispose();
        _blur.Dispose();
        _indices.Dispose();
        _vertices?.Dispose();
    }

    private static bool Has(DrawList list, DrawKind kind)
    {
        foreach (ref readonly var command in list.Commands)
            if (command.Kind == kind)
                return true;

        return false;
    }

    private static ushort[] QuadIndices()
    {
        ushort[] indices = new ushort[QuadsAtOnce * 6];

        for (int quad = 0; quad < QuadsAtOnce; quad++)
            for (int i = 0; i < 6; i++)
                indices[quad * 6 + i] = (ushort)(quad * 4 + (i < 3 ? i : i == 3 ? 0 : i - 2));

        return indices;
    }

    private void Upload(DrawList list)
    {
        int count = list.Vertices.Length;

        if (_vertices == null || _vertices.VertexCount < count)
        {
            _vertices?.Dispose();
            _vertices = new(_device, VertexPositionColorTexture.VertexDeclaration, list.VertexArray.Length, BufferUsage.WriteOnly);
        }

        if (count > 0)
            _vertices.SetData(list.VertexArray, 0, count, SetDataOptions.Discard);
    }

    /// <summary>Everything that other drawing in between has changed.</summary>
    private void UseQuads()
    {
        _device.SetVertexBuffer(_vertices);
        _device.Indices = _indices;
        _device.BlendState = BlendState.AlphaBlend;
        _device.DepthStencilState = DepthStencilState.None;
        _device.RasterizerState = _cut;
        _effect.TransformMatrix = Xna.Matrix.CreateScale(1, -1, 1) * Xna.Matrix.CreateTranslation(0, _height, 0);
    }

    private void Run(DrawList list, int number)
    {
        ref readonly var command = ref list.Commands[number];

        switch (command.Kind)
        {
            // The list may be one of an earlier frame.
            case DrawKind.Quads when command.Surface!.IsDropped:
                break;
            case DrawKind.Quads:
                Draw(command, _textures.Find(command.Surface!), command.Surface!.HasMipmaps ? SamplerState.AnisotropicClamp : SamplerState.LinearClamp);
                break;
            case DrawKind.World when ((WorldView)command.Source!).Picture is WorldPicture picture:
                Draw(command, picture.Target, SamplerState.LinearClamp);
                break;
            case DrawKind.BeginLayer:
                BeginLayer(command.Alpha, Bounds(list, number));
                break;
            case DrawKind.EndLayer:
                EndLayer(_layers.Pop());
                break;
            case DrawKind.Blur:
                Blur(Flip(command.Clip), command.Alpha);
                break;
        }
    }

    private void Draw(in DrawCommand command, Texture2D texture, SamplerState sampler)
    {
        _device.ScissorRectangle = Flip(command.Clip);
        _device.SamplerStates[0] = sampler;

        for (int first = 0; first < command.Count; first += QuadsAtOnce * 4)
        {
            _effect.CurrentTechnique.Passes[0].Apply();
            _device.Textures[0] = texture;
            int corners = Math.Min(command.Count - first, QuadsAtOnce * 4);
            _device.DrawIndexedPrimitives(PrimitiveType.TriangleList, command.First + first, 0, corners / 2);
            Calls++;
        }
    }

    private void BeginLayer(float alpha, Xna.Rectangle area)
    {
        var picture = _targets.Take(_width, _height);
        _layers.Push(new(picture, _target, area, alpha));
        _target = picture;
        _device.SetRenderTarget(picture);

        // A small card should not cost a clean screen.
        _sprites.Begin(blendState: BlendState.Opaque);
        _sprites.Draw(_textures.White, area, Xna.Color.Transparent);
        _sprites.End();
        UseQuads();
    }

    private void EndLayer(Layer layer)
    {
        _target = layer.Below;
        _device.SetRenderTarget(_target);
        _sprites.Begin(blendState: BlendState.AlphaBlend, samplerState: SamplerState.PointClamp);
        _sprites.Draw(layer.Picture, layer.Area, layer.Area, Xna.Color.White * layer.Alpha);
        _sprites.End();
        _targets.Return(layer.Picture);
        UseQuads();
    }

    private void Blur(Xna.Rectangle area, float alpha)
    {
        var soft = _blur.Soften(_target!);
        _device.SetRenderTarget(_target);
        _device.ScissorRectangle = area;
        _sprites.Begin(blendState: BlendState.AlphaBlend, samplerState: SamplerState.LinearClamp, rasterizerState: _cut);
        _sprites.Draw(soft, new Xna.Rectangle(0, 0, _width, _height), Xna.Color.White * alpha);
        _sprites.End();
        UseQuads();
    }

    /// <summary>The pixels that a layer may touch.</summary>
    private Xna.Rectangle Bounds(DrawList list, int begin)
    {
        float left = _width, bottom = _height, right = 0, top = 0;
        int depth = 0;

        for (int i = begin; i < list.Commands.Length; i++)
        {
            ref readonly var command = ref list.Commands[i];
            depth += command.Kind == DrawKind.BeginLayer ? 1 : command.Kind == DrawKind.EndLayer ? -1 : 0;

            if (depth == 0)
                break;

            foreach (ref readonly var corner in list.Vertices.Slice(command.First, command.Count))
            {
                (left, right) = (Math.Min(left, corner.X), Math.Max(right, corner.X));
                (bottom, top) = (Math.Min(bottom, corner.Y), Math.Max(top, corner.Y));
            }
        }

        var box = new PixelBox((int)left - 1, (int)bottom - 1, (int)right + 2, (int)top + 2).Cut(new(0, 0, _width, _height));
        return box.IsEmpty ? default : Flip(box);
    }

    /// <summary>The GPU counts rows from the top.</summary>
    private Xna.Rectangle Flip(PixelBox box) => new(box.Left, _height - box.Top, Math.Max(0, box.Width), Math.Max(0, box.Height));
}
