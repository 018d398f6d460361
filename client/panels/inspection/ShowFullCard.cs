/*
 * Hands the main view's card to the full card panel, with the side taken from
 * OverrideShowFrontSide or, while that is null, from ShouldAllowViewingFlipSide.
 */
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>Opens a card at full size.</summary>
public class ShowFullCard : ShowFull<CardController, CardView>
{
    protected override CardController? GetThingToShow() => MainView!.Card;

    protected override void ShowThing(CardController thing) =>
        FullCardPanel!.ShowCard(thing, OverrideShowFrontSide ?? CardViewFactory.ShouldAllowViewingFlipSide(thing), Context);
}
