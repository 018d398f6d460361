using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Play;

namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>Real games for the gallery, played by themselves up to some point.</summary>
public static class GalleryGame
{
    public static readonly string[] TwoSpirits = ["RiverSurgesInSunlight", "VitalStrengthOfTheEarth"];

    /// <summary>Plays until the state of the turn (0 = the first) has begun. The same arguments always give the same position.</summary>
    public static GameController Play(int seed, IReadOnlyList<string> boards, IReadOnlyList<string> spirits, int turn, StateType state, string? adversary = null, string? scenario = null)
    {
        var game = PlayableContent.CreateGame(seed, boards, spirits, adversary, adversary == null ? null : 3, scenario);
        var driver = new GameDriver(game, rules => new GreedyPlayer(rules, seed));

        while (!driver.IsOver && (driver.Rules.TurnIndex < turn || driver.Rules.Game.State?.StateType != state))
            driver.Step();

        return driver.Problem == null ? driver.Rules : throw new InvalidOperationException(driver.Problem);
    }
}
