/*
 * Puts an island into lines of text, so that the played one and a newly built one can be compared
 * as strings. DescribeIsland sorts lands and pieces and writes a line for each, with the marks
 * that DescribeLand and DescribePiece yield one by one. Whatever depends on the order of arrival
 * or on tiny differences in numbers has to be sorted, rounded or left out, or two equal positions
 * would seem to differ.
 */
using System.Text;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Gallery;

// What the lands and pieces of an island say. Where exactly a piece stands in its land depends on those that came before it.
public static partial class ScreenTruth
{
    /// <summary>
    /// Holds for pieces without a Rect. Those with one are measured in other units and may be up to
    /// 1 away.
    /// </summary>
    private const float FarFromSpot = 0.4f;

    private static string DescribeIsland(IslandView island)
    {
        var text = new StringBuilder();

        foreach (var land in island.Boards.SelectMany(static board => board.LandViews).OrderBy(static land => land.Node.Name, StringComparer.Ordinal))
        {
            text.Append(land.Node.Name).Append(": ").AppendLine(string.Join(", ", DescribeLand(land)));
            var pieces = new List<PieceView>();
            // Inactive pieces are included, so that a hidden one gets a line saying so instead of
            // just being absent.
            land.Node.GetInChildren(pieces, inactive: true);

            foreach (var piece in pieces.OrderBy(static piece => piece.Piece.Identifier, StringComparer.Ordinal))
                text.Append(' ').Append(land.Node.Name).Append(' ').Append(piece.Piece.Identifier).Append(": ").AppendLine(string.Join(", ", DescribePiece(piece)));
        }

        return text.ToString();
    }

    private static IEnumerable<string> DescribeLand(LandView land)
    {
        if (land is LandView3D { IsGlowing: true })
            yield return "glows";

        for (int i = 0; i < land.HighlightGraphics.Length; i++)
            if (land.HighlightGraphics[i] is { IsHighlighted: true })
                yield return $"light {i}";

        if (land.LandNumberLabel is { Node.IsActive: true } number)
            yield return "number " + number.Text;

        if (land.SpiritHomeIndicator is { Node.IsActive: true } home)
            yield return "home " + (home.Image?.Sprite ?? home.SpriteRenderer!.Sprite)!.Name;

        // Everything below belongs to the badge, so a land without one ends here. Marks that don't
        // need it must be yielded above.
        if (land.DefendIndicator is not { } badge)
            yield break;

        if (badge.DefendObject.IsActive)
            yield return "defence " + badge.DefendLabel!.Text;

        // Effects stand in the order in which they came.
        foreach (string? effect in badge.EffectIndicators.Where(static icon => icon.Node.IsActive).Select(static icon => icon.PanelIcon!.Sprite?.Name).Order(StringComparer.Ordinal))
            yield return "effect " + effect;
    }

    private static IEnumerable<string> DescribePiece(PieceView piece)
    {
        if (!piece.Node.IsActiveInScene)
            yield return "hidden";

        if (piece.IsGlowing)
            yield return "glows";

        // Only X is measured. The text is rounded more coarsely than the test, so a scale of 1.03
        // is told as 1.0, while an exact 1 says nothing.
        if (MathF.Abs(piece.Node.LocalScale.X - 1) > 0.01f)
            yield return $"scale {piece.Node.LocalScale.X:0.0}";

        if (piece.RotatingTransform is { } body)
            yield return $"turned {(int)MathF.Round(body.LocalEuler.X)} {(int)MathF.Round(body.LocalEuler.Y)} {(int)MathF.Round(body.LocalEuler.Z)}";

        int extra = piece.ExtraHealthIndicators.Count(static point => point.Node.IsActive), lost = piece.ExtraHealthIndicators.Count(static point => point.DamagedIndicator.IsActive);

        if (extra > 0)
            yield return $"extra health {extra}, lost {lost}";

        if (piece is PresenceView presence)
            yield return $"sacred {presence.SacredSiteRenderer?.Enabled ?? presence.SacredSiteImage?.Node.IsActive} {presence.GlowMeshRenderer?.Enabled}";

        // On the flat map equal pieces share a number.
        if (piece.FindPlacementSlot() is { } slot)
            yield return $"{slot.Node.Name} {((slot.CountBadge ?? slot.CountLabel?.Node)?.IsActive == true ? slot.CountLabel?.Text : "")}";

        // Z is taken out, so only a shift in X and Y counts. A piece without a Rect at (0.3, 0.2,
        // 5) is about 0.36 away, less than 0.4, and isn't mentioned.
        var away = piece.Node.LocalPosition with { Z = 0 };

        if (away.Length() > (piece.Rect == null ? FarFromSpot : 1))
            yield return $"away from its spot by {away.X:0.0} {away.Y:0.0}";

        if (piece.Rect == null)
            yield break;

        var text = new StringBuilder();
        Describe(piece.Node, text, depth: 0);
        // The nested description is folded into one line, because the differences are later sought
        // line by line.
        yield return text.ToString().ReplaceLineEndings("; ");
    }
}
