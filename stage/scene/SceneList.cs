namespace Quillmarsh.Stage;

/// <summary>Loads and unloads the scenes of one stage.</summary>
internal sealed class SceneList(Stage stage)
{
    private readonly Dictionary<string, Action<Scene>> _builders = [];
    private readonly List<SceneChange> _changes = [];

    public event Action<Scene>? Unloaded;

    public List<Scene> Loaded { get; } = [];
    public Scene? Active { get; set; }

    /// <summary>A scene came at the end of this frame. Its components start with the next one: until then it isn't fit to be seen.</summary>
    public bool HasUnstartedScene { get; private set; }

    public void Register(string name, Action<Scene> build) => _builders[name] = build;

    public bool IsRegistered(string name) => _builders.ContainsKey(name);

    public Scene? Find(string name) => Loaded.Find(scene => scene.Name == name);

    public Handle Load(string name, bool beside)
    {
        if (!_builders.ContainsKey(name))
            throw new ArgumentException($"There is no scene \"{name}\". Known scenes: {string.Join(", ", _builders.Keys)}.");

        return Ask(new(name, loads: true, beside));
    }

    public Handle Unload(string name) => Ask(new(name, loads: false, beside: false));

    public void Keep(Node root)
    {
        if (root.Parent != null)
            throw new ArgumentException($"{root} is no root node, so it can't be kept.");

        if (!stage.Kept.Contains(root))
            root.BecomeKept(stage);
    }

    /// <summary>What is asked for in here, by the new scene for example, waits for the next frame.</summary>
    public void Change()
    {
        HasUnstartedScene = false;

        for (int left = _changes.Count; left > 0; left--)
        {
            var change = _changes[0];
            _changes.RemoveAt(0);

            if (!change.IsDone && !stage.Try(change, Apply))
                change.Stop();
        }
    }

    public void UnloadAll()
    {
        while (Loaded.Count > 0)
            Unload(Loaded[^1]);
    }

    private SceneChange Ask(SceneChange change)
    {
        _changes.Add(change);
        return change;
    }

    private void Apply(SceneChange change)
    {
        if (change.Loads)
            Load(change);
        else
            Unload(Find(change.Name));

        change.Complete();
    }

    private void Load(SceneChange change)
    {
        // Built before anything goes: if that fails, the player still has the old scene.
        var scene = new Scene(change.Name, stage);
        _builders[change.Name](scene);

        if (!change.IsBeside)
            UnloadAll();

        Loaded.Add(scene);
        scene.IsLoaded = HasUnstartedScene = true;

        if (!change.IsBeside || Active == null)
            Active = scene;

        // OnCreated may add and remove roots.
        foreach (var root in scene.RootList.ToArray())
            if (root.Scene == scene && root.Stage == null)
                root.Enter(stage);
    }

    private void Unload(Scene? scene)
    {
        if (scene == null || !Loaded.Remove(scene))
            return;

        scene.IsLoaded = false;

        if (Active == scene)
            Active = Loaded.Count > 0 ? Loaded[^1] : null;

        while (scene.RootList.Count > 0)
            scene.RootList[^1].Destroy();

        // The old scene has ended completely before the next one begins.
        stage.BuryDoomed();
        Unloaded?.Invoke(scene);
    }
}
