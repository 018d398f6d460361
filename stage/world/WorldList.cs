namespace Quillmarsh.Stage;

/// <summary>Everything visible below some nodes of the world, in drawing order.</summary>
internal sealed class WorldList
{
    private static readonly Comparison<Entry> ByOrder = static (a, b) => a.Order != b.Order ? a.Order.CompareTo(b.Order) : a.Found.CompareTo(b.Found);

    private readonly List<Entry> _entries = [];

    /// <summary>Either a mesh or a sprite.</summary>
    public readonly record struct Entry(MeshRenderer? Mesh, SpriteRenderer? Sprite, int Order, int Found);

    public List<Entry> Find(Node root)
    {
        _entries.Clear();
        Collect(root);
        _entries.Sort(ByOrder);
        return _entries;
    }

    public List<Entry> Find(List<Node> roots)
    {
        _entries.Clear();

        foreach (var root in roots)
            Collect(root);

        _entries.Sort(ByOrder);
        return _entries;
    }

    private void Collect(Node node)
    {
        // Below a rectangle begins the interface. Only own flags count: photographs are taken of trees that no scene shows, too.
        if (!node.IsActive || node.Rect != null)
            return;

        foreach (var component in node.ComponentList)
        {
            if (component is MeshRenderer { Enabled: true, Mesh: not null } mesh)
                _entries.Add(new(mesh, null, mesh.Order, _entries.Count));
            else if (component is SpriteRenderer { Enabled: true, Sprite: not null } sprite)
                _entries.Add(new(null, sprite, sprite.Order, _entries.Count));
        }

        foreach (var child in node.ChildList)
            Collect(child);
    }
}
