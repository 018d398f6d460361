namespace Quillmarsh.Stage;

/// <summary>
/// Arranges all groups of a tree: first widths from the inside out and from the outside in, then heights, which may follow from them, then places.
/// </summary>
internal sealed class LayoutPass
{
    /// <summary>In tree order: parents before children.</summary>
    private readonly List<LayoutGroup> _groups = [];

    public void Run(List<Node> roots)
    {
        _groups.Clear();

        foreach (var root in roots)
            Collect(root);

        Arrange();
    }

    public void Run(Node root)
    {
        _groups.Clear();
        Collect(root);
        Arrange();
    }

    private void Collect(Node node)
    {
        if (!node.IsActiveInScene)
            return;

        foreach (var component in node.ComponentList)
        {
            if (component is not LayoutGroup { IsLive: true } group || node.Rect == null)
                continue;

            group.Gather();
            _groups.Add(group);
        }

        foreach (var child in node.ChildList)
            Collect(child);
    }

    private void Arrange()
    {
        if (_groups.Count == 0)
            return;

        for (int axis = 0; axis < 2; axis++)
        {
            for (int i = _groups.Count - 1; i >= 0; i--)
                _groups[i].Fit(axis);

            for (int i = 0; i < _groups.Count; i++)
                _groups[i].Share(axis);
        }

        for (int i = 0; i < _groups.Count; i++)
            _groups[i].Place();
    }
}
