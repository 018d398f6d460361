using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>One use of a power, or one later reaction of it.</summary>
public sealed record PowerUse(
    BaseController Source,
    PowerTargetController? Target,
    Dictionary<ElementType, int>? Elements = null,
    bool ShouldSpendEnergy = false,
    LandController? SourceLand = null,
    List<PowerTargetController>? ExtraTargets = null)
{
    /// <summary>Where words act that name no land: the target land, or the land that was chosen for a part of the power.</summary>
    public LandController? Land { get; init; } = Target as LandController;

    /// <summary>The spirit that uses the power, also when it loses the card meanwhile.</summary>
    public SpiritController? Owner { get; init; }

    /// <summary>The spirit that answers the questions.</summary>
    public SpiritController? Decider { get; init; }

    /// <summary>Another rule has allowed this use; it was not the first of the turn.</summary>
    public bool IsRepeat { get; init; }
}
