using System.Numerics;

namespace Quillmarsh.Stage.Tests;

/// <summary>A running stage of 1920 × 1080 with one empty screen canvas.</summary>
public abstract class StageTest : IDisposable
{
    protected StageTest()
    {
        Stage = Stage.Start(1920, 1080);
        Scenes.Register("Test", scene =>
        {
            Scene = scene;
            Root = scene.Add("Screen");
            Root.Add<Canvas>();
            Root.Add<HitTester>();
        });
        Scenes.Load("Test");
        Frame();
        Player = new(Stage);
    }

    protected Stage Stage { get; }
    protected TestPlayer Player { get; }
    protected Scene Scene { get; private set; } = null!;
    protected Node Root { get; private set; } = null!;

    public virtual void Dispose()
    {
        Stage.Reset();
        GC.SuppressFinalize(this);
    }

    protected void Frame(float seconds = 1 / 60f) => Stage.Advance(seconds);

    /// <summary>A plain rectangle; its middle relative to that of the parent.</summary>
    protected static Node Box(string name, Node parent, float x, float y, float width = 100, float height = 100)
    {
        var node = Node.Ui(name, parent);
        node.Rect!.SizeDelta = new(width, height);
        node.Rect.AnchoredPosition = new(x, y);
        node.Add<Image>();
        return node;
    }

    protected static void AssertNear(Vector3 expected, Vector3 actual, float tolerance = 0.001f) =>
        Assert.True(Vector3.Distance(expected, actual) < tolerance, $"Expected {expected}, but it is {actual}.");

    protected static void AssertNear(Vector2 expected, Vector2 actual, float tolerance = 0.001f) =>
        Assert.True(Vector2.Distance(expected, actual) < tolerance, $"Expected {expected}, but it is {actual}.");
}
