/*
 * Draws a burst of motes whose start, drift, rise, size and lifetime are picked at random once, in
 * the constructor. Nothing moves by itself: the owner sets Age, which marks the graphic as
 * changed, and Emit works out each mote's place and alpha from that age alone.
 */
using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Soft discs that rise from one point and vanish.</summary>
internal sealed class MoteCloud : Graphic
{
    /// <summary>By then all are gone.</summary>
    public const float Seconds = 0.9f;

    private const int Count = 24;

    private readonly Mote[] _motes = new Mote[Count];
    private readonly Sprite? _light = Assets.Sprite(UiPictures.Halo);

    public MoteCloud()
    {
        const float breadth = 24, height = 40;
        CatchesPointer = false;

        // The last value is the lifetime, and its upper bound is Seconds, so no mote outlives that
        // constant.
        for (int i = 0; i < Count; i++)
            _motes[i] = new(new(Pick(-breadth, breadth), Pick(0, height)), Pick(-8, 8), Pick(46, 86), Pick(12, 26), Pick(0.5f, Seconds));
    }

    public float Age
    {
        get;
        set
        {
            field = value;
            MarkChanged();
        }
    }

    protected override void Emit(DrawList list, in Matrix3x2 toScreen, float scale, float alpha)
    {
        if (_light == null)
            return;

        foreach (var mote in _motes)
        {
            // A mote of 0.6 seconds at Age 0.3 has a share of 0.5: it has covered 0.75 of its way
            // and has half its alpha left.
            float share = Age / mote.Seconds;

            if (share >= 1)
                continue;

            // Fast at first, then it hangs in the air.
            float way = share * (2 - share);
            var place = mote.Start + new Vector2(mote.Drift, mote.Rise) * way;
            list.Picture(_light, toScreen, new(place.X - mote.Size / 2, place.Y - mote.Size / 2, mote.Size, mote.Size), Color, alpha * (1 - share));
        }
    }

    private static float Pick(float from, float to) => from + (to - from) * Random.Shared.NextSingle();

    private readonly record struct Mote(Vector2 Start, float Drift, float Rise, float Size, float Seconds);
}
