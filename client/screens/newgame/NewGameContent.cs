namespace Quillmarsh.Emberveil.View;

/// <summary>What the player can choose among while setting up a game.</summary>
public sealed record NewGameContent(IReadOnlyList<string> Spirits, IReadOnlyList<string> Adversaries, IReadOnlyList<string> Scenarios)
{
    /// <summary>Everything that has rules.</summary>
    public static NewGameContent All => new(GameConstants.AvailableSpirits, GameConstants.AvailableAdversaries, GameConstants.AvailableScenarios);

    /// <summary>Every board needs a spirit.</summary>
    public int MaxBoards => Math.Min(Spirits.Count, GameConstants.AvailableBalancedBoards.Count);
}
