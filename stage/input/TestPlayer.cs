using System.Numerics;

namespace Quillmarsh.Stage;

/// <summary>Plays without a window. It finds views, not pixels, but uses them like a hand: what is hidden or covered can't be clicked.</summary>
public sealed class TestPlayer(Stage stage)
{
    private const float FrameSeconds = 1 / 60f;
    private const float RestingFrameSeconds = 0.1f;
    private const int DragMoves = 12;
    private const int Attempts = 3;

    private readonly SightTest _sight = new(stage);

    /// <summary>The only live one; otherwise an error that lists what there is.</summary>
    public T Find<T>(Func<T, bool>? which = null)
        where T : Component
    {
        var all = new List<T>();

        foreach (var root in stage.Roots.ToArray())
            root.GetInChildren(all);

        all.RemoveAll(view => !view.IsLive);
        var found = which == null ? all : all.FindAll(view => which(view));

        return found.Count == 1
            ? found[0]
            : throw new InvalidOperationException($"{found.Count} of {all.Count} live {typeof(T).Name} fit: {Names(found.Count > 0 ? found : all)}");
    }

    /// <summary>Moves there, presses, releases: three frames.</summary>
    public void Click(Component view, int button = 0)
    {
        MoveTo(view);
        PressAndRelease(button);
    }

    public void Click(Vector2 screen)
    {
        MoveTo(screen);
        PressAndRelease(0);
    }

    /// <summary>Presses in the frame in which the pointer arrives.</summary>
    public void Strike(Vector2 screen)
    {
        stage.Pointer.Move(screen);
        PressAndRelease(0);
    }

    /// <summary>A click so quick that it is over within one frame.</summary>
    public void Tap(Component view)
    {
        MoveTo(view);
        stage.Pointer.Press(0);
        stage.Pointer.Release(0);
        Frame();
    }

    /// <summary>The target is a part of the interface or a thing of the world.</summary>
    public void Drag(Component view, Component target)
    {
        MoveTo(view);
        var from = stage.Pointer.Position;
        stage.Pointer.Press(0);
        Frame();

        for (int i = 1; i <= DragMoves; i++)
        {
            // Looked for at each step: what is dragged may uncover or move the target.
            var to = _sight.Find(target.Node, out _) ?? _sight.BoxOf(target.Node)?.Center ?? throw Hidden(target, "everything");
            stage.Pointer.Move(Vector2.Lerp(from, to, (float)i / DragMoves));
            Frame();
        }

        string hiddenBy = "something else";

        if (!_sight.IsSeen(target.Node, stage.Pointer.Position, ref hiddenBy))
            throw Hidden(target, hiddenBy);

        stage.Pointer.Release(0);
        Frame();
    }

    /// <summary>The middle of what the screen shows of the view, covered or not. None beyond the screen's edges.</summary>
    public Vector2? FindPlace(Component view) => view.IsLive ? _sight.BoxOf(view.Node) is { Width: > 0, Height: > 0 } box ? box.Center : null : null;

    /// <summary>The smallest thing that is painted there, behind those that hold it. For messages.</summary>
    public string NameAt(Vector2 screen)
    {
        var graphics = new List<Graphic>();

        foreach (var root in stage.Roots)
            root.GetInChildren(graphics);

        var found = from graphic in graphics
                    where graphic.IsLive
                    let box = _sight.BoxOf(graphic.Node)
                    where box?.Contains(screen) == true
                    orderby box.Value.Width * box.Value.Height
                    select graphic.Node;
        var names = new Stack<string>();

        for (var node = found.FirstOrDefault(); node != null; node = node.Parent)
            names.Push(node.Name);

        return string.Join(" / ", names);
    }

    /// <summary>Every text that the screen shows, and how high its letters are drawn on a screen of 1920 × 1080.</summary>
    public IReadOnlyList<(Label Text, float Size)> ReadTexts()
    {
        var all = new List<Label>();

        foreach (var root in stage.Roots.ToArray())
            root.GetInChildren(all);

        return
        [
            .. from label in all
               where label is { IsLive: true, Color.A: > 0 } && label.Text.Trim().Length > 0 && FindPlace(label) != null && !IsFadedOut(label.Node)
               let scale = _sight.ScaleOf(label.Node)
               where scale != null
               select (label, label.UsedSize * scale.Value / stage.Scale),
        ];
    }

    /// <summary>From point to point; what lies there is left to chance. 'halfway' happens with the button held.</summary>
    public void Drag(Vector2 from, Vector2 to, Action? halfway = null)
    {
        MoveTo(from);
        stage.Pointer.Press(0);
        Frame();

        for (int i = 1; i <= DragMoves; i++)
        {
            MoveTo(Vector2.Lerp(from, to, (float)i / DragMoves));

            if (i == DragMoves / 2)
                halfway?.Invoke();
        }

        stage.Pointer.Release(0);
        Frame();
    }

    /// <summary>A drag so quick that its first way is over within one frame.</summary>
    public void Fling(Vector2 from, Vector2 over, Vector2 to)
    {
        stage.Pointer.Move(from);
        stage.Pointer.Press(0);
        MoveTo(over);
        MoveTo(to);
        stage.Pointer.Release(0);
        Frame();
    }

    /// <summary>Another window takes the mouse, whatever is held.</summary>
    public void LoseMouse()
    {
        stage.Pointer.ReleaseAll();
        Frame();
    }

    public void MoveTo(Vector2 screen)
    {
        stage.Pointer.Move(screen);
        Frame();
    }

    /// <summary>Moves the pointer over the view and leaves it there.</summary>
    public void MoveTo(Component view)
    {
        if (!view.IsLive)
            throw new InvalidOperationException($"{Name(view)} is hidden.");

        string hiddenBy = "";

        // What the pointer touches may move away from it, such as a card that is lifted.
        for (int i = 0; i < Attempts; i++)
        {
            if (_sight.Find(view.Node, out hiddenBy) is not { } point)
                break;

            stage.Pointer.Move(point);
            Frame();

            if (_sight.IsSeen(view.Node, point, ref hiddenBy))
                return;
        }

        throw Hidden(view, hiddenBy);
    }

    public void Press(Key key)
    {
        stage.Keyboard.Press(key);
        Frame();
        stage.Keyboard.Release(key);
        Frame();
    }

    public void Write(string text)
    {
        stage.Keyboard.Type(text);
        Frame();
    }

    /// <summary>At the place of the pointer; up is positive.</summary>
    public void Scroll(float steps)
    {
        stage.Pointer.Scroll(steps);
        Frame();
    }

    public void Wait(float seconds)
    {
        for (int frames = (int)MathF.Ceiling(seconds / FrameSeconds - 0.001f); frames > 0; frames--)
            Frame();
    }

    /// <summary>Lets everything come to its end. Nobody looks at the way there, so it goes in a few long frames, as on a very slow computer.</summary>
    public void Rest(float seconds)
    {
        for (; seconds > 0; seconds -= RestingFrameSeconds)
            stage.Advance(Math.Min(seconds, RestingFrameSeconds));
    }

    /// <summary>Fails with the names of what still runs.</summary>
    public void Until(Func<bool> condition, float seconds)
    {
        for (float time = 0; !condition(); time += FrameSeconds)
        {
            if (time > seconds)
                throw new TimeoutException($"Not reached within {seconds} s. Still running: {stage.DescribeRunning()}");

            Frame();
        }
    }

    private static bool IsFadedOut(Node node)
    {
        for (var above = node; above != null; above = above.Parent)
            if (above.Get<CanvasGroup>() is { IsLive: true, Alpha: < 0.1f })
                return true;

        return false;
    }

    private void PressAndRelease(int button)
    {
        stage.Pointer.Press(button);
        Frame();
        stage.Pointer.Release(button);
        Frame();
    }

    private void Frame() => stage.Advance(FrameSeconds);

    private static InvalidOperationException Hidden(Component view, string hiddenBy) => new($"{Name(view)} is covered by {hiddenBy}.");

    private static string Name(Component view) => $"{view.GetType().Name} {view.Node}";

    private static string Names<T>(List<T> views)
        where T : Component => views.Count == 0 ? "none" : string.Join(", ", views.Take(30).Select(view => view.Node.ToString()));
}
