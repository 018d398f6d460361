/*
 * Starts a stage of 1920 by 1080 for each test, loads a scene with one canvas and takes it down
 * again afterwards. Derived tests hang their views under Root, act through Player and let time
 * pass with Frame or Wait; nothing moves on by itself.
 */
using System.Numerics;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Tests.Client.Views;

/// <summary>A running stage with the game's pictures and one empty canvas.</summary>
[Collection("Stage")]
public abstract class ViewTest : IDisposable
{
    protected ViewTest()
    {
        // The full name is needed because Stage alone means the property in this class.
        Stage = Quillmarsh.Stage.Stage.Start(1920, 1080);
        Assets.Synchronous = true;
        GameAssets.Register();
        Scenes.Register("Test", scene =>
        {
            // Root is set by this callback, not by the constructor itself, so the scene has to be
            // loaded before anyone uses it.
            Root = scene.Add("Screen");
            Root.Add<Canvas>();
            Root.Add<HitTester>();
        });
        Scenes.Load("Test");
        Frame();
        Player = new(Stage);
    }

    protected Quillmarsh.Stage.Stage Stage { get; }
    protected TestPlayer Player { get; }
    protected Node Root { get; private set; } = null!;

    public virtual void Dispose()
    {
        Quillmarsh.Stage.Stage.Reset();
        GC.SuppressFinalize(this);
    }

    protected void Frame(float seconds = 1 / 60f) => Stage.Advance(seconds);

    protected void Wait(float seconds)
    {
        // Time passes in whole frames until at least the given time is reached, so animations see
        // the same small steps as in a running game. Zero seconds give no frame.
        for (float time = 0; time < seconds; time += 1 / 60f)
            Frame();
    }

    /// <summary>A view on a plain rectangle; its middle relative to that of the parent.</summary>
    protected T Add<T>(Node parent, float x = 0, float y = 0, float width = 100, float height = 100, Action<T>? set = null)
        where T : Component, new()
    {
        // The image is added before the component, and set is handed on to the Add that creates
        // the component.
        var node = Node.Ui(typeof(T).Name, parent);
        node.Rect!.SizeDelta = new(width, height);
        node.Rect.AnchoredPosition = new(x, y);
        node.Add<Image>();
        return node.Add(set);
    }

    protected static void AssertNear(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < 0.01f, $"Expected {expected}, but it is {actual}.");
}
