using System.Numerics;

namespace Quillmarsh.Stage.Tests;

/// <summary>The pointer over lands and pieces of the world.</summary>
public sealed class WorldPointerTests : StageTest
{
    private static readonly Mesh LandMesh = Mesh.Build(m => m.Polygon([new(0, 0), new(4, 0), new(4, 1), new(1, 1), new(1, 4), new(0, 4)], 0, Color.White));

    private readonly List<string> _events = [];

    private sealed class Land : Component, IWorldPointer
    {
        public List<string> Events = [];

        void IWorldPointer.OnWorldEnter() => Events.Add(Node.Name + " enter");
        void IWorldPointer.OnWorldExit() => Events.Add(Node.Name + " exit");
        void IWorldPointer.OnWorldDown() => Events.Add(Node.Name + " down");
        void IWorldPointer.OnWorldUp() => Events.Add(Node.Name + " up");
        void IWorldPointer.OnWorldClick() => Events.Add(Node.Name + " click");
    }

    /// <summary>Two hooks side by side, seen from above.</summary>
    private (Land Left, Land Right) BuildIsland()
    {
        Scene.Add("camera").Add<Camera>().Node.LocalPosition = new(0, 0, 20);
        return (NewLand("left", -5), NewLand("right", 1));
    }

    private Land NewLand(string name, float x)
    {
        var node = Scene.Add(name);
        node.LocalPosition = new(x, -2, 0);
        node.Add<Collider>(collider => collider.Mesh = LandMesh);
        return node.Add<Land>(land => land.Events = _events);
    }

    [Fact]
    public void ALandIsClickedInsideItsOutlineNotInTheMiddleOfItsBox()
    {
        var (left, right) = BuildIsland();
        Player.Click(right);
        Player.Click(left);
        Assert.Equal(["right enter", "right down", "right up", "right click", "right exit", "left enter", "left down", "left up", "left click"], _events);
    }

    [Fact]
    public void ThePressEndsWhereItBeganAndIsAClickOnlyThere()
    {
        var (left, right) = BuildIsland();
        Player.MoveTo(left);
        Stage.Pointer.Press(0);
        Frame();
        _events.Clear();
        Player.MoveTo(right);
        Stage.Pointer.Release(0);
        Frame();
        Assert.Equal(["left exit", "right enter", "left up"], _events);
    }

    [Fact]
    public void LandsHearOfThePointerBelowTheInterfaceTooAndCanAskForIt()
    {
        var (left, _) = BuildIsland();
        Player.MoveTo(left);
        Assert.False(Pointer.IsOverInterface);
        Box("panel", Root, 0, 0, 1900, 1000);
        Stage.Pointer.Press(0);
        Frame();
        Assert.True(Pointer.IsOverInterface);
        Assert.Equal(["left enter", "left down"], _events);

        left.Node.SetActive(false);
        Stage.Pointer.Release(0);
        Frame();
        Assert.Equal(["left enter", "left down", "left exit"], _events);
    }

    private sealed class Token : Component, IDrag
    {
        public Camera? PressCamera;

        public void OnDrag(PointerEvent e) => PressCamera = e.PressCamera;
    }

    [Fact]
    public void APartOfTheInterfaceCanBeDraggedOntoALand()
    {
        var (_, right) = BuildIsland();
        var token = Box("token", Root, -800, 0).Add<Token>();
        Player.Drag(token, right);
        Assert.Same(Camera.Interface, token.PressCamera);
        Assert.Equal("right enter", _events[^1]);
    }
}
