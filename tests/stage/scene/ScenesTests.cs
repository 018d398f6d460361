/*
 * Checks that scenes are built by registered functions and that loading and unloading take effect
 * in the next Frame, not within the call. Each test registers its builders, asks for a scene, runs
 * a Frame and then looks at the active scene, the handle or the nodes.
 */
namespace Quillmarsh.Stage.Tests;

/// <summary>Scenes are built, replaced and kept.</summary>
public sealed class ScenesTests : StageTest
{
    private sealed class Greeter : Component
    {
        public Greeter? Partner;
        public bool FoundPartner;

        /// <summary>
        /// Remembers whether the partner was known at creation, because looking later would not
        /// show the order.
        /// </summary>
        protected override void OnCreated() => FoundPartner = Partner != null;
    }

    [Fact]
    public void LoadingReplacesAllScenesAtTheEndOfTheFrameButNotWhatIsKept()
    {
        var events = new List<string>();
        Scenes.Unloaded += scene => events.Add(scene.Name);
        Scenes.Register("Menu", scene => scene.Add("Menu"));
        Scenes.Register("Options", scene => scene.Add("Options"));
        var kept = Scene.Add("Music");
        Scenes.Keep(kept);
        // A kept node belongs to no scene, so it stays alive when its former scene is unloaded.
        Assert.Null(kept.Scene);

        var loading = Scenes.Load("Menu");
        Assert.False(loading.IsDone);
        // The old scene stays active until the frame, so code that runs after Load still finds its
        // nodes.
        Assert.Equal("Test", Scenes.Active!.Name);
        Frame();

        Assert.True(loading.IsDone);
        Assert.Equal("Menu", Scenes.Active!.Name);
        Assert.Equal(["Test"], events);
        Assert.True(Root.IsDestroyed);
        Assert.True(kept.IsActiveInScene);

        Scenes.LoadBeside("Options");
        Frame();
        // A scene loaded beside another one adds to the count but doesn't become the active one.
        Assert.Equal(("Menu", 2), (Scenes.Active.Name, Scenes.Count));
        Scenes.Unload("Options");
        Frame();
        Assert.Equal(1, Scenes.Count);
        Assert.Null(Scenes.Find("Options"));
    }

    [Fact]
    public void ComponentsOfASceneFindFieldsThatWereSetAfterTheyWereAdded()
    {
        Greeter first = null!;
        Scenes.Register("Pair", scene =>
        {
            first = scene.Add("first").Add<Greeter>();
            // The partner is set after the first Greeter was added, so creation has to wait until
            // the builder has returned.
            first.Partner = scene.Add("second").Add<Greeter>();
        });
        Scenes.Load("Pair");
        Frame();
        Assert.True(first.FoundPartner);
    }

    [Fact]
    public void ASceneThatCannotBeBuiltLeavesTheOldOneInPlace()
    {
        var errors = new List<string>();
        Stage.Failed += error => errors.Add(error.Message);
        Scenes.Register("Broken", _ => throw new InvalidOperationException("no pictures"));
        var loading = Scenes.Load("Broken");
        Frame();
        Assert.Equal(["no pictures"], errors);
        // The handle ends as stopped, so waiting code can go on, and the old scene is given up
        // only when the new one could be built.
        Assert.True(loading.WasStopped);
        Assert.True(Root.IsActiveInScene);
    }

    [Fact]
    public void AskingForAnUnknownSceneNamesTheKnownOnes()
    {
        var error = Assert.Throws<ArgumentException>(() => Scenes.Load("Tset"));
        // The misspelt name doesn't contain "Test", so repeating it in the message would not be
        // enough; the known name has to be listed.
        Assert.Contains("Test", error.Message);
    }
}
