using System.Reflection;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Quillmarsh.Stage;

/// <summary>Finds the native libraries that travel with the program, under their names on each system.</summary>
internal static class NativeLibraries
{
    public const string Sdl = "SDL2";
    public const string OpenAl = "openal";

    // An assembly can have one resolver only, and it has to be there before the first call.
#pragma warning disable CA2255
    [ModuleInitializer]
#pragma warning restore CA2255
    internal static void Prepare() => NativeLibrary.SetDllImportResolver(typeof(NativeLibraries).Assembly, Find);

    private static nint Find(string name, Assembly assembly, DllImportSearchPath? path) => name switch
    {
        Sdl => Load("SDL2.dll", "libSDL2-2.0.0.dylib", "libSDL2-2.0.so.0"),
        OpenAl => Load("openal.dll", "libopenal.dylib", "libopenal.so"),
        _ => 0
    };

    private static nint Load(string windows, string mac, string others)
    {
        string file = OperatingSystem.IsWindows() ? windows : OperatingSystem.IsMacOS() ? mac : others;

        foreach (string folder in Folders())
            if (NativeLibrary.TryLoad(Path.Combine(folder, file), out nint library))
                return library;

        return NativeLibrary.TryLoad(file, out nint installed) ? installed : 0;
    }

    private static IEnumerable<string> Folders()
    {
        string home = AppContext.BaseDirectory;
        yield return Path.Combine(home, "runtimes", RuntimeInformation.RuntimeIdentifier, "native");

        if (OperatingSystem.IsMacOS())
            yield return Path.Combine(home, "runtimes", "osx", "native");

        yield return home;
    }
}
