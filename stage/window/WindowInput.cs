using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Quillmarsh.Stage;

/// <summary>
/// Hands mouse and keyboard to the stage, event by event and in order: asking for their state once a frame
/// would lose a quick click, and all the more while a still screen takes few steps.
/// </summary>
internal sealed unsafe class WindowInput : IDisposable
{
    private readonly List<SdlEvent> _events = [];
    private readonly Lock _lock = new();
    private GCHandle _self;
    private bool _exposed;

    public WindowInput()
    {
        _self = GCHandle.Alloc(this);
        Sdl.AddWatch(&Watch, GCHandle.ToIntPtr(_self));
    }

    /// <summary>The player wants a full screen, or the window back.</summary>
    public event Action? FullScreenSwitched;

    /// <summary>The player did something since the last <see cref="Feed"/>.</summary>
    public bool IsWaiting
    {
        get
        {
            lock (_lock)
                return _events.Count > 0;
        }
    }

    /// <summary>The system may have wiped the window's picture since this was read last.</summary>
    public bool TakeExposed() => Interlocked.Exchange(ref _exposed, false);

    /// <summary>'pixels' are those of the picture for one unit of the window, 'height' is that of the picture.</summary>
    public void Feed(Stage stage, Vector2 pixels, float height)
    {
        lock (_lock)
        {
            foreach (ref readonly var happened in CollectionsMarshal.AsSpan(_events))
                Feed(stage, happened, pixels, height);

            _events.Clear();
        }
    }

    public void Dispose()
    {
        if (!_self.IsAllocated)
            return;

        Sdl.RemoveWatch(&Watch, GCHandle.ToIntPtr(_self));
        _self.Free();
    }

    private void Feed(Stage stage, in SdlEvent happened, Vector2 pixels, float height)
    {
        if (happened.Type is SdlEvent.MouseMove or SdlEvent.MouseDown or SdlEvent.MouseUp)
        {
            // The middle of the pixel under the arrow's tip.
            var place = new Vector2(happened.X + 0.5f, happened.Y + 0.5f) * pixels;
            stage.Pointer.Move(new(place.X, height - place.Y));
        }

        switch (happened.Type)
        {
            case SdlEvent.MouseDown when ButtonOf(happened.Button) is { } button:
                stage.Pointer.Press(button);
                break;
            case SdlEvent.MouseUp when ButtonOf(happened.Button) is { } button:
                stage.Pointer.Release(button);
                break;
            case SdlEvent.MouseWheel when happened.WheelSteps != 0:
                stage.Pointer.Scroll(happened.WheelSteps);
                break;
            case SdlEvent.KeyDown when happened.SwitchesFullScreen:
                FullScreenSwitched?.Invoke();
                break;
            case SdlEvent.KeyDown when KeyMap.Find(happened.KeyPlace, happened.KeySign) is not Key.None and var key:
                stage.Keyboard.Press(key);
                break;
            case SdlEvent.KeyUp when KeyMap.Find(happened.KeyPlace, happened.KeySign) is not Key.None and var key:
                stage.Keyboard.Release(key);
                break;
            case SdlEvent.Text:
                stage.Keyboard.Type(happened.ReadText());
                break;
            case SdlEvent.Window:
                stage.Keyboard.ReleaseAll();
                stage.Pointer.ReleaseAll();
                break;
        }
    }

    private static int? ButtonOf(byte number) => number switch
    {
        1 => 0,
        2 => 2,
        3 => 1,
        _ => null
    };

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int Watch(nint data, SdlEvent* happened)
    {
        ((WindowInput)GCHandle.FromIntPtr(data).Target!).Take(*happened);
        return 1;
    }

    private void Take(in SdlEvent happened)
    {
        switch (happened.Type)
        {
            case SdlEvent.Window when happened.WindowChange is SdlEvent.WindowShown or SdlEvent.WindowExposed or SdlEvent.WindowRestored:
                Volatile.Write(ref _exposed, true);
                return;
            case SdlEvent.Window when happened.WindowChange == SdlEvent.WindowFocusLost:
            case SdlEvent.MouseMove or SdlEvent.MouseDown or SdlEvent.MouseUp or SdlEvent.MouseWheel:
            case SdlEvent.KeyDown or SdlEvent.KeyUp or SdlEvent.Text:
                lock (_lock)
                    _events.Add(happened);

                return;
        }
    }
}
