using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Whoever walks over the island leaves steps behind, left and right in turn; on water, a pale wake.</summary>
internal sealed class Footprints : Mark
{
    private const float Distance = 0.24f, Breadth = 0.07f, Size = 0.17f, Seconds = 1.1f;
    private const float WakeSize = 0.34f, WakeStrength = 0.55f;

    private static readonly Color Wake = Color.Hex("E4FBF6").WithAlpha(WakeStrength);

    private readonly GroundPicture[] _steps;
    private readonly float[] _ages;
    private readonly Color[] _colors;
    private readonly float _walk;
    private float _walked;

    /// <param name="land">Where the way ends.</param>
    /// <param name="from">In the world.</param>
    /// <param name="to">In the world.</param>
    /// <param name="color">Tells who walks.</param>
    /// <param name="walk">Seconds that the walker needs.</param>
    /// <param name="sea">Where the walker swims.</param>
    public Footprints(LandView land, Vector3 from, Vector3 to, Color color, float walk, IReadOnlyList<LandArea> sea)
        : base(isRead: true)
    {
        // Units of the flat map are those of the canvas.
        float unit = land is LandView2D flat ? flat.BoundingBox.LocalScale.X * MapTemplates.UnitsPerLength : 1;
        var way = to - from;
        int count = Math.Max(1, (int)(way.Length() / (Distance * unit)));
        var side = Vector3.Normalize(new Vector3(-way.Y, way.X, 0) + new Vector3(1e-6f)) * (Breadth * unit);
        _walk = walk;
        _colors = new Color[count];
        _ages = new float[count];
        _steps = new GroundPicture[count];

        for (int i = 0; i < count; i++)
        {
            var place = from + way * ((i + 0.5f) / count);
            bool swims = sea.Any(area => area.Contains(new(place.X, place.Y)));
            _colors[i] = swims ? Wake : color;
            _steps[i] = GroundPicture.On(land, swims ? place : place + (i % 2 == 0 ? side : -side), isRing: swims);
            (_steps[i].Width, _steps[i].Color) = (swims ? WakeSize : Size, Color.Clear);
        }
    }

    public override void Remove()
    {
        foreach (var step in _steps)
            step.Node.Destroy();
    }

    protected override void Show()
    {
        _walked += Clock.Delta;
        IsOver = _ages[^1] >= Seconds || _steps[0].Node.IsDestroyed;

        for (int i = 0; i < _steps.Length && !IsOver; i++)
        {
            if (_walked < _walk * (i + 1) / _steps.Length)
                return;

            _ages[i] += Clock.RealDelta;
            float share = Math.Min(1, _ages[i] / Seconds);
            _steps[i].Color = _colors[i].WithAlpha(_colors[i].A * (1 - share * share));
        }
    }
}
