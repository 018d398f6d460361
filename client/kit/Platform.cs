namespace Quillmarsh.Emberveil.View;

/// <summary>What kind of device the game runs on.</summary>
public static class Platform
{
    /// <summary>Phones and tablets: taps instead of clicks. This game is made for the desktop, so it is always off outside tests.</summary>
    public static bool IsMobilePlatform { get; set; }
}
