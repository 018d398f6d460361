namespace Quillmarsh.Stage.Tests;

/// <summary>Rows that draw with OpenGL; left out like a <see cref="GpuFactAttribute"/>.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class GpuTheoryAttribute : TheoryAttribute
{
    public GpuTheoryAttribute() => Skip = new GpuFactAttribute().Skip;
}
