namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>What can deal damage: an island piece, a spirit, a power or the scenario.</summary>
public interface DamageSource
{
    /// <summary>The damage it deals by itself; none where a rule names the amount.</summary>
    int? DamageToDeal { get; }
    string? Identifier { get; }
    string? Title { get; }
    bool IsIslandPiece { get; }
    bool IsSpirit { get; }
    bool IsPower { get; }
    bool IsScenario { get; }
}
