using System.Numerics;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Tests.Client.Services;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;
using Quillmarsh.Stage.Tests;

namespace Quillmarsh.Emberveil.Tests.Client.GamePanels;

/// <summary>A running stage with the game's pictures and one empty canvas. A logged error fails the test.</summary>
[Collection("Stage")]
public abstract class ViewTest : StageTest
{
    private readonly LogLines _log = new();

    protected ViewTest()
    {
        Assets.Synchronous = true;
        GameAssets.Register();
        SharedPictures.Register();
    }

    public override void Dispose()
    {
        base.Dispose();
        _log.Dispose();
        Assert.Empty(_log.Errors);
        GC.SuppressFinalize(this);
    }

    protected void Wait(float seconds)
    {
        for (float time = 0; time < seconds; time += 1 / 60f)
            Frame();
    }

    /// <summary>A view on a plain rectangle; its middle relative to that of the parent.</summary>
    protected T Add<T>(Node parent, float x = 0, float y = 0, float width = 100, float height = 100, Action<T>? set = null)
        where T : Component, new()
    {
        var node = Node.Ui(typeof(T).Name, parent);
        node.Rect!.SizeDelta = new(width, height);
        node.Rect.AnchoredPosition = new(x, y);
        node.Add<Image>();
        return node.Add(set);
    }

    /// <summary>An island built as the game does it.</summary>
    protected IslandView CreateIsland(GameController game, Node parent, BoardStyle style = BoardStyle.Textured3D)
    {
        var island = Assets.Template<IslandView>(style == BoardStyle.Classic2D ? "IslandView2D" : "IslandView3D")!.Create(parent);
        var building = island.Start(island.ConfigureAsync(game.IslandController, style, useAlternateMaterial: false, previous: null));
        Player.Until(() => building.IsDone, seconds: 30);
        island.FinishConfiguration();
        Frame();
        return island;
    }

    protected static void AssertNear(Vector3 expected, Vector3 actual) => AssertNear(expected, actual, 0.01f);
}
