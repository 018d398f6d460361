namespace Quillmarsh.Stage;

/// <summary>A set of root nodes that is loaded and unloaded together.</summary>
public sealed class Scene
{
    internal Scene(string name, Stage stage)
    {
        Name = name;
        Stage = stage;
    }

    public string Name { get; }
    public IReadOnlyList<Node> Roots => RootList;

    /// <summary>False while it is being built and after it was unloaded.</summary>
    public bool IsLoaded { get; internal set; }

    internal Stage Stage { get; }
    internal List<Node> RootList { get; } = [];

    /// <summary>A root node. With a <see cref="Canvas"/> it becomes a part of the screen, otherwise it stands in the world.</summary>
    public Node Add(string name)
    {
        var node = new Node(name);
        node.BecomeRoot(this);
        return node;
    }
}
