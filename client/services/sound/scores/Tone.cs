namespace Quillmarsh.Emberveil.View.Synthesis;

/// <summary>A note as one player has played it, ready to be mixed.</summary>
/// <param name="Part">Its place and its share of the room.</param>
/// <param name="Sound">On a tape that the next notes need again.</param>
/// <param name="Start">Samples from the beginning of the piece.</param>
/// <param name="Spread">Where among several players this one stands, from −1 to 1.</param>
internal readonly record struct Tone(Part Part, Memory<float> Sound, int Start, double Spread);
