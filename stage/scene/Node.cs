using System.Numerics;

namespace Quillmarsh.Stage;

/// <summary>One object of a scene: a place in the tree, a place in space, and the components that give it abilities.</summary>
public sealed partial class Node
{
    private readonly List<Node> _children = [];
    private readonly List<Component> _components = [];
    private Scene? _scene;
    private bool _isDestroyed;

    /// <summary>While its tree begins to live on the stage; and whether something in it has been moved meanwhile.</summary>
    private bool _isEntering, _hasLatecomers;

    /// <summary>In the world; appended as last child. Without a parent it belongs to no scene until it gets one.</summary>
    public Node(string name, Node? parent = null)
    {
        Name = name;

        if (parent != null)
            SetParent(parent, keepWorld: false);
    }

    /// <summary>With a rectangle: 100 × 100, anchored in the middle.</summary>
    public static Node Ui(string name, Node? parent = null)
    {
        var node = new Node(name);
        node.Rect = new(node);

        if (parent != null)
            node.SetParent(parent, keepWorld: false);

        return node;
    }

    public string Name { get; set; }
    public Node? Parent { get; private set; }

    /// <summary>Drawn in this order, later = above.</summary>
    public IReadOnlyList<Node> Children => _children;

    /// <summary>None for world nodes.</summary>
    public Rect? Rect { get; private set; }

    /// <summary>None for kept nodes and for trees that are not hung in yet.</summary>
    public Scene? Scene => Root._scene;

    /// <summary>The node's own flag.</summary>
    public bool IsActive { get; private set; } = true;

    /// <summary>Own flag and those of all ancestors, in a tree that is on the stage.</summary>
    public bool IsActiveInScene { get; private set; }

    /// <summary>True from the call of <see cref="Destroy"/> on, for everything below, too.</summary>
    public bool IsDestroyed => _isDestroyed || Parent is { IsDestroyed: true };

    /// <summary>Set while the tree is on the stage; nodes under construction have none.</summary>
    internal Stage? Stage { get; private set; }

    internal List<Node> ChildList => _children;
    internal List<Component> ComponentList => _components;

    internal Node Root
    {
        get
        {
            var node = this;

            while (node.Parent != null)
                node = node.Parent;

            return node;
        }
    }

    public int SiblingIndex
    {
        get => Siblings?.IndexOf(this) ?? 0;
        set
        {
            if (Siblings is not { } siblings)
                return;

            int index = Math.Clamp(value, 0, siblings.Count - 1);

            if (siblings[index] == this)
                return;

            siblings.Remove(this);
            siblings.Insert(index, this);
            MarkChanged();
        }
    }

    private List<Node>? Siblings => Parent?._children ?? _scene?.RootList;

    public void ToFirst() => SiblingIndex = 0;
    public void ToLast() => SiblingIndex = int.MaxValue;

    public override string ToString() => Parent == null ? Name : Parent + "/" + Name;

    /// <summary>Tells the stage that the picture is out of date.</summary>
    internal void MarkChanged()
    {
        if (IsActiveInScene)
            Stage!.MarkChanged(Rect == null);
    }

    /// <summary>A root that carries a canvas needs a rectangle.</summary>
    internal void BecomeInterface()
    {
        if (Rect != null)
            return;

        Rect = new(this);
        MarkMoved();
    }
}
