using System.Numerics;

namespace Quillmarsh.Stage;

/// <summary>Walks the interface in drawing order and lets each graphic write into the draw list. Nothing is kept between frames.</summary>
internal sealed class UiRenderer
{
    private const float Invisible = 0.002f;
    private const float Opaque = 0.999f;

    private readonly Stage _stage;
    private readonly DrawList _list;
    private readonly CanvasOrder _order = new();
    private Vector2 _screen;
    private float _scale;

    /// <summary>Where the nodes below a point of the world stand on the canvas; otherwise they stand in it as they are.</summary>
    private Matrix4x4? _place;

    public UiRenderer(Stage stage) => (_stage, _list) = (stage, new(stage.Part<AssetStore>().Pages, this));

    /// <summary>False when something changed its scale since the last frame: it needs another one to get its exact pictures.</summary>
    public bool IsSettled { get; private set; }

    public DrawList Draw()
    {
        _screen = _stage.ScreenSize;
        _scale = _stage.Scale;
        IsSettled = true;
        _list.Clear((int)_screen.X, (int)_screen.Y, _scale);
        _order.Clear();

        foreach (var root in _stage.Roots)
            _order.Collect(root);

        _order.Sort();

        var everything = _list.Clip;
        var canvases = _order.Entries;

        for (int i = 0; i < canvases.Count; i++)
        {
            _list.Clip = everything;
            Walk(canvases[i].Node, canvases[i].Alpha, isCanvas: true);
        }

        _list.Clip = everything;
        return _list;
    }

    /// <summary>Draws the interface nodes below a node of the world. 'place' leads from the node's own units to the canvas.</summary>
    public void DrawBelow(Node node, in Matrix4x4 place, float alpha)
    {
        if (!Matrix4x4.Invert(node.World, out var toNode))
            return;

        _place = toNode * place;

        if (node.Get<CanvasGroup>() is { IsLive: true } group)
            alpha *= group.Alpha;

        for (int i = 0; i < node.Children.Count; i++)
            Walk(node.Children[i], alpha, isCanvas: false);

        _place = null;
    }

    private void Walk(Node node, float alpha, bool isCanvas)
    {
        if (!node.IsActiveInScene)
            return;

        var components = node.ComponentList;
        bool isFlat = false, isMasked = false;

        for (int i = 0; i < components.Count; i++)
        {
            if (!components[i].IsLive)
                continue;

            switch (components[i])
            {
                case Canvas { OverridesOrder: true } when !isCanvas && _place == null:
                    return;
                case CanvasGroup group:
                    alpha *= group.Alpha;
                    isFlat |= group.Flatten;
                    break;
                case Mask:
                    isMasked = true;
                    break;
            }
        }

        if (alpha <= Invisible)
            return;

        if (!isFlat || alpha >= Opaque)
        {
            DrawNode(node, alpha, isMasked);
            return;
        }

        _list.BeginLayer(alpha);
        DrawNode(node, 1, isMasked);
        _list.EndLayer();
    }

    private void DrawNode(Node node, float alpha, bool isMasked)
    {
        var toScreen = ToScreen(node);
        DrawGraphics(node, toScreen, alpha);

        var outer = _list.Clip;

        if (isMasked && node.Rect != null)
            _list.Clip = outer.Cut(Bounds(toScreen, node.Rect.Local));

        if (!_list.Clip.IsEmpty)
        {
            for (int i = 0; i < node.Children.Count; i++)
                Walk(node.Children[i], alpha, isCanvas: false);
        }

        _list.Clip = outer;
    }

    private void DrawGraphics(Node node, in Matrix3x2 toScreen, float alpha)
    {
        var components = node.ComponentList;
        float width = MathF.Sqrt(toScreen.M11 * toScreen.M11 + toScreen.M12 * toScreen.M12);
        float height = MathF.Sqrt(toScreen.M21 * toScreen.M21 + toScreen.M22 * toScreen.M22);

        for (int i = 0; i < components.Count; i++)
        {
            if (components[i] is not Graphic { IsLive: true } graphic)
                continue;

            // One number for both scales: a card that turns over changes only its width. A picture is also stretched by its rectangle.
            float mark = height + 2 * width;

            if (graphic is Image && node.Rect is { } rect)
                mark *= 1 + rect.Size.Y + 2 * rect.Size.X;

            // What is seen for the first time counts as at rest.
            _list.AtRest = graphic.LastScale == 0 || MathF.Abs(graphic.LastScale - mark) < 1e-4f * mark;
            IsSettled &= _list.AtRest;
            graphic.LastScale = mark;
            _stage.Try((graphic, _list, toScreen, height, alpha), static x => x.graphic.Emit(x._list, x.toScreen, x.height, x.alpha));
        }

        _list.AtRest = true;
    }

    private Matrix3x2 ToScreen(Node node)
    {
        var world = _place is { } place ? node.World * place : node.World;
        return new(
            world.M11 * _scale, world.M12 * _scale, world.M21 * _scale, world.M22 * _scale,
            world.M41 * _scale + _screen.X / 2, world.M42 * _scale + _screen.Y / 2);
    }

    private static PixelBox Bounds(in Matrix3x2 toScreen, in Box box)
    {
        var (a, b) = (Vector2.Transform(new(box.X, box.Y), toScreen), Vector2.Transform(new(box.Right, box.Top), toScreen));
        var (c, d) = (Vector2.Transform(new(box.X, box.Top), toScreen), Vector2.Transform(new(box.Right, box.Y), toScreen));
        var low = Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d));
        var high = Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d));
        return new((int)MathF.Round(low.X), (int)MathF.Round(low.Y), (int)MathF.Round(high.X), (int)MathF.Round(high.Y));
    }
}
