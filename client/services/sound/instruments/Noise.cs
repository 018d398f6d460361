namespace Quillmarsh.Emberveil.View.Synthesis;

/// <summary>Random numbers that come out the same for the same seed, on every machine.</summary>
internal struct Noise(int seed)
{
    // Neighbouring seeds would start with similar numbers; the multiplication drives them apart.
    private uint _state = (uint)seed * 2654435761u ^ 0x9E3779B9u | 1u;

    /// <summary>From −1 to 1.</summary>
    public float Next()
    {
        _state ^= _state << 13;
        _state ^= _state >> 17;
        _state ^= _state << 5;
        return (int)_state * (1f / int.MaxValue);
    }
}
