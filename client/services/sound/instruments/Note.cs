namespace Quillmarsh.Emberveil.View.Synthesis;

/// <summary>One note as an instrument is asked to play it.</summary>
/// <param name="Frequency">Hertz.</param>
/// <param name="Seconds">Written length, without the time that it rings on.</param>
/// <param name="Strength">0 to 1: louder and, with most instruments, brighter.</param>
/// <param name="SlideFrom">Frequency of the note before if the two are slurred, otherwise 0.</param>
/// <param name="Seed">Makes each note a little different, and the same whenever it is played.</param>
internal readonly record struct Note(double Frequency, double Seconds, float Strength, double SlideFrom, int Seed);
