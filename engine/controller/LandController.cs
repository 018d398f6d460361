using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class LandController(GameController? gameController, Land land) : LocationController(gameController, land), DamageTargetController, PowerTargetController
{
    public override string? ToString() => Land.Title;
    public override int NumberOfStrifes => throw new NotImplementedException();
    public Land Land => (Land)Location;
    public PowerTarget PowerTarget => Land;
    public DamageTarget DamageTargetModel => Land;
    public IslandBoardController? OwnerBoard => throw new NotImplementedException();
    public bool IsInPlay => throw new NotImplementedException();
    public LandType LandType => throw new NotImplementedException();
    public int LandNumber => throw new NotImplementedException();
    public IEnumerable<int> AdjacentLandNumbers => throw new NotImplementedException();
    public IEnumerable<string>? CornerLandForBoards => throw new NotImplementedException();
    public bool IsOcean => throw new NotImplementedException();
    public bool IsJungle => throw new NotImplementedException();
    public bool IsMountain => throw new NotImplementedException();
    public bool IsSands => throw new NotImplementedException();
    public bool IsWetland => throw new NotImplementedException();
    public int MaxHealth => Land.MaxHealth;
    public int DamageTaken => Land.DamageTaken;
    public int CurrentHealth => Land.CurrentHealth;
    public int PretendDamageTaken => throw new NotImplementedException();
    public int CurrentPretendHealth => throw new NotImplementedException();
    public int GetCurrentHealth(bool usePretendHealth) => throw new NotImplementedException();
    public void SetDamageTaken(int damageTaken) => throw new NotImplementedException();
    public bool IsIslandPiece => false;
    public List<DamageTargetController> DamageTargets => throw new NotImplementedException();
    public int DefenseValue => throw new NotImplementedException();
    public IEnumerable<IslandPieceController> GetPiecesWithStrife(IslandPieceType? type = null) => throw new NotImplementedException();
    public IReadOnlyList<LandController> GetAdjacentLands(BaseController? source, bool includeOutOfPlayLands = false) => throw new NotImplementedException();
    public bool HasInvadersOnAdjacentLands(bool? explorers = null, bool? towns = null, bool? cities = null) => throw new NotImplementedException();
    public bool IsCoastal(BaseController? source) => throw new NotImplementedException();
    public bool IsInland(BaseController? source) => !IsCoastal(source);
    public bool DoesMatchTargetType(BaseController? source, TargetType targetType) => throw new NotImplementedException();
}
