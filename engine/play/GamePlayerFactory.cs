using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.Engine.Play;

/// <summary>Makes a player by its name.</summary>
public static class GamePlayerFactory
{
    public static readonly IReadOnlyList<string> Names = ["random", "greedy", "careful", "idle"];

    /// <summary>The seed decides what the player leaves to chance.</summary>
    public static GamePlayer Create(string name, GameController rules, int seed) => name switch
    {
        "random" => new RandomPlayer(rules, seed),
        "greedy" => new GreedyPlayer(rules, seed),
        "careful" => new CarefulPlayer(rules, seed),
        "idle" => new IdlePlayer(rules),
        _ => throw new ArgumentException($"There is no player named {name}.", nameof(name)),
    };
}
