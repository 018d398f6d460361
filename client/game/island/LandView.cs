using System.Numerics;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>One land of the island with its pieces and badges. The player clicks it or drops presence and powers on it.</summary>
public abstract partial class LandView : LocationView
{
    /// <summary>Spots where pieces stand.</summary>
    public readonly List<Placement> PiecePlacements = [];

    /// <summary>Made when the land is configured, unless the builder has set it.</summary>
    public DefendIndicator? DefendIndicator;

    public Label? LandNumberLabel;
    public Node? LandNumberBackground;

    /// <summary>From the land's centre to the stones of a spirit that is at home here.</summary>
    public Vector3 SpiritHomeOffset;

    // Handed over by the board.
    public Template<DefendIndicator>? DefendIndicatorPrefab;
    public Template<SpiritHomeIndicator>? SpiritHomeIndicatorPrefab;
    public Template<Label>? LandNumberLabelPrefab;

    /// <summary>The stones of a home lie on the ground.</summary>
    private const float HomeDepth = 0.01f;

    /// <summary>Pieces keep so far from the defend badge.</summary>
    private const float DefendClearance = 0.5f;

    private const float ScenarioLight = 0.8f;

    /// <summary>A small land keeps this many spots, even if the badge has less air.</summary>
    private const int FewestPlacements = 8;

    private readonly Dictionary<PieceController, PieceView> _pieceViews = [];
    private LandController? _land;
    private bool _hasScenarioBorder;

    public LandController Land => _land!;

    /// <summary>Made when a spirit is first at home here.</summary>
    public SpiritHomeIndicator? SpiritHomeIndicator { get; private set; }

    public override void Configure(
        LocationController location, Func<CardController, IReadOnlyList<CardController>>? contextCards = null, Func<CardController, bool>? cardFilter = null)
    {
        base.Configure(location, contextCards);
        _land = (LandController)location;
        Node.Name = _land.Identifier!;

        if (DefendIndicator == null && PiecePlacements.Count > 0)
            SetupDefendIndicator();

        if (DefendIndicator != null)
        {
            DefendIndicator.HasNumber = () => LandNumberLabel is { Node.IsActive: true };
            UpdateDefendIndicator();
        }

        if (LandNumberLabel != null)
            ShowName(LandNumberLabel, _land);

        SetUpright(LandNumberLabel?.Node);
        SetUpright(LandNumberBackground);

        foreach (var piece in _land.AllPieceControllers)
            AddPiece(piece, updateCountLabel: true);

        ShowSpiritHome(_land.Land.HomeOfSpirit?.Identifier, animated: false);

        if (_land.GameController?.ScenarioController is { } scenario && scenario.ScenarioLands.Contains(_land))
            ShowScenarioEffect(scenario);
    }

    /// <summary>Badge and number stand at the near side of the land; pieces keep away from them.</summary>
    public void SetupDefendIndicator()
    {
        var chosen = FindBadgeSpot();
        var place = chosen.Node.Position;

        var near = PiecePlacements.FindAll(placement => Vector3.Distance(placement.Node.Position, place) < DefendClearance)
            .OrderBy(placement => Vector3.Distance(placement.Node.Position, place))
            .Take(Math.Max(1, PiecePlacements.Count - FewestPlacements));

        foreach (var placement in near.ToList())
        {
            placement.Node.Name = "Ignored Placement";
            PiecePlacements.Remove(placement);
        }

        chosen.Node.Name = "Defend Placement";

        if (DefendIndicatorPrefab != null)
        {
            DefendIndicator = DefendIndicatorPrefab.Create(chosen.Node);
            DefendIndicator.Node.Name = "Defend Indicator " + Land.Identifier;
            DefendIndicator.IsMirrored = LandBadges.IsNarrowOnRight(FindGround(), new(place.X, place.Y));
        }

        if (LandNumberLabel == null && LandNumberLabelPrefab != null)
            LandNumberLabel = LandNumberLabelPrefab.Create(chosen.Node);
    }

    /// <summary>Whoever looks for a land learns that it is another one.</summary>
    public override void HandleClick() => Node.GetInParents<EventMarks>()?.RefuseLand();

    public void UpdateDefendIndicator() => FindDefendIndicator()?.ShowDefense(Land.DefenseValue);

    public void ShowStatusEffect(StatusEffectController effect, PowerView? source) => FindDefendIndicator()?.ShowStatusEffect(effect, source);

    /// <summary>For the whole game: a border of its own, and the sign of the scenario.</summary>
    public void ShowScenarioEffect(ScenarioController scenario)
    {
        FindDefendIndicator()?.ShowScenarioEffect(scenario);

        if (_hasScenarioBorder)
            return;

        _hasScenarioBorder = true;
        var (light, edge) = GroundPicture.Around(this);
        light.Color = Palette.Gold.WithAlpha(ScenarioLight);
        edge?.Color = Palette.Gold;
    }

    public void HideStatusEffect(StatusEffectController effect) => FindDefendIndicator()?.HideStatusEffect(effect);

    /// <summary>The first spirit that is shown keeps the land.</summary>
    public void ShowSpiritHome(string? spiritID, bool animated)
    {
        if (spiritID == null)
            return;

        if (SpiritHomeIndicator == null && SpiritHomeIndicatorPrefab != null)
        {
            SpiritHomeIndicator = SpiritHomeIndicatorPrefab.Create(Node);
            SpiritHomeIndicator.Node.LocalPosition = GetCenterLocalPosition() + SpiritHomeOffset + new Vector3(0, 0, HomeDepth);
            SpiritHomeIndicator.Node.LocalScale = new(HomeScale);
            SpiritHomeIndicator.Node.ToFirst();
            SpiritHomeIndicator.Node.SetActive(false);
        }

        if (SpiritHomeIndicator is not { Node.IsActive: false } indicator)
            return;

        indicator.Node.SetActive(true);
        indicator.Configure(spiritID);
        SetUpright(indicator.Node);

        if (!animated)
            return;

        indicator.Fade(0, 0);

        // On the flat map a group fades, which is translucent as it is.
        indicator.Fade(indicator.Image == null ? indicator.Opacity : 1, GameConstants.FadeDuration);
    }

    public virtual void ShowLandNumber(bool show)
    {
        LandNumberLabel?.Node.SetActive(show);
        LandNumberBackground?.SetActive(show);
        DefendIndicator?.Arrange();
    }

    /// <summary>It can be chosen, or shines for another reason.</summary>
    internal bool IsLit
    {
        get
        {
            for (int i = 0; i < HighlightGraphics.Length; i++)
                if (HighlightGraphics[i] is { IsHighlighted: true })
                    return true;

            return false;
        }
    }

    /// <summary>The pointer is on it, and a click or a drop would choose it.</summary>
    internal bool IsMeant => IsUnderPointer && (CanBeClicked || FindAcceptedDrag() != null);

    protected virtual float HomeScale => 1;

    /// <summary>No panel lies between.</summary>
    protected internal abstract bool IsUnderPointer { get; }

    protected BaseView? FindAcceptedDrag() =>
        DraggingView is { } dragged && _dropActivations.Any(activation => AcceptsDroppedView(dragged, activation)) ? dragged : null;

    /// <summary>In the world, seen from above.</summary>
    internal virtual LandArea FindGround()
    {
        var world = Node.World;
        return new(LandOutlines.Get(Land.OwnerBoard!.Identifier!)[Land.LandNumber].Select(point => Vector3.Transform(new Vector3(point, 0), world)).Select(static point => new Vector2(point.X, point.Y)));
    }

    /// <summary>Of the ground, in the world.</summary>
    internal virtual float FindHeight() => Vector3.Transform(new Vector3(0, 0, BoardMeshes.GetHeight(Land.LandType)), Node.World).Z;

    /// <summary>In the land's own frame.</summary>
    public virtual Vector3 GetCenterLocalPosition() => Vector3.Zero;

    /// <summary>In the world: a town or city of the land, otherwise its centre.</summary>
    public virtual Vector3 FindTownOrCityPosition()
    {
        if (_pieceViews.Values.FirstOrDefault(view => view is TownView or CityView) is not { } view)
            return Vector3.Transform(GetCenterLocalPosition(), Node.World);

        Log.Debug("Found town/city: " + view);
        return view.Node.Position;
    }

    /// <summary>None for a piece that is not shown on this kind of land.</summary>
    public virtual PieceView? AddPiece(PieceController piece, bool updateCountLabel) => null;

    /// <summary>Where a new piece stands, and how far from that spot.</summary>
    public virtual Placement? GetAvailablePiecePlacement(PieceController piece, out Vector3 offset)
    {
        offset = Vector3.Zero;
        return null;
    }

    /// <summary>Pieces keep their places until they are let go, even when others leave.</summary>
    public virtual void HoldPlaces(bool hold)
    {
    }

    public PieceView? FindPieceView(PieceController piece) => _pieceViews.GetValueOrDefault(piece);

    public void AddPieceView(PieceView view) => _pieceViews[view.Piece] = view;

    public void RemovePieceView(PieceView view) => _pieceViews.Remove(view.Piece);

    /// <summary>The piece has left: its view goes, and the spot counts anew.</summary>
    public void TakeAwayPieceView(PieceView view)
    {
        var slot = view.FindPlacementSlot();
        RemovePieceView(view);
        view.Node.Destroy();
        slot?.UpdateCountLabel();
    }

    public virtual void UpdateAllPieceViews()
    {
        foreach (var view in _pieceViews.Values)
        {
            view.Configure(view.Piece, false);

            // Picks and moves have only changed the number that was shown before.
            view.UpdateCountLabel();
        }
    }

    /// <summary>Whatever way the board lies, texts and badges are read from below.</summary>
    protected static void SetUpright(Node? node)
    {
        if (node != null)
            node.Rotation = Quaternion.Identity;
    }

    /// <summary>The number, and for an ocean the name of its board. Long names stand on the water itself, in two lines.</summary>
    private static void ShowName(Label label, LandController land)
    {
        string name = land.LandNumber > 0 ? land.LandNumber.ToString() : land.OwnerBoard!.Identifier!;
        label.Text = name.Replace("North", "North\n", StringComparison.Ordinal);

        if (name.Length > 2 && label.Node.Get<Image>() is { } disc)
            disc.Enabled = false;
    }

    /// <summary>The nearest to the player at which badge and number lie on the land: one that stands on the border could belong to either side.</summary>
    private Placement FindBadgeSpot()
    {
        const float enough = 0.02f;
        var ground = FindGround();
        var spots = PiecePlacements.ConvertAll(spot => (Spot: spot, Air: LandBadges.FindAir(ground, new(spot.Node.Position.X, spot.Node.Position.Y))));
        var free = spots.FindAll(static entry => entry.Air > enough);

        if (free.Count == 0)
            return spots.MaxBy(static entry => entry.Air).Spot;

        // Spots of a row have been cast onto the land one by one: rounding must not tear the row apart.
        var row = free.GroupBy(static entry => MathF.Round(entry.Spot.Node.Position.Y, 2)).MinBy(static row => row.Key)!.OrderBy(static entry => entry.Spot.Node.Position.X).ToList();
        return row[row.Count / 2].Spot;
    }

    private DefendIndicator? FindDefendIndicator()
    {
        if (DefendIndicator == null)
            Log.Error("Defend indicator is null on land: " + Land.Identifier);

        return DefendIndicator;
    }
}
