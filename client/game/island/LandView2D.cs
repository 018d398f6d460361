using System.Numerics;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>A land of the flat map: each kind of piece has its fixed place.</summary>
public class LandView2D : LandView, IPointerDown, IPointerUp, IPointerClick, ILeftButtonOnly
{
    /// <summary>The ground; its outline is what the pointer hits.</summary>
    public Image ClickImage = null!;

    /// <summary>In the middle of the land: what the map brings near. It holds all that stands upright.</summary>
    public Node BoundingBox = null!;

    public Placement? BlightPlacement;
    public Placement? CityPlacement;
    public Placement? ZezirPlacement;
    public Placement? ExplorerPlacement;
    public Placement? PresencePlacement;
    public Placement? TownPlacement;

    /// <summary>Of pieces and badges. Set it before the land is configured.</summary>
    public float PieceScale = 1;

    private const float LeastAlpha = 0.1f;

    private bool _isUnderPointer;

    /// <summary>Larger pieces would hide it.</summary>
    protected override float HomeScale => PieceScale;

    protected internal override bool IsUnderPointer => _isUnderPointer;

    private Placement?[] Placements => [BlightPlacement, CityPlacement, ZezirPlacement, ExplorerPlacement, PresencePlacement, TownPlacement];

    public override void Configure(
        LocationController location, Func<CardController, IReadOnlyList<CardController>>? contextCards = null, Func<CardController, bool>? cardFilter = null)
    {
        SetUpright(BoundingBox);
        AddBadges(isOcean: ((LandController)location).IsOcean);
        base.Configure(location, contextCards, cardFilter);
        SetUpright(DefendIndicator?.Node);

        foreach (var placement in Placements)
            placement?.FixRotation();

        var colors = GameConstants.IsThematicStyleFromPreferences(Land.OwnerBoard!.IsThematic)
            ? GameConstants.Land2DThematicHighlightColors
            : GameConstants.Land2DHighlightColors;

        // Some of these colours are so dark that a light in nothing else would vanish on the painted ground.
        foreach (var (graphic, color) in HighlightGraphics.Zip(colors[Land.LandType]))
            if (graphic != null)
                graphic.HighlightEndColor = Color.Mix(graphic.HighlightStartColor, color, 0.5f).WithAlpha(graphic.HighlightEndColor.A);
    }

    public override Vector3 GetCenterLocalPosition() => BoundingBox.LocalPosition;

    internal override LandArea FindGround()
    {
        var world = ClickImage.Node.World;
        return new(ClickImage.Outline!.Select(point => Vector3.Transform(new Vector3(point, 0), world)).Select(static point => new Vector2(point.X, point.Y)));
    }

    public override Placement? GetAvailablePiecePlacement(PieceController piece, out Vector3 offset)
    {
        offset = Vector3.Zero;
        var placement = piece switch
        {
            IslandPieceController { IslandPieceType: IslandPieceType.Zezir } => ZezirPlacement,
            IslandPieceController { IslandPieceType: IslandPieceType.Explorer } => ExplorerPlacement,
            IslandPieceController { IslandPieceType: IslandPieceType.Town } => TownPlacement,
            IslandPieceController { IslandPieceType: IslandPieceType.City } => CityPlacement,
            BlightPieceController => BlightPlacement,
            PresenceController => PresencePlacement,
            _ => null,
        };

        if (placement == null)
            Log.Warning($"Could not find placement on {Land.Identifier} for piece {piece.Identifier}");

        return placement;
    }

    public override PieceView? AddPiece(PieceController piece, bool updateCountLabel)
    {
        var view = GetAvailablePiecePlacement(piece, out _)?.AddPieceView(piece, updateCountLabel);

        if (view != null)
            AddPieceView(view);

        return view;
    }

    public override void HandleDroppedView(BaseView draggedView)
    {
        if (FindPowerView(draggedView) is { } power)
            power.UsePowerOnLand(Land);

        // It travels on from where it was dropped.
        else if (draggedView is PresenceView presence && DropPresence((PresenceController)presence.Piece))
            presence.ShouldResetOnEndDrag = false;
    }

    public override void HoldPlaces(bool hold)
    {
        if (BoundingBox.Find("Pieces")?.Get<SlotLayout>() is { } layout)
            layout.HoldsPlaces = hold;
    }

    public override void OnPointerEnter(PointerEvent e)
    {
        _isUnderPointer = true;
        base.OnPointerEnter(e);
        ShowPointer(ClickMouseOverHighlightIndex);
    }

    public override void OnPointerExit(PointerEvent e)
    {
        _isUnderPointer = false;
        base.OnPointerExit(e);
        ShowPointer(CanClickHighlightIndex);
    }

    public void OnPointerDown(PointerEvent e) => ShowPointer(ClickMouseDownHighlightIndex);

    /// <summary>Comes before the button, which knows only of clicks that answer something.</summary>
    public void OnPointerClick(PointerEvent e)
    {
        if (!CanBeClicked)
            HandleClick();
    }

    public void OnPointerUp(PointerEvent e) => ShowPointer(ClickMouseOverHighlightIndex);

    internal override float FindHeight() => Node.Position.Z;

    protected override void OnCreated()
    {
        base.OnCreated();
        ClickImage.AlphaThreshold = LeastAlpha;

        foreach (var graphic in HighlightGraphics)
            if (graphic?.Node.Get<Image>() is { Sprite: null } image)
                image.Sprite = ClickImage.Sprite;
    }

    /// <summary>At the lower end of the room that the land has in the way it lies; the pieces get the rest, and may stand on the border a little.</summary>
    private void AddBadges(bool isOcean)
    {
        const float distance = 22, badge = 10;
        var overhang = new Vector2(1.08f, 1.25f);
        var middle = BoundingBox.LocalPosition;
        var outline = ClickImage.Outline!.Select(point => Vector3.Transform(new Vector3(point, 0) - middle, Node.Rotation)).Select(point => new Vector2(point.X, point.Y));
        var ground = new LandArea(outline.Select(point => point / PieceScale));
        var rooms = ground.FindRoomsAround(Vector2.Zero);
        BoundingBox.LocalScale = new(PieceScale);

        if (DefendIndicatorPrefab != null)
            DefendIndicator ??= DefendIndicatorPrefab.Create(BoundingBox);

        if (LandNumberLabelPrefab != null)
            LandNumberLabel ??= LandNumberLabelPrefab.Create(BoundingBox);

        float low = badge - rooms.MaxBy(static room => room.X * room.Y).Y / 2;
        DefendIndicator?.Node.LocalPosition = new(distance, low, 0);

        // An ocean is defended by nobody: its name has the middle.
        LandNumberLabel?.Node.LocalPosition = new(isOcean ? 0 : -distance, low, 0);

        if (BoundingBox.Find("Pieces")?.Get<SlotLayout>() is not { } layout)
            return;

        (layout.Rooms, layout.ShareOnLand) = (Array.ConvertAll(rooms, room => room * overhang), 1 / overhang.Y);
        layout.Ground = isOcean ? null : ground;
        layout.FindBadges = () => LandBadges.FindFlatArea(this, distance);
        layout.Badges = [.. new[] { DefendIndicator?.Node, LandNumberLabel?.Node }.OfType<Node>()];
        layout.BadgeHeight = low;
    }

    /// <summary>The answer to the hand comes at once, as on the solid island.</summary>
    private void ShowPointer(int index)
    {
        if (DraggingView == null && CanBeClicked)
            SetHighlighted(true, index);
    }
}
