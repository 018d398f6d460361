/*
 * Makes a card the game's current terror level card and then moves it out of play.
 */
namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>The invaders fear the spirits more than before.</summary>
public class SetTerrorLevelCardAction(GameController gameController, BaseController? source, TerrorLevelCardController terrorLevelCard)
    : GameAction(gameController, source)
{
    public TerrorLevelCardController TerrorLevelCardBeingSet { get; } = terrorLevelCard;

    public override Routine DoActionRoutine()
    {
        // The model is set before the move, so the game already holds the new card while the move
        // is carried out.
        Game.SetTerrorLevelCard(TerrorLevelCardBeingSet.TerrorLevelCard);
        yield return Do(Rules.MoveCard(this, TerrorLevelCardBeingSet, Rules.OutOfGame, MoveCardReason.SettingTerrorLevel));
    }

    public override string ToFriendlyString(bool pastTense) => $"Terror level is now {TerrorLevelCardBeingSet.Title}!";
}
