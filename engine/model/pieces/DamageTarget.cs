namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>What can take damage: an island piece or a land.</summary>
public interface DamageTarget
{
    int MaxHealth { get; }
    int DamageTaken { get; }
    int CurrentHealth { get; }
    void SetDamageTaken(int damageTaken);
    string? Title { get; }
    string? Identifier { get; }
    bool IsIslandPiece { get; }
    bool IsLand { get; }
}
