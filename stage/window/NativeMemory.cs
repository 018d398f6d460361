using System.Runtime.InteropServices;

namespace Quillmarsh.Stage;

/// <summary>
/// Keeps the C library from holding on to what pictures have left behind: most of the program's memory is theirs, and the collector knows nothing of it.
/// Only the GNU library has these calls and needs them; elsewhere nothing happens.
/// </summary>
internal static unsafe class NativeMemory
{
    // Names of the settings, as the library has them.
    private const int MappedFrom = -3, MostArenas = -8;

    /// <summary>A block of this size gets pages of its own, which go back to the system with it. By itself the library moves this limit up with each picture.</summary>
    private const int LargeBlock = 512 << 10;

    /// <summary>Each worker would fill a heap of its own.</summary>
    private const int Arenas = 2;

    private static readonly nint Library = OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libc.so.6", out nint library) ? library : 0;

    /// <summary>Before the first picture is painted.</summary>
    public static void Prepare()
    {
        if (!TryFind("mallopt", out nint function))
            return;

        var set = (delegate* unmanaged<int, int, int>)function;
        _ = set(MappedFrom, LargeBlock);
        _ = set(MostArenas, Arenas);
    }

    /// <summary>Gives free pages back to the system. Takes some milliseconds.</summary>
    public static void GiveBack()
    {
        if (TryFind("malloc_trim", out nint function))
            _ = ((delegate* unmanaged<nuint, int>)function)(0);
    }

    private static bool TryFind(string name, out nint function)
    {
        function = 0;
        return Library != 0 && NativeLibrary.TryGetExport(Library, name, out function);
    }
}
