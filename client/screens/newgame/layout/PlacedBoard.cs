namespace Quillmarsh.Emberveil.View;

/// <summary>A board of the island that is being built, and how it lies.</summary>
public readonly record struct PlacedBoard(string Name, BoardPose Pose);
