using System.Numerics;

namespace Quillmarsh.Emberveil.Common;

/// <summary>
/// The only chance in the rules: equal seeds give equal draws, and a saved generator goes on where it stopped.
/// Every call draws exactly once.
/// </summary>
public sealed class GameRandom
{
    // xoshiro256**. The fields are part of the saved games.
    private ulong _state0;
    private ulong _state1;
    private ulong _state2;
    private ulong _state3;

    public GameRandom(int seed)
    {
        ulong mixer = (uint)seed;
        _state0 = Mix(ref mixer);
        _state1 = Mix(ref mixer);
        _state2 = Mix(ref mixer);
        _state3 = Mix(ref mixer);
    }

    /// <summary>0 up to, but not including, the maximum.</summary>
    public int Next(int max) => Next(0, max);

    /// <summary>The minimum up to, but not including, the maximum.</summary>
    public int Next(int min, int max)
    {
        ArgumentOutOfRangeException.ThrowIfGreaterThanOrEqual(min, max);

        // The high half of the product spreads all 64 bits over the range without a second draw.
        ulong range = (ulong)((long)max - min);
        return (int)(min + (long)Math.BigMul(Draw(), range, out _));
    }

    private ulong Draw()
    {
        ulong result = BitOperations.RotateLeft(_state1 * 5, 7) * 9;
        ulong shifted = _state1 << 17;
        _state2 ^= _state0;
        _state3 ^= _state1;
        _state1 ^= _state2;
        _state0 ^= _state3;
        _state2 ^= shifted;
        _state3 = BitOperations.RotateLeft(_state3, 45);
        return result;
    }

    /// <summary>SplitMix64: neighbouring seeds begin with states that have nothing in common.</summary>
    private static ulong Mix(ref ulong state)
    {
        ulong mixed = state += 0x9E3779B97F4A7C15;
        mixed = (mixed ^ (mixed >> 30)) * 0xBF58476D1CE4E5B9;
        mixed = (mixed ^ (mixed >> 27)) * 0x94D049BB133111EB;
        return mixed ^ (mixed >> 31);
    }
}
