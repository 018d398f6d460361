namespace Quillmarsh.Emberveil.Engine;

/// <summary>What an uncovered space of a presence track gives.</summary>
public enum TrackNodeType
{
    EnergyPerTurn = 0,
    CardPlaysPerTurn = 1,
    Element = 2,
    ReclaimCards = 3,
    CardPlaysPerTurnAndReclaimOne = 4,
}
