/*
 * Gives typed access to a terror-level card, reading its level and victory conditions from the
 * model on each call.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>A terror-level card: it says what wins the game.</summary>
public class TerrorLevelCardController(GameController? gameController, TerrorLevelCard card) : CardController(gameController, card)
{
    public TerrorLevelCard TerrorLevelCard => (TerrorLevelCard)Card;
    public int TerrorLevel => TerrorLevelCard.TerrorLevel;
    /// <summary>
    /// A card without conditions gives an empty list, so callers can loop over it without a null
    /// check.
    /// </summary>
    public IReadOnlyList<VictoryCondition> VictoryConditions => TerrorLevelCard.VictoryConditions ?? [];
}
