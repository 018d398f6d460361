/*
 * Paints the sky from back to front, before any land: gradient, stars, halo, disc, clouds, storm
 * shelves and shafts. PaintSky decides by mood and particles which steps run. Those that scatter
 * things draw on _random, so whether a step runs also changes the numbers the land gets.
 */
using static Quillmarsh.Emberveil.View.CardArt.Pen;
using static Quillmarsh.Emberveil.View.CardArt.SceneBrush;
using Spot = (double X, double Y);

namespace Quillmarsh.Emberveil.View.CardArt;

/// <summary>Everything behind the land.</summary>
internal sealed partial class ScenePainter
{
    private const double Halo = 190;

    private void PaintSky()
    {
        Cover(Down(0, _horizon, (0, _sky[0], 1), (0.42, _sky[1], 1), (0.74, _sky[2], 1), (1, _sky[3], 1)));
        if (_line.Mood.HasStars)
            PaintStars();
        // Painted over the stars, so the light drowns those near it.
        _brush.Fill(Box(0, 0, _width, _height), Around(_lightX, _lightY, Halo, (0, _light, 0.85), (0.16, _light, 0.45), (0.5, _light, 0.13), (1, _light, 0)));
        PaintDisc();
        if (_line.Mood.Name != "deep")
            PaintClouds();
        if (_line.Mood.Name == "storm" || _line.Particles == Particles.Rain)
            PaintStormShelves();
        if (_line.Mood.Name == "deep" || _line.Particles == Particles.Rays)
            PaintShafts();
    }

    private void PaintStars()
    {
        var stars = Nothing;
        for (int i = 0; i < 46; i++)
            stars += Circle(_random.Between(0, _width), _random.Between(0, _horizon * 0.6), _random.Between(0.35, 1.05));
        // All stars are one shape, so where two overlap the opacity doesn't add up.
        _brush.Fill(stars, _light, 0.55);
    }

    private void PaintDisc()
    {
        if (_line.Mood.Disc == Disc.Sun)
            _brush.Fill(Circle(_lightX, _lightY, 23), _light, 0.96);
        // A large moon as hero leaves no place for the small one.
        if (_line.Mood.Disc != Disc.Moon || _line.Hero == "moon")
            return;
        _brush.Fill(Circle(_lightX, _lightY, 15), _light, 0.97);
        // Both spots stay inside the disc: the farther one reaches 8.6 of its 15 units.
        _brush.Fill(Circle(_lightX - 4, _lightY - 3, 3.2) + Circle(_lightX + 5, _lightY + 4, 2.2), _sky[2], 0.28);
    }

    private void PaintClouds()
    {
        for (int i = 0; i < 6; i++)
        {
            double y = _horizon * _random.Between(0.12, 0.86), width = _random.Between(90, 230), x = _random.Between(0, _width);
            var cloud = Lens(x, y, width, _random.Between(3, 8)) + Lens(x + _random.Between(-50, 50), y + _random.Between(3, 6), width * 0.6, _random.Between(2, 5));
            // The base colour is read from the sky at the cloud's own height, so low clouds take
            // the tones of the horizon.
            _brush.Fill(cloud, _sky.At(y / _horizon).Mix(_light, 0.35), 0.42);
        }
    }

    private void PaintStormShelves()
    {
        for (int i = 0; i < 3; i++)
        {
            // The outline starts and ends above the picture, so only the wavy lower edge shows.
            // The lowest shelf, i = 0 at about 44, comes first and the higher ones cover it.
            List<Spot> shelf = [(-20, -20)];
            for (int x = -20; x < _width + 40; x += 34)
                shelf.Add((x, 10 + 17 * (2 - i) + _random.Between(-9, 9) + 8 * Math.Sin(x * 0.03 + i)));
            shelf.Add((_width + 20, -20));
            _brush.Fill(Smooth(shelf), _sky[0].Mix(_sky[2], 0.2 + 0.16 * (2 - i)), 0.75);
        }
    }

    private void PaintShafts()
    {
        double foot = _height * 0.85;
        for (int i = -2; i <= 2; i++)
        {
            // The lean grows by 22 per shaft, so on the whole they fan out from the light.
            double lean = _random.Between(-0.5, 0.5) * 50 + i * 22, x = _lightX + i * 34;
            _brush.Fill(Poly((x - 7, -4), (x + 9, -4), (x + 46 + lean, foot), (x - 16 + lean, foot)), Down(0, foot, (0, _light, 0.34), (1, _light, 0)));
        }
    }
}
