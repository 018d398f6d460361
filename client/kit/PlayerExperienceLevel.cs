namespace Quillmarsh.Emberveil.View;

/// <summary>How well the player knows the game, as he says himself. The numbers are stored with his preferences.</summary>
public enum PlayerExperienceLevel
{
    Beginner = 0,
    Intermediate = 1,
    Expert = 2,
}
