namespace Quillmarsh.Emberveil.View.Synthesis;

/// <summary>A note as one player has played it, ready to be mixed.</summary>
/// <param name="Part">Its place and its share of the room.</param>
/// <param name="Tape">It begins with the sound; the next notes need it again.</param>
/// <param name="Length">Of the sound.</param>
/// <param name="Start">Samples from the beginning of the piece.</param>
/// <param name="Spread">Where among several players this one stands, from −1 to 1.</param>
internal readonly record struct Tone(Part Part, Tape Tape, int Length, int Start, double Spread);
