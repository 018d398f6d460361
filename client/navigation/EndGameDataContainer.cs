using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>The finished game, on its way to the screen that looks back on it.</summary>
public sealed class EndGameDataContainer : DataContainer<EndGameDataContainer>
{
    /// <summary>Leads to the game and to its result.</summary>
    public GameOverAction? GameOverAction { get; set; }

    public bool IsTutorialEnabled { get; set; }

    /// <summary>A game counts once.</summary>
    public bool SocialRecorded { get; set; }
}
