using System.Drawing;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Quillmarsh.Stage;

/// <summary>
/// Linux screens on which nobody manages the windows: SDL asks for the full screen there, hears no answer and believes that it has got it.
/// The picture would be larger than the window, and clicks would miss.
/// </summary>
internal static unsafe partial class X11
{
    private const string Library = "libX11.so.6";
    private const int X11System = 2;

    /// <summary>SDL fills it, and leaves room for other systems.</summary>
    [StructLayout(LayoutKind.Explicit, Size = 128)]
    private struct WindowInfo
    {
        [FieldOffset(0)] public byte Version;
        [FieldOffset(4)] public int System;
        [FieldOffset(8)] public nint Display;
        [FieldOffset(16)] public nint Window;
    }

    /// <summary>Gives the window this place if nobody else does; does nothing on other systems.</summary>
    public static void PlaceUnmanaged(nint window, Rectangle place)
    {
        var info = new WindowInfo { Version = 2 };

        if (!OperatingSystem.IsLinux() || SDL_GetWindowWMInfo(window, &info) == 0 || info.System != X11System || HasManager(info.Display))
            return;

        _ = XMoveResizeWindow(info.Display, info.Window, place.X, place.Y, (uint)place.Width, (uint)place.Height);
        _ = XFlush(info.Display);
    }

    private static bool HasManager(nint display)
    {
        nint sign = XInternAtom(display, "_NET_SUPPORTING_WM_CHECK", 0);
        _ = XGetWindowProperty(display, XDefaultRootWindow(display), sign, 0, 0, 0, 0, out nint type, out _, out _, out _, out nint value);

        if (value != 0)
            _ = XFree(value);

        return type != 0;
    }

    [LibraryImport(NativeLibraries.Sdl)]
    [UnmanagedCallConv(CallConvs = [typeof(CallConvCdecl)])]
    private static partial int SDL_GetWindowWMInfo(nint window, WindowInfo* info);

    [LibraryImport(Library)]
    private static partial nint XDefaultRootWindow(nint display);

    [LibraryImport(Library, StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XInternAtom(nint display, string name, int onlyIfExists);

    [LibraryImport(Library)]
    private static partial int XGetWindowProperty(
        nint display, nint window, nint property, nint offset, nint length, int delete, nint wantedType, out nint type, out int format, out nint count, out nint left, out nint value);

    [LibraryImport(Library)]
    private static partial int XMoveResizeWindow(nint display, nint window, int x, int y, uint width, uint height);

    [LibraryImport(Library)]
    private static partial int XFlush(nint display);

    [LibraryImport(Library)]
    private static partial int XFree(nint value);
}
