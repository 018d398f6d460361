using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>How a game has ended, in a sentence or two.</summary>
public static class ResultTexts
{
    private const string ZezirInsurrection = "ZezirInsurrection", GuardTheIslesHeart = "GuardTheIslesHeart";
    private const string England = "TheKingdomOfEngland";

    private static readonly string[] DestroyedByTerrorLevel =
    [
        "The Invaders have been wiped off of the island entirely.",
        "All the Invader settlements have been destroyed, and their morale is not strong enough to weather this loss. They depart the island for their far-away home.",
        "The Invaders are deeply afraid, and no Cities remain to turn to for refuge. Their remaining populace swiftly evacuate the island.",
    ];

    /// <summary>For friends.</summary>
    public static string FindSharingText(bool isWin) =>
        isWin ? "I saved Emberveil from the Invaders! #Emberveil" : "The Invaders could not be stopped, and Emberveil was lost... #Emberveil";

    /// <summary>Nothing for endings without a text.</summary>
    public static string Find(EndingResult ending, GameController game) =>
        Find(ending, game.TerrorLevel, game.AdversaryController?.Identifier, game.ScenarioController?.Identifier);

    public static string Find(EndingResult ending, int terrorLevel, string? adversary, string? scenario) => ending switch
    {
        EndingResult.WinInvadersDestroyed => DestroyedByTerrorLevel.ElementAtOrDefault(terrorLevel - 1) ?? "",
        EndingResult.WinTerrorVictory => "The Invaders' morale has been broken through sheer terror. They flee the island as quickly as possible.",
        EndingResult.WinSacrificeVictory => "You are destroyed, but the Island, the Zezir, and many other Spirits survive...",
        EndingResult.WinScenario when scenario == ZezirInsurrection => "Surrounded and losing hope, the Invaders flee the island under cover of darkness.",
        EndingResult.LoseSpiritDestroyed => "The presence of a Spirit has completely disappeared, and the others cannot stop the Invaders alone...",
        EndingResult.LoseTimeRunsOut => "The waves of exploration continue without any end in sight, overwhelming the Island...",
        EndingResult.LoseTooMuchBlight => "The Island has become blighted past the point of no return...",
        EndingResult.LoseAdversary when adversary == England => "The proud & mighty capital stands as a beacon for an unending flow of Invaders...",
        EndingResult.LoseScenario when scenario == ZezirInsurrection => "Scattered and broken, the few remaining Zezir cannot hope to survive...",
        EndingResult.LoseScenario when scenario == GuardTheIslesHeart => "The heart of the island has been shattered by the growing presence of the Invaders...",
        _ => "",
    };
}
