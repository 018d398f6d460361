using SkiaSharp;
using static Quillmarsh.Emberveil.View.CardArt.Pen;
using static Quillmarsh.Emberveil.View.CardArt.SceneBrush;

namespace Quillmarsh.Emberveil.View.CardArt;

/// <summary>
/// Paints the picture that a line describes. The land is shadow, spirit is light: five veils of land lie one behind the other, each with a lit edge and mist at its foot.
/// The order of the steps is the order of the random numbers: changing it changes every picture.
/// </summary>
internal sealed partial class ScenePainter
{
    public const double UsualWidth = 412;
    public const double UsualHeight = 262;

    private const int Veils = 5;

    private readonly SceneBrush _brush;
    private readonly SceneLine _line;
    private readonly double _width, _height;
    private readonly SceneRandom _random;

    /// What differs between two pictures of the same hero.
    private readonly SceneRandom _variety;

    private readonly SKColor[] _sky, _land;
    private readonly SKColor _light;
    private readonly double _horizon, _lightX, _lightY, _heroX;

    private ScenePainter(SKCanvas canvas, SceneLine line, double width, double height)
    {
        _brush = new(canvas);
        _line = line;
        _width = width;
        _height = height;
        _sky = line.Mood.Sky;
        _land = line.Mood.Land;
        _light = line.Mood.Light;
        _random = new(line.Seed * 7919 + 17);
        _variety = new(line.Seed * 131 + 7);
        _horizon = height * (IsWet ? 0.6 : 0.63);
        _lightX = line.Light * width;
        _lightY = _horizon - height * (line.Mood.Disc == Disc.Sun ? 0.2 : 0.4);
        // The hero stands on the side where the light isn't.
        _heroX = (width - _lightX) * 0.35 + width * 0.325;
    }

    private bool IsWet => _line.Terrain is Terrain.Ocean or Terrain.Wetland;

    /// <summary>Fills width × height units from (0, 0). May run on any thread.</summary>
    public static void Paint(SKCanvas canvas, SceneLine line, double width = UsualWidth, double height = UsualHeight) =>
        new ScenePainter(canvas, line, width, height).Paint();

    private void Paint()
    {
        PaintSky();
        var hero = _line.Hero == null ? null : Heroes.Create(_line.Hero);
        double size = 0.9 + 0.24 * _variety.Next();
        for (int i = 0; i < Veils; i++)
        {
            if (i == 3 && hero != null)
            {
                PaintHero(_horizon + (_line.Terrain == Terrain.Ocean ? 46 : _line.Terrain == Terrain.Wetland ? 44 : 52), size, _heroX);
                PaintMist(_horizon + 58, hero.IsSpirit ? 0.34 : 0.2);
            }

            if (i == 2 && hero is { ComesInNumbers: true } && _line.Seed % 3 == 0)
                PaintCompanions(size);
            if (i is 1 or 2)
                PaintMist(_horizon + 10 + 18 * i, 0.3);
            PaintVeil(i);
        }

        PaintForeground();
        PaintParticles();
        Cover(Around(_width * 0.5, _height * 0.44, 270, (0, _land[2], 0), (0.62, _land[2], 0), (1, _land[2], 0.62)));
    }

    private void Cover(SKShader gradient) => _brush.Fill(Box(-2, -2, _width + 4, _height + 4), gradient);

    private void PaintMist(double y, double opacity) =>
        _brush.Fill(Box(-2, y - 20, _width + 4, 46), Down(y - 20, y + 26, (0, _sky[3], 0), (0.5, _sky[3], 1), (1, _sky[3], 0)), opacity);
}
