using Quillmarsh.Emberveil.Engine;

namespace Quillmarsh.Emberveil.Simulate;

/// <summary>What came of one played game.</summary>
internal sealed record GameResult(
    int Seed, IReadOnlyList<string> Spirits, EndingResult? Ending, IReadOnlyList<string> Errors, int Resumed, IReadOnlyList<string> Differences, string Story);
