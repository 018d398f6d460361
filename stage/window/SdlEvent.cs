using System.Runtime.InteropServices;

namespace Quillmarsh.Stage;

/// <summary>One event as SDL writes it, with the fields that the window reads. Events of different types share their bytes.</summary>
[StructLayout(LayoutKind.Explicit, Size = 56)]
internal unsafe struct SdlEvent
{
    public const uint Window = 0x200, KeyDown = 0x300, KeyUp = 0x301, Text = 0x303;
    public const uint MouseMove = 0x400, MouseDown = 0x401, MouseUp = 0x402, MouseWheel = 0x403;
    private const int PlaceOfEnter = 40, PlaceOfF11 = 68, PlaceOfPadEnter = 88, Alt = 0x300;
    public const byte WindowShown = 1, WindowExposed = 3, WindowRestored = 9, WindowFocusLost = 13;

    [FieldOffset(0)] public uint Type;
    [FieldOffset(12)] public byte WindowChange;

    /// <summary>Of a key that is held: not the first event of it.</summary>
    [FieldOffset(13)] public byte Repeat;

    /// <summary>Where the key lies, and what is written on it.</summary>
    [FieldOffset(16)] public int KeyPlace;
    [FieldOffset(20)] public int KeySign;

    /// <summary>Control, Alt and others that are held with it.</summary>
    [FieldOffset(24)] public ushort KeyModifiers;

    [FieldOffset(12)] public fixed byte TextBytes[32];

    [FieldOffset(16)] public byte Button;

    /// <summary>Of moves and buttons, in units of the window, y down.</summary>
    [FieldOffset(20)] public int X;
    [FieldOffset(24)] public int Y;

    [FieldOffset(32)] public float WheelSteps;

    /// <summary>F11, or Alt with Enter.</summary>
    public readonly bool SwitchesFullScreen =>
        Type == KeyDown && Repeat == 0 && (KeyPlace == PlaceOfF11 || (KeyPlace is PlaceOfEnter or PlaceOfPadEnter && (KeyModifiers & Alt) != 0));

    /// <summary>Typed text, in the order in which it came.</summary>
    public readonly string ReadText()
    {
        fixed (byte* text = TextBytes)
            return Marshal.PtrToStringUTF8((nint)text) ?? "";
    }
}
