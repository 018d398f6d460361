namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>How far it is until the players lose by a rule of the scenario or the adversary.</summary>
/// <param name="Text">Counts it, in a few words.</param>
/// <param name="IsNear">It is time to do something about it.</param>
/// <param name="Lands">There it is decided. None where the whole island counts.</param>
public sealed record LossCount(string Text, bool IsNear, IReadOnlyList<LandController> Lands)
{
    /// <summary>For the plate, with its two short lines.</summary>
    public string ShortText { get; init; } = Text;
}
