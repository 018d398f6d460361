/*
 * Draws three concentric rings around Center, then eight signs on the outermost one, and last the
 * light in the middle. Circlet builds each ring from short strokes that it joins into one shape
 * before drawing.
 */
using static Quillmarsh.Emberveil.View.CardArt.Pen;
using Spot = (double X, double Y);

namespace Quillmarsh.Emberveil.View.CardArt;

/// <summary>A ring of signs around a small light.</summary>
internal sealed class Ring : Hero
{
    private static readonly Spot Center = (0, -54);

    protected override void Draw()
    {
        Circlet(50, 2.2, 0.9);
        Circlet(40, 1, 0.6);
        Circlet(22, 1.4, 0.8);
        for (int k = 0; k < 8; k++)
        {
            // The quarter turn back puts the first sign at the top, as y grows downwards: k = 0
            // gives -π/2, k = 2 gives 0, which is to the right.
            double angle = k * Math.PI / 4 - Math.PI / 2;
            Spot sign = On(angle, 50, Center), outer = On(angle, 44, Center), inner = On(angle, 24, Center);
            Body(Circle(sign.X, sign.Y, 8), 0.5);
            Core(Leaf(outer.X, outer.Y, angle, 14, 4));
            Core(Leaf(inner.X, inner.Y, angle, 14, 2), 0.8);
        }

        Core(Circle(Center.X, Center.Y, 9));
        Body(Circle(Center.X, Center.Y, 17), 0.5);
    }

    private void Circlet(double radius, double width, double opacity)
    {
        var circlet = Nothing;
        for (int k = 0; k < 24; k++)
        {
            // Strokes start π/12 = 0.262 apart and span 0.26, so 24 of them all but close the
            // ring.
            double angle = k * Math.PI / 12;
            circlet += Wisp([On(angle, radius, Center), On(angle + 0.13, radius, Center), On(angle + 0.26, radius, Center)], width, width, n: 3);
        }

        Line(circlet, opacity);
    }
}
