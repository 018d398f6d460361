namespace Quillmarsh.Emberveil.Engine;

/// <summary>Whose rules perform a top-level action.</summary>
public enum RuleActionType
{
    SpiritAction = 0,
    InvaderAction = 1,
    FearAction = 2,
    BlightAction = 3,
    ScenarioAction = 4,
}
