/*
 * Lets damage rules treat island pieces and lands alike, with real and pretend damage kept as
 * separate figures and a flag to say which health is wanted.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>Whatever takes damage: a piece of the island or a land.</summary>
public interface DamageTargetController
{
    int MaxHealth { get; }
    int DamageTaken { get; }
    int CurrentHealth { get; }
    void SetDamageTaken(int damageTaken);
    string? Title { get; }
    string? Identifier { get; }
    bool IsIslandPiece { get; }
    bool IsLand { get; }
    int PretendDamageTaken { get; }
    int CurrentPretendHealth { get; }
    int GetCurrentHealth(bool usePretendHealth);
    DamageTarget DamageTargetModel { get; }
}
