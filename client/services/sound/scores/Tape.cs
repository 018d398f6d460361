using System.Runtime.InteropServices;

namespace Quillmarsh.Emberveil.View.Synthesis;

/// <summary>One line of sound under construction. It lies outside of the managed heap, since music needs a lot of memory for a moment, and that has to be free again at once.</summary>
internal sealed unsafe class Tape(int length) : IDisposable
{
    private float* _start = (float*)NativeMemory.AllocZeroed((nuint)length, sizeof(float));

    public int Length { get; private set; } = length;
    public Span<float> Sound => new(_start, Length);

    public void Dispose()
    {
        NativeMemory.Free(_start);
        _start = null;
        Length = 0;
    }
}
