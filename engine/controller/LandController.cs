using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>A land with everything that rules ask about it: terrain, neighbours, defence and what a power may be aimed at.</summary>
public class LandController(GameController? gameController, Land land)
    : LocationController(gameController, land), DamageTargetController, PowerTargetController
{
    public override string? ToString() => Land.Title;

    public Land Land => (Land)Location;
    public PowerTarget PowerTarget => Land;
    public DamageTarget DamageTargetModel => Land;
    public IslandBoardController? OwnerBoard => FindIslandBoardController(Land.OwnerBoard);

    /// <summary>For the player: the names of the board and the land on the map, like "A3" or "NE5". An ocean has no number there.</summary>
    public string? NameOnMap => IsOcean ? Title : $"{Land.OwnerBoard.Title}{LandNumber}";

    /// <summary>Only whether the board is in play. Ask the game controller whether the land is.</summary>
    public bool IsInPlay => OwnerBoard?.IsInPlay == true;

    /// <summary>The printed terrain; other rules may let the land count as another one.</summary>
    public LandType LandType => Land.LandType;
    public int LandNumber => Land.LandNumber;
    public IEnumerable<int> AdjacentLandNumbers => Land.AdjacentLandNumbers;
    public IEnumerable<string>? CornerLandForBoards => Land.CornerLandForBoards;
    public int InitialZezir => Land.InitialZezir;
    public int InitialExplorers => Land.InitialExplorers;
    public int InitialTowns => Land.InitialTowns;
    public int InitialCities => Land.InitialCities;
    public int InitialBlight => Land.InitialBlight;

    /// <summary>An ocean stays one, whatever else it counts as.</summary>
    public bool IsOcean => LandType == LandType.Ocean;
    public bool IsJungle => CountsAs(LandType.Jungle);
    public bool IsMountain => CountsAs(LandType.Mountain);
    public bool IsSands => CountsAs(LandType.Sands);
    public bool IsWetland => CountsAs(LandType.Wetland);

    public int MaxHealth => Land.MaxHealth;
    public int DamageTaken => Land.DamageTaken;
    public int CurrentHealth => Land.CurrentHealth;

    /// <summary>Lands take no pretend damage.</summary>
    public int PretendDamageTaken => DamageTaken;
    public int CurrentPretendHealth => CurrentHealth;
    public bool IsIslandPiece => false;
    public List<DamageTargetController> DamageTargets => [.. IslandPieceControllersInPlay, this];
    public int DefenseValue => GameController?.GetLandDefenseValue(this) ?? 0;

    /// <summary>Strife stands on the pieces, not in the land.</summary>
    public override int NumberOfStrifes => GetPiecesWithStrife().Sum(piece => piece.NumberOfStrifes);

    public int GetCurrentHealth(bool usePretendHealth) => CurrentHealth;

    public void SetDamageTaken(int damageTaken) =>
        Log.Warning($"{GetType().Name}.SetDamageTaken was called directly, but this change can only be done in the model.");

    public IEnumerable<IslandPieceController> GetPiecesWithStrife(IslandPieceType? type = null) =>
        IslandPieceControllersInPlay.Where(piece => piece.HasStrife && (type == null || piece.IslandPieceType == type));

    public IReadOnlyList<LandController> GetAdjacentLands(BaseController? source, bool includeOutOfPlayLands = false) =>
        GameController?.IslandController.GetAdjacentLands(source, this, includeOutOfPlayLands) ?? [];

    public bool HasInvadersOnAdjacentLands(bool? explorers = null, bool? towns = null, bool? cities = null) =>
        GetAdjacentLands(source: null).Any(land => land.HasInvaders(explorers, towns, cities));

    /// <summary>Next to an ocean, even one that is out of play, or itself an ocean in play.</summary>
    public bool IsCoastal(BaseController? source)
    {
        if (GameController?.IsLandInPlay(source, this) != true)
            return false;

        var island = GameController.IslandController;
        return IsOcean || island.LandControllers.Any(land => land.IsOcean && island.AreAdjacent(land, this));
    }

    public bool IsInland(BaseController? source) => !IsCoastal(source);

    public bool DoesMatchTargetType(BaseController? source, TargetType targetType) => targetType switch
    {
        TargetType.AnyLand or TargetType.TwoLands => true,
        TargetType.Coastal => IsCoastal(source),
        TargetType.Inland => IsInland(source),
        TargetType.LandWithInvaders => HasInvaders(),
        TargetType.LandWithNoInvaders => !HasInvaders(),
        TargetType.Jungle => IsJungle,
        TargetType.Mountain => IsMountain,
        TargetType.Ocean => IsOcean,
        TargetType.Sands => IsSands,
        TargetType.Wetland => IsWetland,
        TargetType.LandWithZezir => HasZezir,
        TargetType.LandWithBlight => HasBlight,
        TargetType.LandWithNoBlight => !HasBlight,
        TargetType.JungleWetland => IsJungle || IsWetland,
        TargetType.MountainJungle => IsJungle || IsMountain,
        TargetType.LandWithCity => HasCities,
        TargetType.MountainWetland => IsMountain || IsWetland,
        TargetType.LandWithBlightAndInvaders => HasBlight && HasInvaders(),
        TargetType.JungleSands => IsJungle || IsSands,
        TargetType.CoastalOrWetland => IsWetland || IsCoastal(source),
        TargetType.SandsWetland => IsSands || IsWetland,
        TargetType.LandWithBeast => HasBeasts,
        TargetType.LandWithDisease => HasDiseases,
        _ => false,
    };

    private bool CountsAs(LandType type) => (GameController?.GetLandType(this) ?? LandType) == type;
}
