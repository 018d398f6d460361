namespace Quillmarsh.Emberveil.View;

/// <summary>What becomes of a dragged board if the player lets it go now.</summary>
public sealed record DropPlan
{
    /// <summary>The sides that will lie against each other. The first pair begins with a board of the island, all others with the dragged one.</summary>
    public IReadOnlyList<(string First, string Second)> Pairs { get; init; } = [];

    /// <summary>Where the board comes to lie.</summary>
    public BoardPose Pose { get; init; }

    /// <summary>It is held over the middle of the others: all boards will be laid out anew.</summary>
    public bool IsDefaultLayout { get; init; }

    public DropRefusal Refusal { get; init; }
}
