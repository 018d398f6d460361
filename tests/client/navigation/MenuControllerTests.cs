/*
 * Sends MenuController through pushes, pops, modal screens and the back key, using four small
 * scenes. The constructor starts the stage, registers the scenes and loads MainMenu, whose scene
 * adds the controller. After a step the tests call Advance to let frames pass, and then compare
 * Path, the stack from the root to the top, with Loaded, the scenes that exist. Dispose resets the
 * static stage for the next test.
 */
using Quillmarsh.Emberveil.Tests.Client.Services;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Tests.Client.Navigation;

/// <summary>The way through the screens and back.</summary>
[Collection("Stage")]
public sealed class MenuControllerTests : IDisposable
{
    private readonly Stage.Stage _stage = Stage.Stage.Start(1920, 1080);
    private readonly TestPlayer _player;
    private readonly LogLines _log = new();
    private Node _popup = null!;
    /// <summary>
    /// Counts how often MainMenu was built, which shows whether a return loaded the scene anew.
    /// </summary>
    private int _timesBuilt;

    public MenuControllerTests()
    {
        _player = new(_stage);
        // The controller outlives this scene: Path still reads its Instance when NewGame alone is
        // loaded.
        Scenes.Register("MainMenu", scene =>
        {
            _timesBuilt++;
            scene.Add("Menu").Add<MenuController>();
        });
        Scenes.Register("NewGame", scene => scene.Add("Back").Add<BackButton>());
        Scenes.Register("Help", _ => { });
        Scenes.Register("Options", scene =>
        {
            // Comes first among the roots, so a modal screen cannot be found by merely taking root
            // 0. It has no view controller and so also serves as a wrong root.
            scene.Add("Decoration");
            scene.Add("OptionsViewController").Add<TestScreen>();
        });
        Scenes.Load("MainMenu");
        Advance();
    }

    /// <summary>
    /// The stack lists its top first, so it is reversed to read from the root onwards.
    /// </summary>
    private static string Path => string.Join(" ", MenuController.Instance!.PushedViewControllerStack.Reverse());

    /// <summary>
    /// The names follow the order of this list and not the order of loading.
    /// </summary>
    private static string Loaded => string.Join(" ", new[] { "MainMenu", "NewGame", "Help", "Options" }.Where(name => Scenes.Find(name) != null));

    public void Dispose()
    {
        _log.Dispose();
        Stage.Stage.Reset();
    }

    [Fact]
    public void EachWayLeadsWhereItShould()
    {
        (Action Step, string Path, string Loaded)[] steps =
        [
            (() => { }, "MainMenu", "MainMenu"),
            (() => MenuController.PushViewController("NewGame"), "MainMenu NewGame", "NewGame"),
            (() => MenuController.PushViewController("Help"), "MainMenu NewGame Help", "Help"),
            (MenuController.GoBack, "MainMenu NewGame", "NewGame"),
            (() => MenuController.PopToViewController("Help"), "MainMenu NewGame", "NewGame"),
            (() => MenuController.PushViewControllerAdditive("Help"), "MainMenu NewGame Help", "NewGame Help"),
            (() => MenuController.PushViewController("NewGame"), "MainMenu NewGame Help NewGame", "NewGame"),
            (() => MenuController.PopToViewController("Help"), "MainMenu NewGame Help", "Help"),
            (MenuController.PopToRootViewController, "MainMenu", "MainMenu"),
            (MenuController.GoBack, "MainMenu", "MainMenu"),
            (MenuController.PopViewController, "MainMenu", "MainMenu"),
        ];

        // The steps build on each other, each starting where the last one ended. An additive push
        // keeps NewGame beside Help, and the plain push after it unloads both, so that NewGame
        // stands in the path twice but is loaded once. Assert.All goes on after a failed step, so
        // later failures may only be its consequences.
        Assert.All(steps, step =>
        {
            step.Step();
            Advance();
            Assert.Equal((step.Path, step.Loaded), (Path, Loaded));
        });
        // PopToViewController with an unknown name and GoBack at the root warn. PopViewController
        // at the root does nothing and stays silent.
        Assert.Equal(["Cannot pop to view controller Help because it is not in the stack.", "GoBack called with nothing to go back to!"], _log.Warnings);
    }

    [Fact]
    public void AModalScreenIsClosedFirst()
    {
        MenuController.PushViewController("NewGame");
        Advance();
        // With an empty root name the screen is still found, here at root 1. The remaining
        // arguments go to ConfigureWithParameters, which must run after ConfigureAsModal.
        MenuController.PresentModalViewController("Options", "", "volume");
        Advance();
        var screen = Scenes.Find("Options")!.Roots[1].Get<TestScreen>()!;
        Assert.Equal(["modal", "volume"], screen.Calls);
        Assert.Equal("NewGame Options", Loaded);

        // The modal screen is not part of Path, so this step closes Options and leaves NewGame on
        // the stack.
        MenuController.GoBack();
        Advance();
        Assert.Equal(("MainMenu NewGame", "NewGame"), (Path, Loaded));
    }

    /// <summary>Otherwise the first step back would do nothing.</summary>
    [Fact]
    public void AModalScreenIsForgottenWhenTheNextOneTakesItsPlace()
    {
        MenuController.PresentModalViewController("Options");
        Advance();
        MenuController.PushViewController("Help");
        Advance();
        MenuController.GoBack();
        Advance();
        Assert.Equal("MainMenu", Loaded);
    }

    /// <summary>A game waits as long as a second scene is loaded.</summary>
    [Theory]
    [InlineData("Help", null)]
    [InlineData("Options", "Decoration")]
    [InlineData("Nowhere", null)]
    public void AModalScreenThatFailsLeavesNothingBehind(string scene, string? root)
    {
        // Help has no roots, Decoration has no view controller, and Nowhere was never registered.
        // In each case an error is logged, the scene is gone again and the modal stack is empty.
        MenuController.PresentModalViewController(scene, root);
        Advance();
        Assert.NotEmpty(_log.Errors);
        Assert.Equal("MainMenu", Loaded);
        Assert.Empty(MenuController.Instance!.PresentedModalViewControllerStack);
    }

    [Fact]
    public void TheBackKeyClosesThePopupThenTheScreen()
    {
        MenuController.PushViewController("NewGame");
        Advance();
        _popup = Scenes.Active!.Add("Popup");
        _popup.Add<HideOnClick>(hide => (hide.objectToHide, hide.SupportBackButton) = (_popup, true));
        Advance();

        // The popup was added after the BackButton of NewGame and gets the key first. Once it is
        // hidden, the second press reaches the BackButton.
        _player.Press(Key.Escape);
        Assert.Equal((false, "NewGame"), (_popup.IsActive, Loaded));
        _player.Press(Key.Escape);
        Advance();
        Assert.Equal("MainMenu", Loaded);
        // Once in the constructor and once on the way back.
        Assert.Equal(2, _timesBuilt);
    }

    /// <summary>Whoever went in the wrong order must not swallow the key for ever.</summary>
    [Fact]
    public void TheBackKeySkipsWhoIsGone()
    {
        MenuController.PushViewController("NewGame");
        Advance();
        var lower = AddListener("Lower");
        var upper = AddListener("Upper");
        // Lower goes while Upper still lies above it, against the order of a stack. Upper then
        // goes without a frame before the key, so the press must pass over both and reach the
        // BackButton.
        lower.Destroy();
        Advance();
        upper.Destroy();
        _player.Press(Key.Escape);
        Advance();
        Assert.Equal("MainMenu", Loaded);
    }

    [Fact]
    public void WithoutANavigatorNothingHappens()
    {
        // Without an Instance the static calls must warn and return, leaving the loaded scene as
        // it is.
        MenuController.Instance!.Node.Destroy();
        Advance();
        MenuController.PushViewController("Help");
        MenuController.GoBack();
        Advance();
        Assert.Equal("MainMenu", Loaded);
        Assert.Equal(["PushViewController called with no MenuController.Instance", "GoBack called with no MenuController.Instance"], _log.Warnings);
    }

    private Node AddListener(string name)
    {
        var node = Scenes.Active!.Add(name);
        node.Add<HideOnClick>(hide => (hide.objectToHide, hide.SupportBackButton) = (node, true));
        // Frames pass here so that Lower is in place before Upper is added.
        Advance();
        return node;
    }

    private void Advance() => _player.Wait(0.1f);

    private sealed class TestScreen : ViewController
    {
        /// <summary>
        /// Both hooks write to one list, which makes their order visible along with the arguments.
        /// </summary>
        public List<object> Calls { get; } = [];

        public override void ConfigureAsModal() => Calls.Add("modal");
        public override void ConfigureWithParameters(object[] args) => Calls.AddRange(args);
    }
}
