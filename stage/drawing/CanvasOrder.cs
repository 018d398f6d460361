namespace Quillmarsh.Stage;

/// <summary>
/// All live canvases that are drawn on their own (screen canvases and those that override the order), the lowest first.
/// Drawing walks the list forwards, hit tests walk the same list backwards.
/// </summary>
internal sealed class CanvasOrder
{
    private static readonly Comparison<Entry> ByOrder = static (a, b) =>
        a.Layer != b.Layer ? ((int)a.Layer).CompareTo((int)b.Layer) : a.Order != b.Order ? a.Order.CompareTo(b.Order) : a.Found.CompareTo(b.Found);

    private readonly List<Entry> _entries = [];

    public IReadOnlyList<Entry> Entries => _entries;

    /// <summary>Alpha is what the groups above give it; Found is its place in the tree.</summary>
    public readonly record struct Entry(Node Node, Canvas Canvas, float Alpha, int Found, Layer Layer, int Order);

    public void Clear() => _entries.Clear();

    /// <summary>Adds the canvases of a root node and below it.</summary>
    public void Collect(Node root)
    {
        if (root.IsActiveInScene && root.Rect != null)
            Collect(root, 1);
    }

    public void Sort() => _entries.Sort(ByOrder);

    private void Collect(Node node, float alpha)
    {
        if (!node.IsActiveInScene)
            return;

        if (node.Get<Canvas>() is { IsLive: true } canvas && (canvas.OverridesOrder || node.Parent == null))
            _entries.Add(new(node, canvas, alpha, _entries.Count, canvas.Layer, canvas.Order));

        if (node.Get<CanvasGroup>() is { IsLive: true } group)
            alpha *= group.Alpha;

        var children = node.Children;

        for (int i = 0; i < children.Count; i++)
            Collect(children[i], alpha);
    }
}
