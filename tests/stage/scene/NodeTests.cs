/*
 * Checks the node tree: the order of a component's life calls, changes of the tree while it is
 * being created, search by path, and transforms under new parents. Witness writes its calls into
 * the shared list Calls, and AssertCalls compares and empties it, so each check covers only what
 * happened since the last one. Restless runs a given action during creation to disturb the walk
 * through the tree. Components are created only once their tree hangs below a living node, which
 * is why the tests build first and attach afterwards.
 */
using System.Numerics;

namespace Quillmarsh.Stage.Tests;

/// <summary>The tree: creation, new parents, finding and turning.</summary>
public sealed class NodeTests : StageTest
{
    /// <summary>
    /// Static because a Witness has no reference to the test. It outlives a single test, so tests
    /// that use it clear it first.
    /// </summary>
    private static readonly List<string> Calls = [];

    /// <summary>Writes down what happens to it.</summary>
    private sealed class Witness : Component, IStep
    {
        protected override void OnCreated() => Note("created");
        protected override void OnEnabled() => Note("enabled");
        protected override void OnStarted() => Note("started");
        protected override void OnDisabled() => Note("disabled");
        protected override void OnDestroyed() => Note("destroyed");

        void IStep.Step() => Note("step");

        private void Note(string what) => Calls.Add(Node.Name + " " + what);
    }

    private static void AssertCalls(params string[] expected)
    {
        Assert.Equal(expected, Calls);
        Calls.Clear();
    }

    [Fact]
    public void ATreeIsCreatedWhenItIsCompleteAndTheHiddenPartWaitsForTheRest()
    {
        Calls.Clear();
        var panel = new Node("panel");
        var hidden = new Node("hidden", panel);
        hidden.SetActive(false);
        panel.Add<Witness>();
        hidden.Add<Witness>();
        AssertCalls();

        panel.SetParent(Root);
        // Attaching creates the whole tree, even its hidden part, but enables only what is active.
        AssertCalls("panel created", "hidden created", "panel enabled");
        Frame();
        // The start waits for the first frame after enabling and comes before the first step.
        AssertCalls("panel started", "panel step");

        hidden.SetActive(true);
        AssertCalls("hidden enabled");
        Frame();
        // The newly shown component starts before any step of this frame, even before that of its
        // parent.
        AssertCalls("hidden started", "panel step", "hidden step");

        panel.SetActive(false);
        AssertCalls("panel disabled", "hidden disabled");
        panel.SetActive(true);
        AssertCalls("panel enabled", "hidden enabled");

        panel.Destroy();
        Assert.True(hidden.IsDestroyed);
        Assert.Null(Root.Find("panel"));
        // Destroy disables at once and takes the node out of the search; the destroyed calls
        // follow in the next frame.
        AssertCalls("panel disabled", "hidden disabled");
        Frame();
        AssertCalls("panel destroyed", "hidden destroyed");
        Frame();
        AssertCalls();
    }

    /// <summary>Changes the tree while it is being walked.</summary>
    private sealed class Restless : Component
    {
        /// <summary>
        /// Set in the callback of Add while the node is still detached, so it is in place before
        /// OnCreated runs.
        /// </summary>
        public Action<Node> What = _ => { };

        protected override void OnCreated() => What(Node);
    }

    [Fact]
    public void ChildrenThatLeaveOrMoveWhileTheyAreCreatedDoNotHideTheirNeighbours()
    {
        Calls.Clear();
        var panel = new Node("panel");
        // One child removes itself and the next moves to the end while the children are being
        // walked. A walk by plain index would skip the third child after either change.
        new Node("gone", panel).Add<Restless>(r => r.What = node => node.Destroy());
        new Node("last", panel).Add<Restless>(r => r.What = node => node.ToLast());
        new Node("first", panel).Add<Witness>();
        panel.SetParent(Root);

        AssertCalls("first created", "first enabled");
        Assert.Equal(["first", "last"], panel.Children.Select(child => child.Name));
    }

    /// <summary>A view puts its tooltip into the canvas above all others.</summary>
    [Fact]
    public void WhatAViewHangsElsewhereWhileItIsCreatedLivesThere()
    {
        Calls.Clear();
        var view = new Node("view");
        var tooltip = new Node("tooltip", view);
        tooltip.Add<Witness>();
        // The tooltip leaves the view before its own turn has come. It must be created under Root
        // exactly once, neither forgotten nor done twice.
        view.Add<Restless>(r => r.What = _ => tooltip.SetParent(Root));
        view.SetParent(Root);
        AssertCalls("tooltip created", "tooltip enabled");
    }

    /// <summary>Whoever keeps itself for all scenes, or moves its parts, still finds everything created before anything is enabled.</summary>
    [Fact]
    public void NothingIsEnabledBeforeAllIsCreated()
    {
        Calls.Clear();
        var panel = new Node("panel");
        var label = new Node("label", panel);
        panel.Add<Restless>(r => r.What = _ =>
        {
            // Moves the label into a node that didn't exist when the creation began; it must still
            // be created before the panel is enabled.
            label.SetParent(new Node("window", panel));
            Calls.Add("moved");
        });
        label.Add<Witness>();
        panel.Add<Witness>();
        panel.SetParent(Root);
        AssertCalls("moved", "panel created", "label created", "panel enabled", "label enabled");
        panel.Destroy();
        // The destroyed calls come only with this frame. Without it they would end up in the list
        // of the second half.
        Frame();
        Calls.Clear();

        Scenes.Register("Other", scene =>
        {
            var keeper = scene.Add("keeper");
            keeper.Add<Restless>(r => r.What = node =>
            {
                // Keep takes the node out of the scene that is just being created; its Witness
                // must still see created before enabled.
                Scenes.Keep(node);
                Calls.Add("kept");
            });
            keeper.Add<Witness>();
        });
        Scenes.LoadBeside("Other");
        Frame();
        AssertCalls("kept", "keeper created", "keeper enabled");
    }

    [Fact]
    public void NodesAreFoundByPathByNameAndEvenWhenHidden()
    {
        var card = new Node("Card", new Node("Hand", Root));
        var title = new Node("Title", card);
        title.SetActive(false);

        Assert.Same(title, Root.Find("Hand/Card/Title"));
        // A path may begin at any depth below the node, but each further name must be a direct
        // child of the one before, which is why Hand/Title finds nothing.
        Assert.Same(title, Root.Find("Card/Title"));
        Assert.Same(card, Root.Find("Card"));
        Assert.Null(Root.Find("Hand/Title"));
    }

    [Fact]
    public void ANodeCannotHangBelowItself()
    {
        var outer = new Node("outer", Root);
        var inner = new Node("inner", outer);
        // Otherwise the tree would contain a loop and no longer hang below Root.
        Assert.Throws<ArgumentException>(() => outer.SetParent(inner));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void UnderANewParentAWorldNodeKeepsItsPlaceInTheWorldOrItsLocalOne(bool keepWorld)
    {
        var first = new Node("first", Root) { LocalPosition = new(10, 0, 0), LocalEuler = new(0, 0, 90), LocalScale = new(2) };
        var second = new Node("second", Root) { LocalPosition = new(0, 5, 1), LocalEuler = new(20, 30, 0), LocalScale = new(0.5f) };
        var child = new Node("child", first) { LocalPosition = new(1, 2, 3), LocalEuler = new(0, 0, 15) };
        // Scaled by 2, (1, 2, 3) becomes (2, 4, 6); the turn by 90° makes it (-4, 2, 6), and
        // adding (10, 0, 0) gives (6, 2, 6).
        AssertNear(new(6, 2, 6), child.Position);

        child.SetParent(second, keepWorld);

        if (!keepWorld)
        {
            AssertNear(new(1, 2, 3), child.LocalPosition);
            return;
        }

        AssertNear(new(6, 2, 6), child.Position);
        // The turns about Z add up to 90 + 15 = 105 degrees, whatever the tilt of the new parent.
        AssertNear(Vector3.Transform(Vector3.UnitX, Quaternion.CreateFromAxisAngle(Vector3.UnitZ, 105 * MathF.PI / 180)), Vector3.Transform(Vector3.UnitX, child.Rotation));
        // The world scale of 2 under a parent of 0.5 needs a local scale of 4.
        AssertNear(new(4), child.LocalScale);
    }

    [Fact]
    public void AnglesTurnAboutZFirstThenXThenYAndSurviveTheWayThroughARotation()
    {
        var node = new Node("node", Root) { LocalEuler = new(25, 0, 0) };
        // A positive turn about X tips the forward direction, which is +Z, downwards.
        AssertNear(new(0, -MathF.Sin(25 * MathF.PI / 180), MathF.Cos(25 * MathF.PI / 180)), node.Forward);

        var other = new Node("other", Root) { LocalEuler = new(20, -70, 130) };
        node.LocalRotation = other.LocalRotation;
        // Here the angles are worked out from a rotation, so they match only if both directions
        // use the same order of turns.
        AssertNear(new(20, -70, 130), node.LocalEuler, 0.01f);

        node.LocalEuler = new(0, 0, 720);
        // Angles that were set are given back as they are; worked out from the rotation, 720 would
        // come back as 0.
        Assert.Equal(720, node.LocalEuler.Z);
    }
}
