using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Quillmarsh.Stage;

/// <summary>The few functions of the sound library that a single stream needs.</summary>
internal static partial class OpenAl
{
    public const int Stereo16 = 0x1103;
    public const int SourceState = 0x1010, Playing = 0x1012;
    public const int BuffersProcessed = 0x1016;
    private const int Connected = 0x313;

    /// <summary>False after the device was unplugged.</summary>
    public static bool IsConnected(nint device)
    {
        // Older libraries can't tell.
        if (alcIsExtensionPresent(device, "ALC_EXT_disconnect") == 0)
            return true;

        alcGetIntegerv(device, Connected, 1, out int connected);
        return connected != 0;
    }

    /// <summary>Stops or goes on with the device's own thread. Libraries that can't do it leave it running.</summary>
    public static void SetPaused(nint device, bool isPaused)
    {
        if (alcIsExtensionPresent(device, "ALC_SOFT_pause_device") == 0)
            return;

        if (isPaused)
            alcDevicePauseSOFT(device);
        else
            alcDeviceResumeSOFT(device);
    }

    [LibraryImport(NativeLibraries.OpenAl, StringMarshalling = StringMarshalling.Utf8)]
    [UnmanagedCallConv(CallConvs = [typeof(CallConvCdecl)])]
    public static partial nint alcOpenDevice(string? name);

    [LibraryImport(NativeLibraries.OpenAl)]
    [UnmanagedCallConv(CallConvs = [typeof(CallConvCdecl)])]
    public static partial byte alcCloseDevice(nint device);

    [LibraryImport(NativeLibraries.OpenAl)]
    [UnmanagedCallConv(CallConvs = [typeof(CallConvCdecl)])]
    public static partial nint alcCreateContext(nint device, nint attributes);

    [LibraryImport(NativeLibraries.OpenAl)]
    [UnmanagedCallConv(CallConvs = [typeof(CallConvCdecl)])]
    public static partial byte alcMakeContextCurrent(nint context);

    [LibraryImport(NativeLibraries.OpenAl)]
    [UnmanagedCallConv(CallConvs = [typeof(CallConvCdecl)])]
    public static partial void alcDestroyContext(nint context);

    [LibraryImport(NativeLibraries.OpenAl)]
    [UnmanagedCallConv(CallConvs = [typeof(CallConvCdecl)])]
    public static partial void alGenSources(int count, out uint source);

    [LibraryImport(NativeLibraries.OpenAl)]
    [UnmanagedCallConv(CallConvs = [typeof(CallConvCdecl)])]
    public static partial void alGenBuffers(int count, [Out] uint[] buffers);

    [LibraryImport(NativeLibraries.OpenAl)]
    [UnmanagedCallConv(CallConvs = [typeof(CallConvCdecl)])]
    public static partial void alBufferData(uint buffer, int format, byte[] data, int size, int rate);

    [LibraryImport(NativeLibraries.OpenAl)]
    [UnmanagedCallConv(CallConvs = [typeof(CallConvCdecl)])]
    public static partial void alSourceQueueBuffers(uint source, int count, in uint buffer);

    [LibraryImport(NativeLibraries.OpenAl)]
    [UnmanagedCallConv(CallConvs = [typeof(CallConvCdecl)])]
    public static partial void alSourceUnqueueBuffers(uint source, int count, out uint buffer);

    [LibraryImport(NativeLibraries.OpenAl)]
    [UnmanagedCallConv(CallConvs = [typeof(CallConvCdecl)])]
    public static partial void alGetSourcei(uint source, int property, out int value);

    [LibraryImport(NativeLibraries.OpenAl)]
    [UnmanagedCallConv(CallConvs = [typeof(CallConvCdecl)])]
    public static partial void alSourcePlay(uint source);

    [LibraryImport(NativeLibraries.OpenAl)]
    [UnmanagedCallConv(CallConvs = [typeof(CallConvCdecl)])]
    public static partial void alSourceStop(uint source);

    [LibraryImport(NativeLibraries.OpenAl)]
    [UnmanagedCallConv(CallConvs = [typeof(CallConvCdecl)])]
    private static partial void alcDevicePauseSOFT(nint device);

    [LibraryImport(NativeLibraries.OpenAl)]
    [UnmanagedCallConv(CallConvs = [typeof(CallConvCdecl)])]
    private static partial void alcDeviceResumeSOFT(nint device);

    [LibraryImport(NativeLibraries.OpenAl, StringMarshalling = StringMarshalling.Utf8)]
    [UnmanagedCallConv(CallConvs = [typeof(CallConvCdecl)])]
    private static partial byte alcIsExtensionPresent(nint device, string name);

    [LibraryImport(NativeLibraries.OpenAl)]
    [UnmanagedCallConv(CallConvs = [typeof(CallConvCdecl)])]
    private static partial void alcGetIntegerv(nint device, int property, int size, out int value);
}
