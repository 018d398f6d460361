namespace Quillmarsh.Stage;

/// <summary>The components of a node and the ways to find them.</summary>
public sealed partial class Node
{
    /// <summary>'set' runs before OnCreated, which runs at once if the node is on the stage.</summary>
    public T Add<T>(Action<T>? set = null)
        where T : Component, new()
    {
        var component = new T { Node = this };
        _components.Add(component);
        component.OnAttached();
        set?.Invoke(component);
        MarkChanged();

        if (Stage != null)
        {
            component.Create();
            component.Sync();
        }

        return component;
    }

    public void Remove(Component c)
    {
        if (!_components.Remove(c))
            return;

        MarkChanged();
        c.End();
    }

    /// <summary>On this node; also by interface.</summary>
    public T? Get<T>()
        where T : class
    {
        foreach (var component in _components)
            if (component is T found)
                return found;

        return null;
    }

    /// <summary>This node first, then the nearest ancestor.</summary>
    public T? GetInParents<T>()
        where T : class
    {
        for (var node = this; node != null; node = node.Parent)
            if (node.Get<T>() is { } found)
                return found;

        return null;
    }

    /// <summary>Adds to the list in tree order, this node included.</summary>
    public void GetInChildren<T>(List<T> into, bool inactive = false)
        where T : class
    {
        foreach (var component in _components)
            if (component is T found)
                into.Add(found);

        foreach (var child in _children)
            if (inactive || child.IsActive)
                child.GetInChildren(into, inactive);
    }

    /// <summary>"Child/Grandchild" or any descendant's name; hidden ones too.</summary>
    public Node? Find(string path) => Find(path.AsSpan());

    private Node? Find(ReadOnlySpan<char> path)
    {
        if (FindBelow(path) is { } direct)
            return direct;

        foreach (var child in _children)
            if (child.Find(path) is { } found)
                return found;

        return null;
    }

    private Node? FindBelow(ReadOnlySpan<char> path)
    {
        int slash = path.IndexOf('/');
        var name = slash < 0 ? path : path[..slash];

        foreach (var child in _children)
        {
            if (!name.SequenceEqual(child.Name))
                continue;

            if (slash < 0)
                return child;

            if (child.FindBelow(path[(slash + 1)..]) is { } found)
                return found;
        }

        return null;
    }
}
