using System.Numerics;

namespace Quillmarsh.Stage;

/// <summary>
/// Plays in the running window: it moves the real pointer and clicks, like a person. What is hidden or covered it can't click.
/// Without a window it does the same on the stage alone.
/// </summary>
public sealed class Hand : Component
{
    private const int ClickMoves = 3, DragMoves = 10;

    private readonly SightTest _sight = new(Stage.Current);

    /// <summary>The view's node is seen somewhere, and nothing lies above it there.</summary>
    public bool CanReach(Component view) => view.IsLive && _sight.Find(view.Node, out _) != null;

    /// <summary>Nothing if it can't be reached.</summary>
    public Routine Click(Component view)
    {
        if (!view.IsLive || _sight.Find(view.Node, out _) is not { } place)
            yield break;

        yield return Start(Click(place));
    }

    public Routine Click(Vector2 screen)
    {
        yield return Start(MoveTo(screen, ClickMoves));
        yield return Start(Press(true));
        yield return Start(Press(false));
    }

    /// <summary>Only rests there.</summary>
    public Routine PointAt(Component view)
    {
        if (view.IsLive && _sight.Find(view.Node, out _) is { } place)
            yield return Start(MoveTo(place, ClickMoves));
    }

    /// <summary>Lets go over the target, or wherever it is when the target can't be seen any more.</summary>
    public Routine Drag(Component view, Component target)
    {
        if (!view.IsLive || _sight.Find(view.Node, out _) == null)
            yield break;

        yield return Start(Carry(view, target));
        yield return Start(Press(false));
    }

    /// <summary>A drag that isn't over yet.</summary>
    public Routine Carry(Component view, Component target)
    {
        if (!view.IsLive || _sight.Find(view.Node, out _) is not { } place)
            yield break;

        yield return Start(MoveTo(place, ClickMoves));
        yield return Start(Press(true));

        // Looked for again on the way: what is dragged may uncover the target.
        for (int i = 0; i < 2; i++)
            if (target.IsLive && (_sight.Find(target.Node, out _) ?? _sight.BoxOf(target.Node)?.Center) is { } end)
                yield return Start(MoveTo(end, DragMoves / (i + 1)));
    }

    private static Routine Press(bool isDown)
    {
        Screen.PressPointer(isDown);

        // The window hands it on with the next frame, and its answer comes with that.
        yield return null;
        yield return null;
    }

    private static Routine MoveTo(Vector2 screen, int moves)
    {
        var from = Pointer.Position;

        for (int i = 1; i <= moves; i++)
        {
            Screen.MovePointer(Vector2.Lerp(from, screen, (float)i / moves));
            yield return null;
        }
    }
}
