using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>Whatever deals damage: a piece, a spirit, a power or the scenario.</summary>
public interface DamageSourceController
{
    DamageSource DamageSourceModel { get; }
    int? DamageToDeal { get; }
    string? Identifier { get; }
    string? Title { get; }
    bool IsIslandPiece { get; }
    bool IsSpirit { get; }
    bool IsPower { get; }
    bool IsScenario { get; }
}
