using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh;

/// <summary>Leads from screen to screen and back. One navigator survives all scenes; a game that was started without the menus has none.</summary>
public sealed partial class MenuController : Component, ILateStep
{
    public static MenuController? Instance { get; private set; }

    /// <summary>The present full screen.</summary>
    public static string? TopViewController => Instance != null && Instance.PushedViewControllerStack.TryPeek(out string? top) ? top : null;

    /// <summary>While the active scene has this name, <see cref="SetRootViewController"/> changes nothing.</summary>
    public string? RootViewControllerName { get; set; }

    /// <summary>An error has ended the game, and the player doesn't know it yet.</summary>
    public bool HasGameFailed { get; set; }

    /// <summary>Full screens by the names of their scenes, the root at the bottom.</summary>
    public Stack<string> PushedViewControllerStack { get; } = [];

    /// <summary>Screens that are shown above the present one.</summary>
    public Stack<string> PresentedModalViewControllerStack { get; } = [];

    public static void PushViewController(string levelName)
    {
        CreateInstanceInEditorIfNecessary();

        if (Find(nameof(PushViewController)) is not { } menu)
            return;

        menu.Open(levelName);
        menu.PushedViewControllerStack.Push(levelName);
    }

    /// <summary>The other screens stay loaded.</summary>
    public static void PushViewControllerAdditive(string levelName)
    {
        CreateInstanceInEditorIfNecessary();

        if (Find(nameof(PushViewControllerAdditive)) is not { } menu)
            return;

        Scenes.LoadBeside(GetActualLevelName(levelName));
        AnalyticsHelper.LogScreenVisit(levelName);
        menu.PushedViewControllerStack.Push(levelName);
    }

    /// <summary>Closes what is shown above the screen, or else the screen.</summary>
    public static void GoBack()
    {
        if (Find(nameof(GoBack)) is not { } menu)
            return;

        if (menu.PresentedModalViewControllerStack.Count > 0)
            DismissModalViewController();
        else if (menu.PushedViewControllerStack.Count > 1)
            PopViewController();
        else
            Log.Warning("GoBack called with nothing to go back to!");
    }

    public static void PopViewController()
    {
        if (Find(nameof(PopViewController)) is { PushedViewControllerStack.Count: > 1 } menu)
            menu.PopTo(menu.PushedViewControllerStack.ElementAt(1), menu.PushedViewControllerStack.Count - 1);
    }

    /// <summary>A screen that is on top already is loaded anew.</summary>
    public static void PopToViewController(string levelName)
    {
        if (Find(nameof(PopToViewController)) is not { } menu)
            return;

        int above = menu.PushedViewControllerStack.TakeWhile(name => name != levelName).Count();

        if (above == menu.PushedViewControllerStack.Count)
            Log.Warning($"Cannot pop to view controller {levelName} because it is not in the stack.");
        else
            menu.PopTo(levelName, menu.PushedViewControllerStack.Count - above);
    }

    public static void PopToRootViewController()
    {
        if (Find(nameof(PopToRootViewController)) is { PushedViewControllerStack.Count: > 0 } menu)
            menu.PopTo(menu.PushedViewControllerStack.Last(), 1);
    }

    /// <summary>Shows a screen above the present one, which stays as it is.</summary>
    /// <param name="sceneName">The scene of the screen.</param>
    /// <param name="vcName">Its root object; without a name the one that is called like the scene.</param>
    /// <param name="args">For <see cref="ViewController.ConfigureWithParameters"/>.</param>
    public static void PresentModalViewController(string sceneName, string? vcName = null, params object[] args)
    {
        CreateInstanceInEditorIfNecessary();

        if (Find(nameof(PresentModalViewController)) is { } menu)
            menu.Start(menu.Present(sceneName, string.IsNullOrEmpty(vcName) ? sceneName + "ViewController" : vcName, args));
    }

    public static void DismissModalViewController()
    {
        if (Find(nameof(DismissModalViewController)) is { } menu && menu.PresentedModalViewControllerStack.TryPop(out string? scene))
        {
            SoftSwitch.Dissolve();
            Scenes.Unload(scene);
        }
    }

    /// <summary>From here on there is no way back.</summary>
    public static void SetRootViewController()
    {
        if (Find(nameof(SetRootViewController)) is not { } menu || Scenes.Active is not { } scene || scene.Name == menu.RootViewControllerName)
            return;

        menu.PushedViewControllerStack.Clear();
        menu.PushedViewControllerStack.Push(scene.Name);
        AnalyticsHelper.LogScreenVisit(scene.Name);
    }

    public static string GetActualLevelName(string levelName) => levelName;

    /// <summary>Developers may start any screen by itself.</summary>
    public static void CreateInstanceInEditorIfNecessary()
    {
        if (!TypedPreferences.IsEditor || Instance != null)
            return;

        var node = new Node(nameof(MenuController));
        node.Add<MenuController>();
        Scenes.Keep(node);
    }

    void ILateStep.LateStep() => _allowBackButton = true;

    protected override void OnCreated()
    {
        if (Instance != null && Instance != this)
        {
            Node.Destroy();
            return;
        }

        Instance = this;
        Scenes.Keep(Node);
    }

    protected override void OnEnabled()
    {
        Instance ??= this;
        SetRootViewController();
    }

    protected override void OnDestroyed()
    {
        if (Instance == this)
            Instance = null;
    }

    private static MenuController? Find(string caller)
    {
        if (Instance == null)
            Log.Warning($"{caller} called with no MenuController.Instance");

        return Instance;
    }

    /// <summary>In place of all loaded scenes, so whatever was shown above them is gone, too.</summary>
    private void Open(string levelName)
    {
        SoftSwitch.Dissolve();
        Scenes.Load(GetActualLevelName(levelName));
        PresentedModalViewControllerStack.Clear();
        AnalyticsHelper.LogScreenVisit(levelName);
    }

    private void PopTo(string levelName, int remaining)
    {
        Open(levelName);

        while (PushedViewControllerStack.Count > remaining)
            PushedViewControllerStack.Pop();
    }

    private Routine Present(string sceneName, string vcName, object[] args)
    {
        SoftSwitch.Dissolve();
        yield return TryLoadBeside(sceneName);

        if (Scenes.Find(sceneName) is not { } scene)
        {
            Log.Error("Could not load scene: " + sceneName);
            yield break;
        }

        var root = scene.Roots.FirstOrDefault(node => node.Name == vcName);

        if (root?.Get<ViewController>() is not { } screen)
        {
            Log.Error(root == null
                ? "Could not find ViewController in scene root game objects: " + sceneName
                : "ViewController game object does not have a ViewController component: " + sceneName);

            // Left behind, it would hold back the game below it.
            Scenes.Unload(sceneName);
            yield break;
        }

        screen.ConfigureAsModal();
        screen.ConfigureWithParameters(args);
        PresentedModalViewControllerStack.Push(sceneName);
    }

    private static Handle? TryLoadBeside(string sceneName)
    {
        try
        {
            return Scenes.LoadBeside(sceneName);
        }
        catch (ArgumentException error)
        {
            Log.Error(error.Message);
            return null;
        }
    }
}
