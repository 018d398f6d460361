using System.Numerics;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// The spirit's colour, the light of a sacred site, and piles of presence.
public partial class PresenceView
{
    /// <summary>What the pointer hits: the whole presence on top of a pile, only the dish below others.</summary>
    public Mesh? WholeBody;
    public Mesh? CoveredBody;

    private (int All, int Chosen) _count;

    /// <summary>The number, as if it stood to the right, and the badges of the land when its side was chosen.</summary>
    private (Box Number, (bool, bool, int) Badges) _countSide;

    public override void Step()
    {
        FollowHand();
        base.Step();
        bool isCovered = IsCovered();
        ShowSign(!isCovered);

        if (CountBadge != null)
            ShowCount(isCovered ? default : CountPile());

        if (CountBadge is { IsActive: true })
            PlaceCount(CountBadge);
    }

    internal override IEnumerable<PieceView> FindPile()
    {
        if (SwirlRenderer == null)
            return base.FindPile();

        return HasLeftItsSpot || Node.Parent is not { } spot ? [this] : spot.Children.Where(IsInPile).Select(static child => child.Get<PieceView>()!);
    }

    /// <summary>Both are off while a presence travels.</summary>
    public void ShowSacredSiteIndicator(bool showIndicator, bool showGlow)
    {
        if (GlowMeshRenderer != null)
            GlowMeshRenderer.Enabled = showGlow;

        if (SacredSiteRenderer != null)
            SacredSiteRenderer.Enabled = showIndicator;

        SacredSiteImage?.Node.SetActive(showIndicator);
    }

    public void UpdateMaterial(bool highlighted, bool force)
    {
        bool hasChanged = _isHighlighted != highlighted;
        _isHighlighted = highlighted;

        if (MeshRenderer == null || (!force && !hasChanged))
            return;

        if (Find(highlighted ? HighlightMaterialLibrary : MainMaterialLibrary) is not { } main)
            return;

        MeshRenderer.Materials = Find(SideMaterialLibrary) is { } side ? [main, side] : [main];
        ForgetColors();

        if (SwirlRenderer != null && Find(SymbolMaterialLibrary) is { } symbol)
            SwirlRenderer.Materials = [symbol];
    }

    public override void SetHighlighted(bool highlighted, int? index = null, bool exclusive = true)
    {
        if (MeshRenderer != null)
            UpdateMaterial(highlighted, force: false);

        base.SetHighlighted(highlighted, index, exclusive);
    }

    /// <summary>Every presence of a sacred site glows, the first one carries the mark. Of a flat pile it is the last one, which lies on all others.</summary>
    private void UpdateSacredSite()
    {
        var spirit = Presence.OwnerSpiritController;
        bool isSacred = Piece.OwnerLandController is { } land && spirit != null && Piece.GameController!.DoesLandContainSacredSiteOfSpirit(land, spirit, false);
        bool isMarked = isSacred
            && Piece.OwnerLocationController!.AllPresenceControllers.Where(other => other.OwnerSpiritController == spirit).ToList() is var pile
            && pile[SacredSiteImage == null ? 0 : ^1] == Piece;
        ShowSacredSiteIndicator(isMarked, isSacred);
    }

    private bool WasDestroyed() =>
        Piece.OwnerLocationController?.LocationType == LocationType.OutOfGame
        && Piece.GameController!.Journal.FindJournalEntries<DestroyPiecesJournalEntry>(entry => entry.Destroys.Any(destroyed => destroyed.Piece == Piece.Piece)).Count > 0;

    /// <summary>Presence of one spirit stands in a pile; only the uppermost shows the sign and the light around it.</summary>
    private bool IsCovered()
    {
        if (SwirlRenderer == null || HasLeftItsSpot || Node.Parent is not { } spot || spot.Get<Placement>() == null)
            return false;

        bool isLater = false;

        // No "foreach": it would leave garbage in every frame.
        for (int i = 0; i < spot.Children.Count; i++)
        {
            var child = spot.Children[i];

            if (child == Node)
                isLater = true;
            else if (IsInPile(child) && IsAbove(child, isLater))
                return true;
        }

        return false;
    }

    /// <summary>Of this spirit, in this place.</summary>
    private (int All, int Chosen) CountPile()
    {
        var count = (All: 0, Chosen: 0);

        if (HasLeftItsSpot || Node.Parent is not { } spot || spot.Get<Placement>() == null)
            return count;

        for (int i = 0; i < spot.Children.Count; i++)
            if (IsInPile(spot.Children[i]))
                count = (count.All + 1, count.Chosen + (spot.Children[i].Get<PieceView>()!.IsChosenInPlace ? 1 : 0));

        return count;
    }

    /// <summary>One that is still on its way to the pile is hidden there.</summary>
    private bool IsInPile(Node other) =>
        other.IsActive && other.Get<PresenceView>() is { HasLeftItsSpot: false } view && view.Presence.Presence.OwnerSpirit == Presence.Presence.OwnerSpirit;

    private void ShowCount((int All, int Chosen) count)
    {
        if (_count == count)
            return;

        _count = count;
        CountBadge!.SetActive(count.All > 1);
        PieceMarkers.ShowCount(CountLabel!, count.All, count.Chosen);
    }

    /// <summary>It stands to the right of the pile, or to the left where it would lie on a badge of the land.</summary>
    private void PlaceCount(Node badge)
    {
        if (Node.GetInParents<LandView>() is not { } land)
            return;

        var disc = CountLabel!.Node.Parent!.Rect!;
        float scale = Vector3.TransformNormal(Vector3.UnitX, Node.World).Length(), distance = Math.Abs(badge.LocalPosition.X) * scale;
        var size = disc.Size * 2 * badge.Get<BadgeStand>()!.FindReach(1) * scale;

        // On a high pile it seems to stand farther back.
        float back = badge.Position.Y + (badge.Position.Z - land.FindHeight()) * PieceSilhouette.BackPerHeight;
        var right = new Box(Node.Position.X + distance, back - size.Y / 2, size.X, size.Y);
        var found = (right, LandBadges.GetState(land));

        if (_countSide == found)
            return;

        _countSide = found;
        bool isLeft = IsOnBadge(land, right) && !IsOnBadge(land, right with { X = Node.Position.X - distance - size.X });
        badge.LocalPosition = badge.LocalPosition with { X = Math.Abs(badge.LocalPosition.X) * (isLeft ? -1 : 1) };
        disc.Pivot = disc.Pivot with { X = isLeft ? 1 : 0 };
    }

    private static bool IsOnBadge(LandView land, Box number) => LandBadges.FindSolidAreas(land).Any(area => number.Cut(area) is { Width: > 0, Height: > 0 });

    private bool IsAbove(Node other, bool isLater)
    {
        float way = other.LocalPosition.Z - Node.LocalPosition.Z;
        return way > 0 || (way == 0 && isLater);
    }

    private void ShowSign(bool show)
    {
        if (SwirlRenderer == null || SwirlRenderer.Enabled == show)
            return;

        SwirlRenderer.Enabled = show;
        GlowMeshRenderer?.Node.SetActive(show);

        if (Collider != null && (show ? WholeBody : CoveredBody) is { } body)
            Collider.Mesh = body;
    }

    private Material? Find(MaterialLibrary? library) => library?.materials.TryGetValue(SpiritIdentifier, out var material) == true ? material : null;

    private static void Light(MeshRenderer? renderer, Color color)
    {
        if (renderer != null && renderer.Materials[0].Emission != color)
            renderer.Materials = [SpiritLight.Of(renderer.Materials[0], color)];
    }
}
