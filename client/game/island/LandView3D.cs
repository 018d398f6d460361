using System.Numerics;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>A solid land of the island: its ground glows when it can be chosen, and pieces stand where there is room.</summary>
public partial class LandView3D : LandView
{
    /// <summary>In canvas units: on an island of four boards a piece is hardly larger.</summary>
    private const float NearMiss = 10;

    private const int LooksAround = 8;

    private MeshRenderer? _meshRenderer;
    private Collider? _collider;
    private Mesh? _body;
    private bool _isBare = true;
    private bool _isPointerOver;
    private bool _isPointerSeen;

    public override void Configure(
        LocationController location, Func<CardController, IReadOnlyList<CardController>>? contextCards = null, Func<CardController, bool>? cardFilter = null)
    {
        base.Configure(location, contextCards, cardFilter);

        foreach (var placement in PiecePlacements)
            SetUpright(placement.Node);

        // Oceans are narrow: their names have room only where the water is widest.
        if (Land.IsOcean && LandNumberLabel?.Node.Parent is { } stand)
            stand.Position = Vector3.Transform(GetCenterLocalPosition() + SpiritHomeOffset, Node.World);
    }

    protected internal override bool IsUnderPointer => _isPointerSeen;

    public override Vector3 GetCenterLocalPosition() => _meshRenderer?.Mesh.Center ?? Vector3.Zero;

    public override void OnWorldEnter()
    {
        _isPointerOver = true;
        FollowPointer();
    }

    public override void OnWorldExit()
    {
        _isPointerOver = false;
        FollowPointer();
    }

    public override void Step()
    {
        base.Step();
        FollowPointer();
    }

    public override bool UpdateInteractions()
    {
        bool clickable = base.UpdateInteractions();

        // The pointer may have been here before the prompt.
        if (clickable && _isPointerSeen && DraggingView == null)
            SetHighlighted(true, ClickMouseOverHighlightIndex);

        return clickable;
    }

    /// <summary>A click on a land that means nothing, just beside a piece that can be chosen, means that piece.</summary>
    public override void HandleClick()
    {
        if (!CanBeClicked && !IsLit && FindMissedPiece() is { } piece)
            piece.Clicked();
        else
            base.HandleClick();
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

    internal void SetBody(Mesh body)
    {
        _body = body;
        UpdateCollider();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _meshRenderer = Node.Get<MeshRenderer>();
        _collider = Node.Get<Collider>();
    }

    /// <summary>The world reports the pointer under panels, too; the land answers only to one that is seen on it.</summary>
    private void FollowPointer()
    {
        bool isSeen = _isPointerOver && !Pointer.IsOverInterface;

        if (isSeen == _isPointerSeen)
            return;

        _isPointerSeen = isSeen;

        if (FindAcceptedDrag() is { } dragged)
        {
            SetHighlighted(true, isSeen ? DragOverHighlightIndex : CanDropHighlightIndex);

            if (isSeen)
                HandleDragEnter(dragged);
            else
                HandleDragExit(dragged);
        }
        else if (CanBeClicked)
        {
            SetHighlighted(true, isSeen ? ClickMouseOverHighlightIndex : CanClickHighlightIndex);
        }
    }

    /// <summary>None between two of them: nobody knows which one was meant.</summary>
    private static PieceView? FindMissedPiece()
    {
        if (Camera.Main is not { } camera)
            return null;

        PieceView? found = null;

        for (int i = 0; i < LooksAround; i++)
        {
            var (y, x) = MathF.SinCos(MathF.Tau * i / LooksAround);
            var (origin, direction) = camera.Ray(Pointer.Position + new Vector2(x, y) * NearMiss * Stage.Stage.Current.Scale);

            if (!World.Cast(origin, direction, out var hit, out _) || hit.Node.GetInParents<PieceView>() is not { CanBeClicked: true } piece || piece == found)
                continue;

            if (found != null)
                return null;

            found = piece;
        }

        return found;
    }

    private void UpdateCollider()
    {
        if (_collider != null)
            _collider.Mesh = _isBare || _body == null ? _meshRenderer!.Mesh : _body;
    }
}
