namespace Quillmarsh.Stage;

/// <summary>The scenes of the running stage.</summary>
public static class Scenes
{
    private static SceneList List => Stage.Current.SceneList;

    /// <summary>'build' makes the whole tree first; its components are created when it has returned.</summary>
    public static void Register(string name, Action<Scene> build) => List.Register(name, build);

    /// <summary>Whether there is such a scene to load.</summary>
    public static bool IsRegistered(string name) => List.IsRegistered(name);

    /// <summary>In place of all others; takes effect at the frame's end.</summary>
    public static Handle Load(string name) => List.Load(name, beside: false);

    public static Handle LoadBeside(string name) => List.Load(name, beside: true);

    public static Handle Unload(string name) => List.Unload(name);

    /// <summary>The one that was loaded last in place of others, unless it is set.</summary>
    public static Scene? Active { get => List.Active; set => List.Active = value; }

    /// <summary>Kept objects do not count.</summary>
    public static int Count => List.Loaded.Count;

    public static Scene? Find(string name) => List.Find(name);

    public static event Action<Scene>? Unloaded
    {
        add => List.Unloaded += value;
        remove => List.Unloaded -= value;
    }

    /// <summary>The root survives loading and belongs to no scene.</summary>
    public static void Keep(Node root) => List.Keep(root);
}
