namespace Quillmarsh.Emberveil.View;

/// <summary>How the lead changes at a switch point.</summary>
public enum SwitchPolicy
{
    AlwaysSwitch = 0,
    SpiritActivity = 1,
    NeverSwitch = 2,
}
