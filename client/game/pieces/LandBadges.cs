using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The templates of what stands beside the pieces of a land: defence with effects, the land's number, the stones of a home.</summary>
public static class LandBadges
{
    private const int MostEffects = 6;
    private const string EffectAtlas = "Effects";
    private const float BadgeSize = 56;
    private const float EffectSize = 36;
    private const float EffectGap = 2;
    private const float NumberSize = 40;
    private const float FlatHomeSize = 124, HomeWidth = 2.3f, HomeOpacity = 0.75f;

    /// <summary>In the world, from their spot. They stand in front of the feet of the pieces beside them.</summary>
    private static readonly Vector2 SolidDefencePlace = new(0.3f, -0.14f), SolidNumberPlace = new(-0.3f, -0.14f);

    /// <summary>Half the width of what they cover there, as long as the map isn't far away.</summary>
    private const float DefenceReach = 0.3f, NumberReach = 0.27f;

    public static readonly Template<DefendIndicator> SolidDefence = new("Defend Indicator", static node => BuildDefence(Stand(node, SolidDefencePlace)), ui: false);

    public static readonly Template<DefendIndicator> FlatDefence = new("Defend Indicator", static node => BuildDefence(node));

    public static readonly Template<Label> SolidNumber = new("Land Number", static node => BuildNumber(Stand(node, SolidNumberPlace)), ui: false);

    public static readonly Template<Label> FlatNumber = new("Land Number", BuildNumber);

    public static readonly Template<SpiritHomeIndicator> SolidHome = new("Spirit Home", static node => node.Add<SpiritHomeIndicator>(view =>
    {
        (view.SpriteAtlas, view.Opacity) = (Assets.Atlas(MarkPictures.Homes), HomeOpacity);

        // Wide enough for pieces to stand in it, and seen from the side.
        var picture = new Node("Stones", node) { LocalScale = new(HomeWidth, HomeWidth * GroundPicture.Ratio, 1) };

        // Lands are of different heights: the stones lie on the ground wherever their node is.
        view.SpriteRenderer = picture.Add<SpriteRenderer>(static renderer => renderer.Order = WorldOrder.Lines);
    }), ui: false);

    public static readonly Template<SpiritHomeIndicator> FlatHome = new("Spirit Home", static node => node.Add<SpiritHomeIndicator>(view =>
    {
        node.Rect!.SetSize(FlatHomeSize, FlatHomeSize * GroundPicture.Ratio);
        (view.SpriteAtlas, view.Opacity) = (Assets.Atlas(MarkPictures.Homes), HomeOpacity);
        view.Image = node.Show(null);
    }));

    /// <summary>What is shown: the number, the defence, and how many effects.</summary>
    public static (bool Number, bool Defence, int Effects) GetState(LandView land) =>
        (land.LandNumberLabel is { Node.IsActive: true }, land.DefendIndicator is { DefendObject.IsActive: true }, land.DefendIndicator?.CountEffects() ?? 0);

    /// <summary>What the badges cover that are shown on a solid land just now, in the world.</summary>
    public static IReadOnlyList<Box> FindSolidAreas(LandView land)
    {
        var (hasNumber, hasDefence, effects) = GetState(land);
        var areas = new List<Box>();

        if (hasNumber && Find(land.LandNumberLabel!) is var (numberPlace, number))
            areas.Add(Around(numberPlace, number.FindReach(NumberSize)));

        if ((hasDefence || effects > 0) && Find(land.DefendIndicator!) is var (place, stand))
        {
            float reach = stand.FindReach(BadgeSize), width = 2 * stand.FindReach(EffectSize + EffectGap);

            if (effects > 0)
            {
                float unit = width / (EffectSize + EffectGap), left = FindEffect(0, hasDefence, land.DefendIndicator!.IsMirrored, hasNumber);
                float last = FindEffect(effects - 1, hasDefence, land.DefendIndicator.IsMirrored, hasNumber);
                areas.Add(new(place.X + (Math.Min(left, last) - BadgeSize / 2) * unit, place.Y - width / 2, Math.Abs(last - left) * unit + width, width));
            }

            if (hasDefence)
                areas.Add(Around(place, reach));
        }

        return areas;
    }

    /// <summary>What the badges cover that are shown on a flat land just now, from the middle of their row. None without any.</summary>
    /// <param name="land">Has them.</param>
    /// <param name="distance">From that middle to the number on the left and to the defence on the right.</param>
    internal static Box? FindFlatArea(LandView land, float distance)
    {
        var (hasNumber, hasDefence, effects) = GetState(land);

        if (!hasNumber && !hasDefence && effects == 0)
            return null;

        const float half = BadgeSize / 2;
        float left = hasNumber ? -distance - NumberSize / 2 : hasDefence ? distance - half : distance - half + FindEffect(0, hasDefence, isMirrored: false, hasNumber);
        float right = effects > 0 ? distance - half + FindEffect(effects - 1, hasDefence, isMirrored: false, hasNumber) + EffectSize
            : hasDefence ? distance + half : -distance + NumberSize / 2;
        float height = hasDefence ? BadgeSize : hasNumber ? NumberSize : EffectSize;
        return new(left, -height / 2, right - left, height);
    }

    internal static void PlaceEffect(Node effect, int index, bool hasDefence, bool isMirrored, bool hasNumber) =>
        effect.Rect!.Place(FindEffect(index, hasDefence, isMirrored, hasNumber), (BadgeSize - EffectSize) / 2, EffectSize, EffectSize);

    /// <summary>Whether a row of effects has more room on the land to the left of the badge.</summary>
    internal static bool IsNarrowOnRight(LandArea ground, Vector2 spot)
    {
        const int usualEffects = 2;
        const float step = 0.48f, first = 0.6f;
        int right = CountRoom(1);
        return right < usualEffects && CountRoom(-1) > right;

        int CountRoom(int side) =>
            Enumerable.Range(0, usualEffects).TakeWhile(i => ground.Contains(spot + SolidDefencePlace + new Vector2(side * (first + i * step), 0))).Count();
    }

    /// <summary>How far badge and number of a solid land would stay away from its border if they stood there. Negative: one of them lies over it.</summary>
    internal static float FindAir(LandArea ground, Vector2 spot) =>
        Math.Min(FindAir(ground, spot + SolidDefencePlace, DefenceReach), FindAir(ground, spot + SolidNumberPlace, NumberReach));

    /// <summary>Its left edge, from that of the badge.</summary>
    private static float FindEffect(int index, bool hasDefence, bool isMirrored, bool hasNumber)
    {
        const float step = EffectSize + EffectGap, middle = (BadgeSize - EffectSize) / 2, number = NumberSize + EffectGap;

        if (!isMirrored)
            return (hasDefence ? BadgeSize + EffectGap : middle) + index * step;

        // Without defence the first takes its place.
        if (!hasDefence && (index == 0 || !hasNumber))
            return middle - index * step;

        // The number stands between the badge and the row.
        return -step - (hasNumber ? number : 0) - (hasDefence ? index : index - 1) * step;
    }

    private static float FindAir(LandArea ground, Vector2 place, float reach) => (ground.Contains(place) ? ground.DistanceToBorder(place) : -ground.DistanceToBorder(place)) - reach;

    private static (Vector2 Place, BadgeStand Stand)? Find(Component badge) =>
        badge.Node.GetInParents<BadgeStand>() is { Canvas.Node.Position: var place } stand ? (new(place.X, place.Y), stand) : null;

    private static Box Around(Vector2 middle, float radius) => new(middle.X - radius, middle.Y - radius, 2 * radius, 2 * radius);

    private static Node Stand(Node node, Vector2 where)
    {
        var place = new Node("Canvas", node) { LocalPosition = new(where, 0.02f) };
        var canvas = place.Add<WorldCanvas>();
        node.Add<BadgeStand>(stand => stand.Canvas = canvas);
        return Node.Ui("Badge", place);
    }

    private static DefendIndicator BuildDefence(Node node)
    {
        node.Rect!.SetSize(BadgeSize, BadgeSize);
        var badge = node.Cover("Defence");
        badge.Show(Assets.Sprite("frames/defend-badge"));
        badge.SetActive(false);
        var label = badge.Line("0", 0, 0, BadgeSize, BadgeSize, 25, Weight.Bold, Palette.Bone);
        var effects = new EffectIndicator[MostEffects];

        for (int i = 0; i < MostEffects; i++)
            effects[i] = BuildEffect(node, FindEffect(i, hasDefence: true, isMirrored: false, hasNumber: false));

        return node.Add<DefendIndicator>(view =>
        {
            view.DefendObject = badge;
            view.DefendLabel = label;
            view.EffectIndicators = effects;
        });
    }

    /// <summary>Pointing at it lights the power that it comes from, a click opens it.</summary>
    internal static EffectIndicator BuildEffect(Node parent, float left)
    {
        const float rim = 2.5f;
        var node = parent.Box("Effect", left, (BadgeSize - EffectSize) / 2, EffectSize, EffectSize);
        node.SetActive(false);
        var light = node.Cover("Light", -rim);
        light.SetActive(false);
        light.Show(Assets.Sprite("frames/effect-badge")!.White);
        var frame = node.Cover("Frame").Show(Assets.Sprite("frames/effect-badge"));
        frame.CatchesPointer = true;
        var picture = node.Cover("Picture", rim).Show(null);
        var highlight = light.Add<HighlightGraphic>(static graphic => (graphic.HighlightStartColor, graphic.HighlightEndColor) = (Palette.Veil, Palette.Veil.WithAlpha(Palette.PulseLow)));
        var view = node.Add<EffectIndicator>(effect =>
        {
            effect.PanelIcon = picture;
            effect.IconAtlas = FindEffectIcons();
            effect.HighlightGraphic = highlight;
        });
        node.Add<Button>(button => button.Bindings.Add((view, view.Clicked)));
        return view;
    }

    /// <summary>The pictures of powers and cards, and the icon that all fear cards share.</summary>
    private static Atlas FindEffectIcons()
    {
        if (Assets.Atlas(EffectAtlas) == null)
            Assets.AddAtlas(EffectAtlas, UiPictures.SmallArt, "icons");

        return Assets.Atlas(EffectAtlas)!;
    }

    /// <summary>Disc and number are one: they are shown and hidden together.</summary>
    private static Label BuildNumber(Node node)
    {
        node.Rect!.SetSize(NumberSize, NumberSize);
        node.Show(Assets.Sprite("frames/land-number"));
        return node.Add<Label>(static label =>
        {
            label.Size = 20;
            label.Weight = Weight.Bold;
            label.Color = Palette.Bone;
            label.Alignment = new(0.5f);
            label.Wraps = false;
            label.CatchesPointer = false;
        });
    }
}
