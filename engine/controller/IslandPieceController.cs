/*
 * Adds rules to an IslandPiece, whose model owns health, damage and strife. Pretend damage is
 * tallied here instead, added by TakePretendDamage and cleared by ResetPretendDamage. Construction
 * also makes a controller for the location of the piece's tokens and registers it with the game if
 * there is one.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>One of the Zezir or an invader: it takes and deals damage and may carry strife.</summary>
public class IslandPieceController : PieceController, DamageTargetController, DamageSourceController
{
    public IslandPieceController(GameController? gameController, IslandPiece piece)
        : base(gameController, piece)
    {
        // Made even without a game controller; only the registration below is skipped then.
        TokenLocation = LocationControllerFactory.CreateLocationController(gameController, piece.TokenLocation);
        gameController?.AddLocationController(piece.TokenLocation, TokenLocation);
    }

    /// <summary>
    /// A piece titled Town with 1 damage reads Town (1); without damage the title stays bare.
    /// </summary>
    public override string? Title => DamageTaken > 0 ? $"{base.Title} ({DamageTaken})" : base.Title;

    public IslandPiece IslandPiece => (IslandPiece)Piece;
    public IslandPieceType IslandPieceType => IslandPiece.IslandPieceType;

    /// <summary>Where its strife stands.</summary>
    public LocationController TokenLocation { get; }

    public override bool IsInPlay => IsOnIsland;

    public int MaxHealth => IslandPiece.MaxHealth;
    public int NormalMaxHealth => IslandPiece.NormalMaxHealth;
    public int DamageTaken => IslandPiece.DamageTaken;
    public int CurrentHealth => IslandPiece.CurrentHealth;

    /// <summary>Damage that a rule only pretends to deal. Not saved.</summary>
    public int PretendDamage { get; private set; }
    public int PretendDamageTaken => DamageTaken + PretendDamage;
    /// <summary>
    /// Not held at zero: with 2 health left and 3 pretend damage this gives -1.
    /// </summary>
    public int CurrentPretendHealth => CurrentHealth - PretendDamage;

    /// <summary>
    /// The game's answer comes first, and 0 from it stands; only null falls back to the model's
    /// number.
    /// </summary>
    public int? DamageToDeal => GameController?.GetAmountOfDamageDealtByIslandPiece(this) ?? IslandPiece.DamageToDeal;
    public DamageTarget DamageTargetModel => IslandPiece;
    public DamageSource DamageSourceModel => IslandPiece;
    public bool IsLand => false;
    public bool IsSpirit => false;
    public bool IsPower => false;
    public bool IsScenario => false;

    public IEnumerable<TokenController> Strifes => TokenLocation.Strifes;
    public bool HasStrife => IslandPiece.HasStrife;
    public int NumberOfStrifes => IslandPiece.NumberOfStrifes;

    public int GetCurrentHealth(bool usePretendHealth) => usePretendHealth ? CurrentPretendHealth : CurrentHealth;

    /// <summary>
    /// Adds to what is already there: 1 and then 2 make 3. Real damage is untouched.
    /// </summary>
    public void TakePretendDamage(int damage) => PretendDamage += damage;

    /// <summary>
    /// Without this, earlier pretend damage would go on lowering CurrentPretendHealth.
    /// </summary>
    public void ResetPretendDamage() => PretendDamage = 0;

    /// <summary>
    /// Changes nothing and throws nothing, so the warning in the log is the only sign of such a
    /// call.
    /// </summary>
    public void SetDamageTaken(int damageTaken) =>
        Log.Warning($"{GetType().Name}.SetDamageTaken was called directly, but this change can only be done in the model.");

    public void ModifyMaxHealth(int healthModifier) => IslandPiece.ModifyMaxHealth(healthModifier);

    /// <summary>
    /// False for null or where ToLand gives null; otherwise being in play decides alone.
    /// </summary>
    public bool IsLandLegalForIslandPiece(LocationController? land) => land?.ToLand() is { } destination && IsLandInPlay(destination);
}
