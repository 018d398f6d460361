using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class IslandPieceController(GameController? gameController, IslandPiece piece) : PieceController(gameController, piece), DamageTargetController, DamageSourceController
{
    public IslandPiece IslandPiece => (IslandPiece)Piece;
    public int PretendDamage { get; private set; }
    public LocationController TokenLocation => throw new NotImplementedException();
    public int MaxHealth => IslandPiece.MaxHealth;
    public int NormalMaxHealth => throw new NotImplementedException();
    public int DamageTaken => IslandPiece.DamageTaken;
    public int CurrentHealth => IslandPiece.CurrentHealth;
    public int PretendDamageTaken => DamageTaken + PretendDamage;
    public int CurrentPretendHealth => CurrentHealth - PretendDamage;
    public int GetCurrentHealth(bool usePretendHealth) => usePretendHealth ? CurrentPretendHealth : CurrentHealth;
    public void TakePretendDamage(int damage) => PretendDamage += damage;
    public void ResetPretendDamage() => PretendDamage = 0;
    public void SetDamageTaken(int damageTaken) => throw new NotImplementedException();
    public void ModifyMaxHealth(int healthModifier) => throw new NotImplementedException();
    public int? DamageToDeal => throw new NotImplementedException();
    public DamageTarget DamageTargetModel => IslandPiece;
    public DamageSource DamageSourceModel => IslandPiece;
    public bool IsLand => false;
    public bool IsSpirit => false;
    public bool IsPower => false;
    public bool IsScenario => false;
    public IslandPieceType IslandPieceType => throw new NotImplementedException();
    public IEnumerable<TokenController> Strifes => throw new NotImplementedException();
    public bool HasStrife => throw new NotImplementedException();
    public int NumberOfStrifes => throw new NotImplementedException();
    public bool IsLandLegalForIslandPiece(LocationController? land) => throw new NotImplementedException();
}
