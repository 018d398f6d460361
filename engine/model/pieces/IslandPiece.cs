namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>A piece with health: one of the Zezir or an invader. It carries its strife in a location of its own.</summary>
public sealed class IslandPiece : Piece, DamageTarget, DamageSource
{
    public IslandPiece(Game game, Location? ownerLocation, IslandPieceType type, int maxHealth)
        : base(ownerLocation)
    {
        IslandPieceType = type;
        MaxHealth = maxHealth;
        game.AssignInstanceIdentifier(this);
        Identifier = $"{type}{InstanceIdentifier}";
        TokenLocation = CreateTokenLocation();
    }

    public int MaxHealth { get; private set; }
    public int DamageTaken { get; private set; }
    public IslandPieceType IslandPieceType { get; private set; }

    /// <summary>The number within its kind, from 1.</summary>
    public int InstanceIdentifier { get; internal set; }
    public Location TokenLocation { get; private set; }

    public override string? Title => $"{IslandPieceType} {InstanceIdentifier}";
    public override PieceType PieceType => PieceType.IslandPiece;

    public int CurrentHealth => MaxHealth - DamageTaken;

    /// <summary>The health without any rule that changes it.</summary>
    public int NormalMaxHealth => IslandPieceType switch
    {
        IslandPieceType.Zezir => Constants.ZezirHealth,
        IslandPieceType.Explorer => Constants.ExplorerHealth,
        IslandPieceType.Town => Constants.TownHealth,
        IslandPieceType.City => Constants.CityHealth,
        _ => 0,
    };

    /// <summary>A piece hits as hard as it is tough, whatever has happened to its health.</summary>
    public int? DamageToDeal => NormalMaxHealth;

    public bool IsZezir => IslandPieceType == IslandPieceType.Zezir;
    public bool IsExplorer => IslandPieceType == IslandPieceType.Explorer;
    public bool IsTown => IslandPieceType == IslandPieceType.Town;
    public bool IsCity => IslandPieceType == IslandPieceType.City;
    public bool IsInvader => IsExplorer || IsTown || IsCity;

    public int NumberOfStrifes => TokenLocation.NumberOfStrifes;
    public bool HasStrife => NumberOfStrifes > 0;

    public DamageTarget DamageTargetModel => this;
    public bool IsLand => false;
    public bool IsSpirit => false;
    public bool IsPower => false;
    public bool IsScenario => false;

    public void SetDamageTaken(int damageTaken) => DamageTaken = damageTaken;

    public void ModifyMaxHealth(int healthModifier) => MaxHealth += healthModifier;

    /// <summary>Old saves know no token locations.</summary>
    protected override void Deserialize() => TokenLocation ??= CreateTokenLocation();

    private Location CreateTokenLocation() => new(this, LocationType.Token, $"{Identifier}TokenLocation", $"{Title}'s Token Location");
}
