using System.Numerics;

namespace Quillmarsh.Stage;

/// <summary>The mouse as it is in this frame.</summary>
public static class Pointer
{
    private static PointerRouter Router => Stage.Current.Pointer;

    /// <summary>Screen pixels, y up.</summary>
    public static Vector2 Position => Router.Position;

    public static bool IsDown(int button = 0) => Router.IsDown(button);
    public static bool WentDown(int button = 0) => Router.WentDown(button);
    public static bool WentUp(int button = 0) => Router.WentUp(button);

    /// <summary>In this frame a click has reached a control that can be used.</summary>
    public static bool HasUsedControl => Router.HasUsedControl;

    /// <summary>Steps of this frame; up and away from the player is positive.</summary>
    public static float Wheel => Router.Wheel;

    public static bool IsOverInterface => Router.Over != null;

    /// <summary>The main button is held since it went down on the interface, wherever the pointer is by now: a quick hand leaves a panel within one frame.</summary>
    public static bool HoldsInterface => Router.HoldsInterface;

    /// <summary>The uppermost interface node under the pointer.</summary>
    public static Node? Over => Router.Over;

    /// <summary>The uppermost interface node under the pointer, as if the group let it pass.</summary>
    public static Node? FindBehind(CanvasGroup group)
    {
        bool blocks = group.BlocksPointer;
        group.BlocksPointer = false;
        var behind = Router.FindOverAnew();
        group.BlocksPointer = blocks;
        return behind;
    }

    public static bool Visible { get => Router.Visible; set => Router.Visible = value; }

    /// <summary>Always empty on the desktop.</summary>
    public static IReadOnlyList<Vector2> Touches => [];
}
