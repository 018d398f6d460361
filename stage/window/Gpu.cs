using System.Runtime.InteropServices;

namespace Quillmarsh.Stage;

/// <summary>What the driver tells about the GPU, for problem reports.</summary>
/// <param name="Vendor">Who made the driver.</param>
/// <param name="Name">The model.</param>
/// <param name="Version">Of OpenGL.</param>
/// <param name="LargestTexture">Pixels on a side.</param>
/// <param name="Megabytes">Its own memory; most drivers don't tell.</param>
public sealed record Gpu(string Vendor, string Name, string Version, int LargestTexture, int? Megabytes)
{
    // Numbers of the questions, as OpenGL has them.
    private const uint VendorText = 0x1F00, NameText = 0x1F01, VersionText = 0x1F02;
    private const uint TextureSide = 0x0D33, MemoryKilobytes = 0x9048;

    private static readonly string[] SoftwareNames = ["llvmpipe", "softpipe", "swrast", "SwiftShader", "GDI Generic", "Microsoft Basic Render"];

    /// <summary>There is none: the processor does its work.</summary>
    public bool IsSoftware => Array.Exists(SoftwareNames, name => Name.Contains(name, StringComparison.OrdinalIgnoreCase));

    /// <summary>On the thread that draws.</summary>
    internal static Gpu Read()
    {
        bool tellsMemory = Sdl.HasGlExtension("GL_NVX_gpu_memory_info");
        return new(Text(VendorText), Text(NameText), Text(VersionText), Number(TextureSide), tellsMemory ? Number(MemoryKilobytes) / 1024 : null);
    }

    private static unsafe string Text(uint question)
    {
        var ask = (delegate* unmanaged<uint, nint>)Sdl.FindGlFunction("glGetString");
        return Marshal.PtrToStringUTF8(ask(question)) ?? "";
    }

    private static unsafe int Number(uint question)
    {
        var ask = (delegate* unmanaged<uint, int*, void>)Sdl.FindGlFunction("glGetIntegerv");
        int answer = 0;
        ask(question, &answer);
        return answer;
    }
}
