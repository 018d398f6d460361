/*
 * Shows the effect components side by side, each with other settings or on another picture. Build
 * places the captions and adds Shine and Drift straight to pictures, while Glow and Line make a
 * node of their own for each sample. The moving effects are seen at the moment that Seconds names.
 */
using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Gallery;

/// <summary>Light, lines and drifting things.</summary>
public sealed class EffectsScene : GalleryScene
{
    private static readonly Color Veil = Color.Hex("6FE0CE");
    private static readonly Color Ember = Color.Hex("FF9A4A");

    public override string Name => "effects";

    /// <summary>In the middle of a shine.</summary>
    public override float Seconds => 0.45f;

    protected override void Build(Node canvas)
    {
        canvas.Caption("Glow: radius 12, 24, 48, around a button, turned", 60, 40);
        Glow(canvas, 80, 100, 160, 90, 12, Veil);
        Glow(canvas, 320, 100, 160, 90, 24, Veil);
        Glow(canvas, 580, 100, 160, 90, 48, Ember);
        Glow(canvas, 860, 120, 170, 54, 24, Ember);
        // Turns the node that carries the light, and its face turns along as a child.
        Glow(canvas, 1150, 100, 160, 90, 24, Veil).LocalEuler = new(0, 0, 20);

        canvas.Caption("Shine over a picture with an outline of its own", 60, 260);
        canvas.Image(Assets.Sprite("icons/Sun"), 80, 300, 180, 180).Node.Add<Shine>();
        canvas.Image(Assets.Sprite("frames/fear-card"), 320, 300, 180, 252).Node.Add<Shine>();

        canvas.Caption("Lines of 1, 2, 4, 8 and 20, with sharp and blunt corners, half transparent", 580, 260);

        // Columns are 150 apart and each line has 130, which leaves a gap of 20 between them.
        for (int i = 0; i < 5; i++)
            Line(canvas, 600 + i * 150, 300, new[] { 1f, 2, 4, 8, 20 }[i]);

        canvas.Caption("Drift", 60, 600);
        var ground = canvas.Image(Assets.Sprite("frames/panel-deep"), 60, 640, 600, 220).Node;
        ground.Add<Drift>(d =>
        {
            d.Sprite = Assets.Sprite("icons/Plant");
            d.Count = 18;
            d.Speed = new(30, 12);
        });
    }

    private static Node Glow(Node canvas, float left, float top, float width, float height, float radius, Color color)
    {
        var light = Node.Ui("Glow", canvas);
        light.Rect!.Place(left, top, width, height);
        light.Add<Glow>(g => (g.Radius, g.Color) = (radius, color));
        var face = light.Image(Assets.Sprite("frames/panel-ink"), 0, 0, width, height);
        // Replaces the place given above, so the face keeps to the size of the light.
        face.Node.Rect!.Fill();
        return light;
    }

    private static void Line(Node canvas, float left, float top, float width)
    {
        var node = Node.Ui("Line", canvas);
        node.Rect!.Place(left, top, 130, 250);
        node.Add<Line>(l =>
        {
            (l.Width, l.Color) = (width, Veil.WithAlpha(0.6f));
            // The points are measured from the middle: they reach 60 to the sides and 120 up or
            // down, within half of 130 by 250. The corners are about 19, 24, 126 and 62 degrees,
            // so the third is the blunt one.
            l.Points.AddRange([new(-60, -120), new(-40, 100), new(0, -60), new(20, 60), new(60, 80), new(55, -110)]);
        });
    }
}
