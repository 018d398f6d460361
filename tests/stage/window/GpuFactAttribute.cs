using System.Runtime.InteropServices;

namespace Quillmarsh.Stage.Tests;

/// <summary>A test that draws with OpenGL; left out where that needs a display or isn't installed.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class GpuFactAttribute : FactAttribute
{
    public GpuFactAttribute()
    {
        if (!OperatingSystem.IsLinux() || !NativeLibrary.TryLoad("libEGL.so.1", out _))
            Skip = "There is no OpenGL without a display.";
    }
}
