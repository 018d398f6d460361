namespace Quillmarsh.Emberveil.View.Synthesis;

/// <summary>A note for one player.</summary>
/// <param name="Part">His instrument and its place.</param>
/// <param name="Note">What is written.</param>
/// <param name="Player">Which of several players he is.</param>
/// <param name="Seed">Makes him a little different from the others.</param>
internal readonly record struct Cue(Part Part, ScoreNote Note, int Player, int Seed);
