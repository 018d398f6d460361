namespace Quillmarsh.Stage;

/// <summary>Hanging nodes in and out, showing, hiding and destroying them.</summary>
public sealed partial class Node
{
    /// <summary>Enable and disable steps run at once, and the pointer forgets what is hidden.</summary>
    public void SetActive(bool active)
    {
        if (IsActive == active)
            return;

        // Asked before and after: a hidden node has no part in the picture.
        MarkChanged();
        IsActive = active;
        RefreshActive();
        MarkChanged();
    }

    /// <summary>
    /// Appended as last child. With 'keepWorld' it stays where it is seen, otherwise it keeps its place relative to the parent.
    /// Without a parent it becomes a root of the scene in which it was.
    /// </summary>
    public void SetParent(Node? parent, bool keepWorld = true)
    {
        if (parent == Parent || _isDestroyed)
            return;

        ThrowIfBelow(parent);

        // A rectangle that hangs nowhere yet has no place to keep.
        bool keepsPlace = keepWorld && (Parent != null || Rect == null);
        var seen = keepsPlace ? new SeenPlace(this) : default;
        var scene = Scene;
        var stage = parent == null ? Stage : parent.Stage;
        Leave();
        Parent = parent;

        if (parent != null)
            parent._children.Add(this);
        else if (scene != null)
            JoinRoots(scene);
        else
            stage?.Kept.Add(this);

        MarkMoved();

        if (keepsPlace)
            seen.Restore(this);

        Enter(stage);
    }

    /// <summary>Leaves its parent at once; OnDestroyed follows at the end of the frame.</summary>
    public void Destroy()
    {
        if (_isDestroyed)
            return;

        var stage = Stage;
        Leave();
        _isDestroyed = true;
        RefreshActive();
        stage?.Doomed.Add(this);
    }

    internal void BecomeRoot(Scene scene)
    {
        JoinRoots(scene);

        if (scene.IsLoaded)
            Enter(scene.Stage);
    }

    /// <summary>From now on the root belongs to no scene and survives loading.</summary>
    internal void BecomeKept(Stage stage)
    {
        Leave();
        stage.Kept.Add(this);
        Enter(stage);
    }

    /// <summary>
    /// Puts the tree on the stage, or takes it off. Flags first, then OnCreated for all, then OnEnabled for all:
    /// each of them finds the whole tree ready.
    /// </summary>
    internal void Enter(Stage? stage)
    {
        bool isNew = Stage == null && stage != null;
        AdoptStage(stage);

        if (isNew)
            AdoptActive();
        else
            RefreshActive();

        // A view may move its parts before it was their turn. Whoever is at work on the tree looks at everything once more.
        if (!isNew && FindEntering() is { } busy)
            busy._hasLatecomers = true;
        else if (Stage != null)
            Begin();

        MarkChanged();
    }

    /// <summary>OnDestroyed, for everything below, too. After it nothing here is ever called again.</summary>
    internal void Bury()
    {
        _isDestroyed = true;
        EachComponent(static component => component.End());
        EachChild(static child => child.Bury());
        Stage = null;
    }

    /// <summary>For those that have begun already it has no effect.</summary>
    private void Begin()
    {
        _isEntering = true;

        try
        {
            do
            {
                _hasLatecomers = false;
                CreateAll();
                SyncAll();
            }
            while (_hasLatecomers);
        }
        finally
        {
            _isEntering = false;
        }
    }

    private Node? FindEntering()
    {
        var node = this;

        while (node is { _isEntering: false })
            node = node.Parent;

        return node;
    }

    private void Leave()
    {
        MarkChanged();

        if (Parent != null)
            Parent._children.Remove(this);
        else if (_scene != null)
            _scene.RootList.Remove(this);
        else
            Stage?.Kept.Remove(this);

        Parent = null;
        _scene = null;
    }

    private void JoinRoots(Scene scene)
    {
        _scene = scene;
        scene.RootList.Add(this);
        scene.Stage.FitToScreen(this);
    }

    private void ThrowIfBelow(Node? parent)
    {
        for (var node = parent; node != null; node = node.Parent)
            if (node == this)
                throw new ArgumentException($"{Name} can't hang below itself.");
    }

    private void AdoptStage(Stage? stage)
    {
        if (Stage == stage)
            return;

        // The old stage is still needed to tell its components that they are off.
        if (stage == null)
        {
            RefreshActive(false);

            // One of them has brought the node back, or the parent.
            if (Parent is not { Stage: null })
                return;
        }

        Stage = stage;

        foreach (var child in _children)
            child.AdoptStage(stage);
    }

    private void AdoptActive()
    {
        IsActiveInScene = ShouldBeActive;

        foreach (var child in _children)
            child.AdoptActive();
    }

    private void CreateAll()
    {
        EachComponent(static component => component.Create());
        EachChild(static child => child.CreateAll());
    }

    private void SyncAll()
    {
        EachComponent(static component => component.Sync());
        EachChild(static child => child.SyncAll());
    }

    private bool ShouldBeActive => IsActive && !_isDestroyed && Stage != null && (Parent == null || Parent.IsActiveInScene);

    private void RefreshActive() => RefreshActive(ShouldBeActive);

    private void RefreshActive(bool active)
    {
        if (active == IsActiveInScene)
            return;

        if (!active)
            Stage!.Pointer.Forget(this);

        IsActiveInScene = active;
        EachComponent(static component => component.Sync());

        if (!IsActiveInScene)
            EachComponent(static component => component.StopRoutines());

        EachChild(static child => child.RefreshActive());
    }

    /// <summary>Callbacks may add, move and remove children. Then all are looked at again: for those that are ready it has no effect.</summary>
    private void EachChild(Action<Node> visit)
    {
        for (int i = 0; i < _children.Count; i++)
        {
            var child = _children[i];
            visit(child);

            if (i >= _children.Count || _children[i] != child)
                i = -1;
        }
    }

    private void EachComponent(Action<Component> visit)
    {
        for (int i = 0; i < _components.Count; i++)
        {
            var component = _components[i];
            visit(component);

            if (i >= _components.Count || _components[i] != component)
                i = -1;
        }
    }
}
