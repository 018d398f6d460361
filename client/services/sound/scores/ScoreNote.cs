namespace Quillmarsh.Emberveil.View.Synthesis;

/// <summary>A note as it is written; start and length in seconds.</summary>
/// <param name="SlideFrom">The pitch of the note before if the two are slurred, otherwise 0.</param>
/// <param name="Strength">0 to 1.</param>
internal readonly record struct ScoreNote(double Start, double Length, int Pitch, int SlideFrom, float Strength);
