using System.Drawing;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Quillmarsh.Stage;

/// <summary>What the window needs of the SDL library and MonoGame doesn't hand on.</summary>
internal static unsafe partial class Sdl
{
    private const uint ErrorBox = 0x10, InformationBox = 0x40;
    private const uint RedFirst = 0x16762004;
    private const uint Maximized = 0x80;
    private const string Offscreen = "offscreen";

    private static (int X, int Y) _pointer;

    /// <summary>The mode in which a display runs.</summary>
    [StructLayout(LayoutKind.Sequential)]
    private struct DisplayMode
    {
        public uint Format;
        public int Width, Height, RefreshRate;
        public nint Driver;
    }

    /// <summary>Text that any program may read; empty when there is none.</summary>
    public static string ClipboardText
    {
        get
        {
            nint text = SDL_GetClipboardText();

            try
            {
                return Marshal.PtrToStringUTF8(text) ?? "";
            }
            finally
            {
                SDL_free(text);
            }
        }
        set
        {
            if (SDL_SetClipboardText(value) != 0)
                Log.Warning("The clipboard took no text: " + LastError);
        }
    }

    /// <summary>What each display leaves to windows, the main one first.</summary>
    public static IReadOnlyList<Rectangle> WindowRooms
    {
        get
        {
            var rooms = new List<Rectangle>();
            int* room = stackalloc int[4];

            for (int display = 0; display < SDL_GetNumVideoDisplays(); display++)
                if (SDL_GetDisplayUsableBounds(display, room) == 0)
                    rooms.Add(new(room[0], room[1], room[2], room[3]));

            return rooms.Count > 0 ? rooms : [new(0, 0, 1280, 720)];
        }
    }

    /// <summary>All of the display on which the window stands.</summary>
    public static Rectangle DisplayOf(nint window)
    {
        int* area = stackalloc int[4];
        return SDL_GetDisplayBounds(SDL_GetWindowDisplayIndex(window), area) == 0 ? new(area[0], area[1], area[2], area[3]) : WindowRooms[0];
    }

    public static string LastError => Marshal.PtrToStringUTF8(SDL_GetError()) ?? "";

    /// <summary>The first display's pictures a second; 0 if unknown.</summary>
    public static int RefreshRate => SDL_GetCurrentDisplayMode(0, out var mode) == 0 ? mode.RefreshRate : 0;

    /// <summary>In the program that the system has for it.</summary>
    public static bool OpenLink(string address) => SDL_OpenURL(address) == 0;

    /// <summary>Without a display SDL draws into nowhere by itself. That's good for tools that ask for it, but a player would wait forever.</summary>
    public static bool HasNoDisplay
    {
        get
        {
            string? driver = Marshal.PtrToStringUTF8(SDL_GetCurrentVideoDriver());
            return driver is null or Offscreen && Environment.GetEnvironmentVariable("SDL_VIDEODRIVER") != Offscreen;
        }
    }

    /// <summary>A box that waits for the player; for those who started the program with a click. Needs no OpenGL.</summary>
    public static void ShowMessage(string title, string message, bool isError) =>
        _ = SDL_ShowSimpleMessageBox(isError ? ErrorBox : InformationBox, title, message, 0);

    /// <summary>
    /// Windows then hands out the real pixels of each screen. Otherwise it takes the program for one that knows nothing of them, and stretches its
    /// picture. Other systems don't ask. Before a window exists.
    /// </summary>
    public static void KnowScreenScale() => _ = SDL_SetHint("SDL_WINDOWS_DPI_AWARENESS", "permonitorv2");

    /// <summary>OpenGL without a display. Before a window exists.</summary>
    public static void DrawOffscreen() => _ = SDL_SetHint("SDL_VIDEODRIVER", Offscreen);

    /// <summary>A square picture beside the title and in the lists of the system: red, green, blue and alpha, a byte each.</summary>
    public static void SetIcon(nint window, nint pixels, int side)
    {
        nint surface = SDL_CreateRGBSurfaceWithFormatFrom(pixels, side, side, 32, side * 4, RedFirst);
        SDL_SetWindowIcon(window, surface);
        SDL_FreeSurface(surface);
    }

    /// <summary>By how much a window moves when it gets its frame. Only on Linux: other systems place what is inside the frame.</summary>
    public static (int Left, int Top) FrameOf(nint window) =>
        OperatingSystem.IsLinux() && SDL_GetWindowBordersSize(window, out int top, out int left, out _, out _) == 0 ? (left, top) : default;

    /// <summary>What the title takes above the place of a window. On Linux the place is that of the frame, and some systems don't tell: nothing then.</summary>
    public static int TitleOf(nint window) =>
        !OperatingSystem.IsLinux() && SDL_GetWindowBordersSize(window, out int top, out _, out _, out _) == 0 ? top : 0;

    public static bool IsMaximized(nint window) => (SDL_GetWindowFlags(window) & Maximized) != 0;

    public static void Maximize(nint window) => SDL_MaximizeWindow(window);

    public static nint FindGlFunction(string name) => SDL_GL_GetProcAddress(name);

    public static bool HasGlExtension(string name) => SDL_GL_ExtensionSupported(name) != 0;

    /// <summary>Fetches what has happened from the system; watchers see it at once.</summary>
    public static void PumpEvents() => SDL_PumpEvents();

    /// <summary>Sleeps until something happens, but not longer.</summary>
    public static void WaitForEvent(int milliseconds) => _ = SDL_WaitEventTimeout(0, milliseconds);

    /// <summary>In units of the window, y down. Some systems move the arrow without telling the window, so it is told here.</summary>
    public static void MovePointer(nint window, int x, int y)
    {
        _pointer = (x, y);
        SDL_WarpMouseInWindow(window, x, y);
        Push(new() { Type = SdlEvent.MouseMove, X = x, Y = y });
    }

    /// <summary>The left button, where the pointer was moved to.</summary>
    public static void PressPointer(bool isDown) =>
        Push(new() { Type = isDown ? SdlEvent.MouseDown : SdlEvent.MouseUp, Button = 1, X = _pointer.X, Y = _pointer.Y });

    public static void AddWatch(delegate* unmanaged[Cdecl]<nint, SdlEvent*, int> watch, nint data) => SDL_AddEventWatch(watch, data);
    public static void RemoveWatch(delegate* unmanaged[Cdecl]<nint, SdlEvent*, int> watch, nint data) => SDL_DelEventWatch(watch, data);

    private static void Push(SdlEvent happened) => _ = SDL_PushEvent(&happened);

    [LibraryImport(NativeLibraries.Sdl)]
    [UnmanagedCallConv(CallConvs = [typeof(CallConvCdecl)])]
    private static partial nint SDL_GetClipboardText();

    [LibraryImport(NativeLibraries.Sdl, StringMarshalling = StringMarshalling.Utf8)]
    [UnmanagedCallConv(CallConvs = [typeof(CallConvCdecl)])]
    private static partial int SDL_SetClipboardText(string text);

    [LibraryImport(NativeLibraries.Sdl)]
    [UnmanagedCallConv(CallConvs = [typeof(CallConvCdecl)])]
    private static partial void SDL_free(nint memory);

    [LibraryImport(NativeLibraries.Sdl)]
    [UnmanagedCallConv(CallConvs = [typeof(CallConvCdecl)])]
    private static partial nint SDL_GetError();

    [LibraryImport(NativeLibraries.Sdl)]
    [UnmanagedCallConv(CallConvs = [typeof(CallConvCdecl)])]
    private static partial nint SDL_GetCurrentVideoDriver();

    [LibraryImport(NativeLibraries.Sdl)]
    [UnmanagedCallConv(CallConvs = [typeof(CallConvCdecl)])]
    private static partial int SDL_GetNumVideoDisplays();

    [LibraryImport(NativeLibraries.Sdl)]
    [UnmanagedCallConv(CallConvs = [typeof(CallConvCdecl)])]
    private static partial int SDL_GetDisplayUsableBounds(int display, int* room);

    [LibraryImport(NativeLibraries.Sdl)]
    [UnmanagedCallConv(CallConvs = [typeof(CallConvCdecl)])]
    private static partial int SDL_GetDisplayBounds(int display, int* area);

    [LibraryImport(NativeLibraries.Sdl)]
    [UnmanagedCallConv(CallConvs = [typeof(CallConvCdecl)])]
    private static partial int SDL_GetWindowDisplayIndex(nint window);

    [LibraryImport(NativeLibraries.Sdl)]
    [UnmanagedCallConv(CallConvs = [typeof(CallConvCdecl)])]
    private static partial int SDL_GetWindowBordersSize(nint window, out int top, out int left, out int bottom, out int right);

    [LibraryImport(NativeLibraries.Sdl)]
    [UnmanagedCallConv(CallConvs = [typeof(CallConvCdecl)])]
    private static partial uint SDL_GetWindowFlags(nint window);

    [LibraryImport(NativeLibraries.Sdl)]
    [UnmanagedCallConv(CallConvs = [typeof(CallConvCdecl)])]
    private static partial void SDL_MaximizeWindow(nint window);

    [LibraryImport(NativeLibraries.Sdl)]
    [UnmanagedCallConv(CallConvs = [typeof(CallConvCdecl)])]
    private static partial int SDL_GetCurrentDisplayMode(int display, out DisplayMode mode);

    [LibraryImport(NativeLibraries.Sdl, StringMarshalling = StringMarshalling.Utf8)]
    [UnmanagedCallConv(CallConvs = [typeof(CallConvCdecl)])]
    private static partial int SDL_OpenURL(string address);

    [LibraryImport(NativeLibraries.Sdl, StringMarshalling = StringMarshalling.Utf8)]
    [UnmanagedCallConv(CallConvs = [typeof(CallConvCdecl)])]
    private static partial int SDL_ShowSimpleMessageBox(uint flags, string title, string message, nint window);

    [LibraryImport(NativeLibraries.Sdl, StringMarshalling = StringMarshalling.Utf8)]
    [UnmanagedCallConv(CallConvs = [typeof(CallConvCdecl)])]
    private static partial int SDL_SetHint(string name, string value);

    [LibraryImport(NativeLibraries.Sdl)]
    [UnmanagedCallConv(CallConvs = [typeof(CallConvCdecl)])]
    private static partial nint SDL_CreateRGBSurfaceWithFormatFrom(nint pixels, int width, int height, int depth, int pitch, uint format);

    [LibraryImport(NativeLibraries.Sdl)]
    [UnmanagedCallConv(CallConvs = [typeof(CallConvCdecl)])]
    private static partial void SDL_FreeSurface(nint surface);

    [LibraryImport(NativeLibraries.Sdl)]
    [UnmanagedCallConv(CallConvs = [typeof(CallConvCdecl)])]
    private static partial void SDL_SetWindowIcon(nint window, nint surface);

    [LibraryImport(NativeLibraries.Sdl, StringMarshalling = StringMarshalling.Utf8)]
    [UnmanagedCallConv(CallConvs = [typeof(CallConvCdecl)])]
    private static partial nint SDL_GL_GetProcAddress(string name);

    [LibraryImport(NativeLibraries.Sdl, StringMarshalling = StringMarshalling.Utf8)]
    [UnmanagedCallConv(CallConvs = [typeof(CallConvCdecl)])]
    private static partial int SDL_GL_ExtensionSupported(string name);

    [LibraryImport(NativeLibraries.Sdl)]
    [UnmanagedCallConv(CallConvs = [typeof(CallConvCdecl)])]
    private static partial void SDL_PumpEvents();

    [LibraryImport(NativeLibraries.Sdl)]
    [UnmanagedCallConv(CallConvs = [typeof(CallConvCdecl)])]
    private static partial int SDL_WaitEventTimeout(nint result, int milliseconds);

    [LibraryImport(NativeLibraries.Sdl)]
    [UnmanagedCallConv(CallConvs = [typeof(CallConvCdecl)])]
    private static partial void SDL_WarpMouseInWindow(nint window, int x, int y);

    [LibraryImport(NativeLibraries.Sdl)]
    [UnmanagedCallConv(CallConvs = [typeof(CallConvCdecl)])]
    private static partial int SDL_PushEvent(SdlEvent* happened);

    [LibraryImport(NativeLibraries.Sdl)]
    [UnmanagedCallConv(CallConvs = [typeof(CallConvCdecl)])]
    private static partial void SDL_AddEventWatch(delegate* unmanaged[Cdecl]<nint, SdlEvent*, int> watch, nint data);

    [LibraryImport(NativeLibraries.Sdl)]
    [UnmanagedCallConv(CallConvs = [typeof(CallConvCdecl)])]
    private static partial void SDL_DelEventWatch(delegate* unmanaged[Cdecl]<nint, SdlEvent*, int> watch, nint data);
}
