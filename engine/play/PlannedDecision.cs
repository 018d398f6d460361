namespace Quillmarsh.Emberveil.Engine.Play;

/// <summary>What a plan was asked, and the number of the choice that it took.</summary>
public sealed record PlannedDecision(int Turn, string Question, IReadOnlyList<(string Name, double Bonus)> Choices, int Chosen);
