namespace Quillmarsh.Emberveil.View;

/// <summary>What the music follows at the moment.</summary>
public enum MusicConfiguration
{
    Other = 0,
    Invaders = 1,
    SpiritPhase = 2,
    SpiritsActing = 3,
    GameOver = 4,
    Tutorial = 5,
}
