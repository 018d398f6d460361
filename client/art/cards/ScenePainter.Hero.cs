/*
 * Draws the hero in its own coordinates and lights it. PaintHero gets the parts, moves and scales
 * the canvas to the foot point, then lets PaintGlow lay a blurred copy before Fill paints each
 * part over it. Fill takes its colours from the line's accent, the land and the sky.
 */
using SkiaSharp;
using static Quillmarsh.Emberveil.View.CardArt.Pen;
using static Quillmarsh.Emberveil.View.CardArt.SceneBrush;

namespace Quillmarsh.Emberveil.View.CardArt;

/// <summary>The hero with its glow, and its companions.</summary>
internal sealed partial class ScenePainter
{
    private const double HeroScale = 1.42;
    private const float Glow = 5;

    private static readonly SKColor LampColor = SKColor.Parse("#FFD27A");
    private static readonly SKColor Cloth = SKColor.Parse("#FFF6E0");

    /// <summary>
    /// The left one takes its number from _variety before the right one; each stands 92 to 132
    /// units from the hero.
    /// </summary>
    private void PaintCompanions(double size)
    {
        double foot = _horizon + (IsWet ? 30 : 26);
        PaintHero(foot, size, _heroX - (92 + 40 * _variety.Next()), 0.5, 0.62);
        PaintHero(foot, size, _heroX + 92 + 40 * _variety.Next(), 0.36, 0.62);
    }

    /// <summary>
    /// Call it only when _line.Hero names a hero that Heroes.Create knows, since neither null is
    /// checked here; Paint does that first.
    /// </summary>
    private void PaintHero(double foot, double size, double x, double share = 1, double opacity = 1)
    {
        var hero = Heroes.Create(_line.Hero!)!;
        double scale = HeroScale * size * share * hero.Lift.Size, y = foot - hero.Lift.Up * scale;
        // The share also shifts the seed, so companions get other numbers than the hero: 1 adds
        // 15, 0.5 adds 10, 0.36 adds 8.
        var parts = hero.Draw(new(_line.Seed + 5 + (int)(share * 10)));
        var (canvas, accent) = (_brush.Canvas, _line.Accent.Color);
        if (hero.IsSpirit && share == 1)
            _brush.Fill(Box(0, 0, _width, _height), Around(x, y - 60 * scale * 0.9, 112 * scale, (0, accent, 0.62), (0.4, accent, 0.26), (1, accent, 0)));

        // Below full opacity the figure fades as one layer; fading each part would let overlaps
        // show through.
        using var layer = new SKPaint { ColorF = new(1, 1, 1, (float)opacity) };
        int before = opacity < 1 ? canvas.SaveLayer(layer) : canvas.Save();
        canvas.Translate((float)x, (float)y);
        // A negative x scale mirrors the figure: with the light at 103 and the hero at 242, ants
        // drawn heading left head right.
        canvas.Scale((float)(hero.HasDirection && _lightX < _heroX ? -scale : scale), (float)scale);
        PaintGlow(hero, parts);
        foreach (var part in parts)
            Fill(part);
        canvas.RestoreToCount(before);
    }

    /// A soft copy of what shines.
    private void PaintGlow(Hero hero, IReadOnlyList<HeroPart> parts)
    {
        using var blur = SKImageFilter.CreateBlur(Glow, Glow);
        using var layer = new SKPaint { ImageFilter = blur, ColorF = new(1, 1, 1, hero.IsSpirit ? 0.8f : 0.9f) };
        _brush.Canvas.SaveLayer(layer);
        for (int times = hero.IsSpirit ? 1 : 2; times > 0; times--)
        {
            foreach (var part in parts)
            {
                // The copy has full opacity, so even a faint part glows fully; the listed part
                // stays as it was.
                if (hero.IsSpirit ? part.Role is HeroRole.Core or HeroRole.Line : part.Role == HeroRole.Lamp)
                    Fill(part with { Opacity = 1 });
            }
        }

        _brush.Canvas.Restore();
    }

    /// <summary>
    /// The gradients run from 104 above to 10 below the hero's origin, not per part, so parts of
    /// one role match in tone at the same height.
    /// </summary>
    private void Fill(in HeroPart part)
    {
        var (accent, hot) = _line.Accent;
        var shade = _land[1].Mix(_land[2], 0.62);
        switch (part.Role)
        {
            case HeroRole.Body:
                _brush.Fill(part.Shape, Down(-104, 10, (0, accent.Mix(hot, 0.55), 1), (0.5, accent, 0.95), (0.86, accent.Mix(_land[1], 0.35), 0.55), (1, accent, 0)), part.Opacity);
                break;
            case HeroRole.Core:
                _brush.Fill(part.Shape, Down(-104, 10, (0, accent.Mix(hot, 0.94), 1), (0.75, accent.Mix(hot, 0.7), 1), (1, accent.Mix(hot, 0.5), 0.25)), part.Opacity);
                break;
            case HeroRole.Shadow:
                _brush.Fill(part.Shape, Down(-100, 10, (0, shade.Mix(_land[1], 0.4), 1), (0.8, shade, 1), (1, shade, 0.9)), part.Opacity);
                break;
            default:
                _brush.Fill(part.Shape, PlainColor(part.Role), part.Opacity);
                break;
        }
    }

    /// <summary>
    /// A role without its own arm, here or in Fill, ends up in LampColor.
    /// </summary>
    private SKColor PlainColor(HeroRole role) => role switch
    {
        HeroRole.Line => _line.Accent.Color.Mix(_line.Accent.Hot, 0.75),
        HeroRole.Dark => _land[2].Mix(_line.Accent.Color, 0.12),
        HeroRole.Vine => _line.Accent.Color.Mix(_land[1], 0.2),
        HeroRole.Sail => _sky[3].Mix(Cloth, 0.55),
        _ => LampColor
    };
}
