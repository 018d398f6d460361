/*
 * Lists scenes that let a seeded game play itself until a predicate accepts one of its actions,
 * and then show the moments after it. EventScene asks the predicate twice: first in games without
 * a screen, to find a seed in which the event comes, then in the game on the screen, to note when
 * it begins. A predicate must therefore only look at the action and its game, and change neither.
 * Short conditions stand in their rows, longer ones in the methods below.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Gallery;

namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>What the invaders and the spirits do on the island, one row each.</summary>
public sealed class Events : ISceneTable
{
    /// <summary>
    /// With 0.3 seconds between pages, the film runs from 0 to 119 * 0.3 = 35.7 seconds after the
    /// event.
    /// </summary>
    private const int FilmPages = 120;

    /// <summary>
    /// Turn counts from 0, so Turn = 2 passes over events of the first two turns. The boards also
    /// set how many spirits play when none are named: one for "A", two for "A B" and still two for
    /// "A B C D".
    /// </summary>
    public IEnumerable<GalleryScene> Scenes =>
    [
        new EventScene("event-ravage", "A", 0.3f, 0.8f, 1.2f, 1.6f, 2, 2.6f) { Turn = 1, Event = action => action is RavageAction { LandBeingRavaged.HasZezir: true } },
        new EventScene("event-ravages", "A C", 0.2f, 0.8f, 1.1f, 1.4f, 2, 2.6f) { Seed = 3, Turn = 2, Event = action => action is RavageAction },
        new EventScene("event-blight", "B D", 0, 0.1f, 0.2f, 0.3f) { Seed = 4, Event = action => action is AddBlightAction { SourceRavageAction: not null } },
        new EventScene("event-build", "A B C D", 0.1f, 0.4f, 0.7f, 1) { Seed = 3, Turn = 2, Event = action => action is BuildAction },
        new EventScene("event-explore", "A B", 0.1f, 0.4f, 0.7f, 1, 1.4f) { Seed = 3, Turn = 2, Event = action => action is ExploreAction },
        new EventScene("event-power", "A", 0.05f, 0.2f, 0.5f, 0.8f, 1.1f) { Seed = 2, Event = IsPowerAgainstTown },
        new EventScene("event-boon", "A B", 0.05f, 0.2f, 0.5f) { Event = action => action is UsePowerAction { PowerTarget: SpiritController } },
        new EventScene("event-presence-new", "A", 0.1f, 0.3f, 0.48f, 0.52f, 0.6f, 1) { Turn = 1, Event = action => action is MovePresenceAction { IsSpiritHome: false } },
        new EventScene("event-spreading", "B D", 0, 0.1f, 0.2f, 0.4f) { Event = action => action is AddBlightAction { IsFromCascade: true } },
        new EventScene("event-reveal", "A", 0.1f, 0.3f, 0.6f, 0.9f, 1.2f, 1.5f, 1.8f) { Turn = 1, Event = action => action is RevealCardsAction },
        new EventScene("event-asked-fear", "A B", 1, 1.6f) { ReadingPause = 2, Event = IsBeforeFear },
        new EventScene("event-asked-blight", "A B", 1.6f, 2.6f) { ReadingPause = 2, Event = static action => action is AddBlightAction && action.GameController!.BlightCardController!.BlightLocation.NumberOfPieces == 1 },
        new EventScene("film-year", "A", [.. Enumerable.Range(0, FilmPages).Select(static page => 0.3f * page)]) { Seed = 2, Turn = 2, ReadingPause = 1, Event = IsNewYear },
        new EventScene("event-map", "B D", 0.1f, 0.3f, 0.6f, 1.2f) { Seed = 4, Style = BoardStyle.Classic2D, Event = action => action is RavageAction },
    ];

    /// <summary>
    /// A null anywhere along the nested pattern makes it false and throws nothing. At least one
    /// fear card must be earned and the blight card still unflipped.
    /// </summary>
    private static bool IsBeforeFear(GameAction action) =>
        action is ChangeStateAction { ToStateController: { StateType: StateType.BlightedIsland, GameController: { FearEarned.NumberOfCards: > 0, BlightCardController.IsFlipped: false } } };

    /// <summary>
    /// The row that uses it sets Turn = 2, so earlier changes into this state don't count.
    /// </summary>
    private static bool IsNewYear(GameAction action) => action is ChangeStateAction { ToStateController.StateType: StateType.SpiritPhase };

    /// <summary>
    /// Destruction without a power behind it, as in a ravage, is left out. One town among several
    /// pieces is enough; an empty list gives false.
    /// </summary>
    private static bool IsPowerAgainstTown(GameAction action) =>
        action is DestroyPiecesAction { SourceUsePowerAction: not null } destruction && destruction.PiecesBeingDestroyed.Any(piece => piece.IsTown);
}
