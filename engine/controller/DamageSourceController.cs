using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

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
