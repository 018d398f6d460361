using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Something that one screen leaves for another. There is one of each kind at most.</summary>
/// <typeparam name="T">The class itself.</typeparam>
public abstract class DataContainer<T> : Component
    where T : DataContainer<T>, new()
{
#pragma warning disable CA1000 // Each kind has its own instance, and is asked for by its own name.
    public static T? Instance { get; private set; }

    /// <summary>In place of the one there is.</summary>
    /// <param name="dontDestroy">Whether it outlives the present scene.</param>
    public static T CreateInstance(bool dontDestroy)
    {
        DestroyInstance();
        var node = dontDestroy || Scenes.Active == null ? new(typeof(T).Name) : Scenes.Active.Add(typeof(T).Name);
        Instance = node.Add<T>();

        if (node.Scene == null)
            Scenes.Keep(node);

        return Instance;
    }

    /// <summary>Nothing finds it any more from now on, though nodes go only at the end of the frame.</summary>
    public static void DestroyInstance()
    {
        Instance?.Node.Destroy();
        Instance = null;
    }
#pragma warning restore CA1000

    protected override void OnDestroyed()
    {
        if (Instance == this)
            Instance = null;
    }
}
