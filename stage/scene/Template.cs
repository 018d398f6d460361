namespace Quillmarsh.Stage;

/// <summary>
/// Builds a finished tree first and hangs it in afterwards: OnCreated sees all fields and components.
/// A configured view is never copied: create it anew and configure it.
/// </summary>
public sealed class Template<T>(string name, Func<Node, T> build, bool ui = true)
    where T : Component
{
    public string Name => name;

    /// <summary>Active; its local place is as built.</summary>
    public T Create(Node parent)
    {
        var root = ui ? Node.Ui(name) : new Node(name);
        var view = build(root);
        root.SetParent(parent, keepWorld: false);
        return view;
    }
}
