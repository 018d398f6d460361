namespace Quillmarsh.Emberveil.Engine;

/// <summary>How far a spirit has come through the spirit phase.</summary>
public enum SpiritPhaseStatus
{
    Grow = 0,
    GainEnergy = 1,
    PlayPayPower = 2,
    Complete = 3,
}
