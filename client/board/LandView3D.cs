using System.Numerics;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>A solid land of the island: its ground glows when it can be chosen, and pieces stand where there is room.</summary>
public partial class LandView3D : LandView
{
    private MeshRenderer? _meshRenderer;
    private Collider? _collider;
    private Mesh? _body;
    private bool _isBare = true;

    public override void Configure(
        LocationController location, Func<CardController, IReadOnlyList<CardController>>? contextCards = null, Func<CardController, bool>? cardFilter = null)
    {
        base.Configure(location, contextCards, cardFilter);

        foreach (var placement in PiecePlacements)
            SetUpright(placement.Node);

        // These two names are too long for their ocean.
        if (LandNumberLabel is { Text: "NorthEast" or "NorthWest" } label)
            label.Text = label.Text.Insert("North".Length, "\n");
    }

    public override Vector3 GetCenterLocalPosition() => _meshRenderer?.Mesh.Center ?? Vector3.Zero;

    public override void OnWorldEnter()
    {
        if (Pointer.IsOverInterface)
            return;

        if (FindAcceptedDrag() is { } dragged)
        {
            SetHighlighted(true, DragOverHighlightIndex);
            HandleDragEnter(dragged);
        }
        else if (CanBeClicked)
        {
            SetHighlighted(true, ClickMouseOverHighlightIndex);
        }
    }

    public override void OnWorldExit()
    {
        if (FindAcceptedDrag() is { } dragged)
        {
            SetHighlighted(true, CanDropHighlightIndex);
            HandleDragExit(dragged);
        }
        else if (CanBeClicked)
        {
            SetHighlighted(true, CanClickHighlightIndex);
        }
    }

    /// <summary>Bare, only the ground can be hit, so that spots for pieces lie on it; otherwise all that is seen of the land.</summary>
    internal void SetSolid(bool isSolid, bool isBare)
    {
        _isBare = isBare;

        if (_collider == null)
            return;

        _collider.Enabled = isSolid;
        UpdateCollider();
    }

    internal void SetBody(Mesh body, LandRoom room)
    {
        (_body, _room) = (body, room);
        UpdateCollider();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _meshRenderer = Node.Get<MeshRenderer>();
        _collider = Node.Get<Collider>();
    }

    private void UpdateCollider()
    {
        if (_collider != null)
            _collider.Mesh = _isBare || _body == null ? _meshRenderer!.Mesh : _body;
    }

    private BaseView? FindAcceptedDrag() =>
        DraggingView is { } dragged && DropActivations.Any(activation => AcceptsDroppedView(dragged, activation)) ? dragged : null;
}
