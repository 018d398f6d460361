using System.Numerics;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// What happens to single pieces, and what is left of it until the step is over.
public partial class EventMarks
{
    private static readonly Color BlightRing = Color.Hex("F08FD0"), BrokenGround = Color.Hex("2A1426"), AshenLand = Color.Hex("3A2B3C");
    private static readonly Color ZezirLight = Color.Hex("FFC46B"), InvaderLight = Color.Hex("FFD9B8");
    private static readonly Color InvaderSteps = Color.Hex("F1E2C4"), DustColor = Color.Hex("FFF0D0");

    private readonly Dictionary<PieceController, ArrivalRing> _arrivals = [];
    private readonly Dictionary<PieceController, Vector3> _losses = [];
    private readonly List<ArrivalRing> _causes = [];

    /// <summary>Pieces that are new since the step began.</summary>
    public IReadOnlyCollection<PieceController> Arrivals => _arrivals.Keys;

    /// <summary>Pieces that have fallen since then.</summary>
    public IReadOnlyCollection<PieceController> Losses => _losses.Keys;

    /// <summary>A ring says that the piece is new.</summary>
    public void MarkArrival(PieceView view)
    {
        const float explorer = 0.72f;

        if (_arrivals.ContainsKey(view.Piece))
            return;

        var ring = _arrivals[view.Piece] = new(view, FindRingColor(view.Piece), view.Piece.IsExplorer ? explorer : 1);
        _marks.Add(ring);
    }

    /// <summary>The player decides for this piece: a ring says so until he has.</summary>
    public void MarkCause(PieceView view)
    {
        var ring = new ArrivalRing(view, FindRingColor(view.Piece), 1);
        _causes.Add(ring);
        _marks.Add(ring);
    }

    public void ForgetCauses()
    {
        _causes.ForEach(static ring => ring.Leave());
        _causes.Clear();
    }

    /// <summary>Light on the ground in the colour of the piece, out of which it comes.</summary>
    public void MarkLight(PieceView view)
    {
        const float canonical = 0.5f, strength = 0.8f;

        if (!IsStill && view.FindLandView() is { } land)
            _marks.Add(new GroundFlash(GroundPicture.On(land, GroundPicture.FindGround(view), isRing: false), FindRingColor(view.Piece).WithAlpha(strength), GameConstants.GetAnimationDuration(canonical)) { Width = (0.4f, 1.3f) });
    }

    /// <summary>All blight of the island shines once: it has turned the blight card.</summary>
    public void ShowBlight()
    {
        const float canonical = 1.2f;

        if (IsStill)
            return;

        foreach (var land in IslandView.Boards.SelectMany(static board => board.LandViews))
            foreach (var blight in land.Land.AllBlightPieceControllers)
                if (land.FindPieceView(blight) is { } view)
                    _marks.Add(new GroundFlash(GroundPicture.Under(view, isRing: true), BlightRing, GameConstants.GetAnimationDuration(canonical)) { FullFrom = 0.2f, FullUntil = 0.5f, Width = (0.7f, 1.5f) });
    }

    /// <summary>Call it before the piece view goes. Whoever came and fell in the same step leaves nothing.</summary>
    public void MarkLoss(PieceView view)
    {
        if (view.FindLandView() is not { } land)
            return;

        var ground = GroundPicture.FindGround(view);

        if (!IsStill)
            _marks.Add(new Motes(_layer, MarkPlace.At(land, ground), FindLight(view.Piece)));

        if (Forget(view.Piece))
            return;

        const float near = 0.3f;
        float distance = near * FindUnit(land);
        int neighbours = _losses.Values.Count(place => Vector3.Distance(place, ground) < distance);
        _losses[view.Piece] = ground;
        _marks.Add(new FallenSign(_layer, MarkPlace.At(land, ground), FindIcon(view.Piece), neighbours));
    }

    /// <summary>The piece has left alive: nothing on the island is new any more.</summary>
    public void MarkRemoval(PieceView view) => Forget(view.Piece);

    /// <summary>One star for each damage.</summary>
    public void MarkDamage(PieceView view, int damage)
    {
        if (!IsStill && damage > 0 && view.FindLandView() is { } land)
            _marks.Add(new DamageStars(_layer, MarkPlace.At(land, FindTop(view)), damage));
    }

    /// <summary>Blight breaks out of the ground, and the whole land sinks to ash for a moment.</summary>
    public void MarkOutbreak(PieceView blight)
    {
        const float outbreak = 0.6f, ash = 0.85f, ashComes = 0.18f, ashGoes = 0.55f, ashStrength = 0.55f, groundStrength = 0.8f, groundWidth = 1.1f;

        if (IsStill || blight.FindLandView() is not { } land)
            return;

        var place = GroundPicture.FindGround(blight);
        float seconds = GameConstants.GetAnimationDuration(outbreak);
        _marks.Add(new GroundFlash(GroundPicture.Over(land), AshenLand.WithAlpha(ashStrength), GameConstants.GetAnimationDuration(ash))
        {
            FullFrom = ashComes / ash,
            FullUntil = ashGoes / ash,
        });
        _marks.Add(new GroundFlash(GroundPicture.On(land, place, isRing: false), BrokenGround.WithAlpha(groundStrength), seconds)
        {
            FullUntil = 0.5f,
            Width = (0.2f, groundWidth),
        });
        _marks.Add(new GroundFlash(GroundPicture.On(land, place, isRing: true), BlightRing, seconds) { FullUntil = 0.5f, Width = (0.2f, 1.7f) });
    }

    /// <summary>A building has come down.</summary>
    public void MarkDust(PieceView view)
    {
        const float dust = 0.35f;

        if (!IsStill && view.FindLandView() is { } land)
            _marks.Add(new GroundFlash(GroundPicture.On(land, GroundPicture.FindGround(view), isRing: true), DustColor, GameConstants.GetAnimationDuration(dust)) { Width = (0.5f, 1.5f) });
    }

    /// <summary>Steps on the ground, from place to place in the world.</summary>
    /// <param name="land">Where the way ends.</param>
    /// <param name="from">In the world.</param>
    /// <param name="to">In the world.</param>
    /// <param name="seconds">That the walk takes.</param>
    /// <param name="isMovedBySpirit">Otherwise the walker goes by itself.</param>
    public void MarkWay(LandView land, Vector3 from, Vector3 to, float seconds, bool isMovedBySpirit)
    {
        if (!IsStill)
            _marks.Add(new Footprints(land, from, to, isMovedBySpirit ? Palette.Veil : InvaderSteps, seconds, FindSea()));
    }

    /// <summary>Ash leads from a blighted land to the one where its blight spreads.</summary>
    public void MarkSpreading(LandView from, LandView to)
    {
        const float seconds = 0.3f;

        if (!IsStill)
            _marks.Add(new Footprints(to, FindMiddle(from), FindMiddle(to), AshenLand, GameConstants.GetAnimationDuration(seconds), sea: []));
    }

    /// <summary>In the world, one area for each ocean.</summary>
    private List<LandArea> FindSea() =>
        [.. IslandView.Boards.SelectMany(static board => board.LandViews).Where(static view => view.Land.IsOcean)
            .Select(static view => view.FindGround())];

    private bool Forget(PieceController piece)
    {
        if (!_arrivals.Remove(piece, out var ring))
            return false;

        ring.Leave();
        return true;
    }

    private static Color FindRingColor(PieceController piece) => piece switch
    {
        PresenceController presence => Palette.OfSpirit(presence.OwnerSpiritController?.Identifier),
        { IsBlight: true } => BlightRing,
        { IsZezir: true } => ZezirLight,
        _ => Color.Mix(Palette.Threat, Color.White, 0.4f),
    };

    private static Color FindLight(PieceController piece) => piece switch
    {
        PresenceController presence => Palette.OfSpirit(presence.OwnerSpiritController?.Identifier),
        { IsZezir: true } => ZezirLight,
        _ => InvaderLight,
    };

    private static Sprite? FindIcon(PieceController piece) => Assets.Sprite("icons/" + piece switch
    {
        { IsPresence: true } => "Presence",
        { IsBlight: true } => "Blight",
        { IsZezir: true } => "Zezir",
        { IsExplorer: true } => "Explorer",
        { IsTown: true } => "Town",
        _ => "City",
    });

    /// <summary>Of the piece, where stars are seen best.</summary>
    private static Vector3 FindTop(PieceView view)
    {
        const float share = 0.7f;

        if (view.Rect != null)
            return Vector3.Transform(new Vector3(0, view.Rect.Size.Y * (share - 0.5f), 0), view.Node.World);

        var top = view.MeshRenderer!.Mesh.Maximum * share;
        return Vector3.Transform(new Vector3(0, top.Y, top.Z - view.ZOffset), view.Node.World);
    }

    /// <summary>A length of the island in that of the view.</summary>
    private static float FindUnit(LandView land) => land is LandView2D ? MapTemplates.UnitsPerLength : 1;

    /// <summary>Where most room is, in the world.</summary>
    private static Vector3 FindMiddle(LandView land) => land is LandView2D flat
        ? flat.BoundingBox.Position
        : Vector3.Transform(land.GetCenterLocalPosition() + land.SpiritHomeOffset, land.Node.World);
}
