/*
 * Sorts status effects by a rough kind. RepeatPower is also what an effect gets when its class
 * names no type.
 */
namespace Quillmarsh.Emberveil.Engine;

/// <summary>What a status effect does.</summary>
public enum StatusEffectType
{
    RepeatPower = 0,
    SkipInvaderActions = 1,
    CancelAction = 2,
    ModifyPowerSpeed = 3,
    ZezirSimultaneousDamage = 4,
    AdjustHealth = 5,
    Defend = 6,
    IncreaseDamage = 7,
    ForgetPower = 8,
    ChangeRavageTarget = 9,
    ModifyExploreSources = 10,
}
