using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Quillmarsh.Stage;

/// <summary>
/// Where the program speaks to whoever started it. A published program has no console of its own on Windows: it writes into the one that it was
/// started from, and opens a box where there is none.
/// </summary>
public static partial class Terminal
{
    private const int Output = -11, OfParent = -1;

    private static string _title = "";
    private static bool _isMissing;

    /// <summary>Before anything is written.</summary>
    /// <param name="title">The program's name.</param>
    public static void Join(string title)
    {
        _title = title;

        // What is there already may also lead into a file.
        _isMissing = OperatingSystem.IsWindows() && GetStdHandle(Output) is 0 or -1 && !AttachConsole(OfParent);

        if (_isMissing)
            AppDomain.CurrentDomain.UnhandledException += static (_, failure) => Write($"{_title} had to stop. {(failure.ExceptionObject as Exception)?.Message}", isError: true);
    }

    public static void Tell(string text) => Write(text, isError: false);

    public static void Complain(string text) => Write(text, isError: true);

    /// <summary>In a box everywhere: whoever has started the program with a click sees no console.</summary>
    public static void Announce(string text)
    {
        Console.WriteLine(text);
        Sdl.ShowMessage(_title, text, isError: false);
    }

    private static void Write(string text, bool isError)
    {
        if (_isMissing)
            Sdl.ShowMessage(_title, text, isError);
        else
            (isError ? Console.Error : Console.Out).WriteLine(text);
    }

    [LibraryImport("kernel32")]
    [UnmanagedCallConv(CallConvs = [typeof(CallConvStdcall)])]
    private static partial nint GetStdHandle(int which);

    [LibraryImport("kernel32")]
    [UnmanagedCallConv(CallConvs = [typeof(CallConvStdcall)])]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool AttachConsole(int process);
}
