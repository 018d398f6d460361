namespace Quillmarsh.Emberveil.View.CardArt;

/// <summary>The chance of a picture: the same seed gives the same picture on every machine and on any worker.</summary>
internal sealed class SceneRandom(int seed)
{
    private uint _state = (uint)seed;

    /// From 0 up to, not including, 1.
    public double Next()
    {
        _state += 0x6D2B79F5;
        uint mixed = (_state ^ _state >> 15) * (_state | 1);
        mixed ^= mixed + (mixed ^ mixed >> 7) * (mixed | 61);
        return (mixed ^ mixed >> 14) / 4294967296.0;
    }

    public double Between(double low, double high) => low + (high - low) * Next();
}
