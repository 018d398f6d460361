/*
 * Opens the area for revealed cards and waits while they are brought there, starting from the view
 * of their former location if there is one. Without a location the origin stays null, and the
 * count at the end is skipped.
 */
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>Cards fly from their deck and turn over, for a spirit to choose from.</summary>
public class RevealCardsActionView : GameActionView<RevealCardsAction>
{
    public override bool ImplementsDidPerformAction => true;

    protected override Routine DidPerform(RevealCardsAction action)
    {
        Log.Debug("RevealCardsActionView: location = " + action.LocationBeforeBeingRevealed);
        var origin = action.LocationBeforeBeingRevealed is { } location ? GameViewController.FindLocationView(location) : null;
        RevealedCardsArea.Open();
        yield return Start(RevealedCardsArea.RevealCardsAnimated(action.CardsBeingRevealed, action.SpiritRevealingCards, origin));
        origin?.UpdateCardCount();
    }
}
