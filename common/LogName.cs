namespace Quillmarsh.Emberveil.Common;

/// <summary>The channels of debug messages, which are switched on and off one by one.</summary>
public enum LogName
{
    Default = 0,
    InitiatedAction = 1,
    InitiatedDamage = 2,
    MegaComputer = 3,
    Pretend = 4,
    ResolvedAction = 5,
    VeryVerboseDebugging = 6,
    AutoDecide = 7,
    BacklashField = 8,
    Profiling = 9,
    FastRoutines = 10,
    TriggerManager = 11,
    TriggerManagerRedirect = 12,
    StatusEffect = 13,
    MireAndMoth = 14,
    ActionInfo = 15,
    Temporary = 16,
    NonProduction = 17,
}
