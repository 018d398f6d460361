using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Opens a card at full size.</summary>
public class ShowFullCard : ShowFull<CardController, CardView>
{
    /// <summary>Cards that are only looked at open by a left click, too.</summary>
    public static void AllowLeftClicks(Node below)
    {
        var openers = new List<ShowFullCard>();
        below.GetInChildren(openers, inactive: true);
        openers.ForEach(static opener => opener.AllowLeftClick = true);
    }

    protected override CardController? GetThingToShow() => MainView!.Card;

    protected override void ShowThing(CardController thing) =>
        FullCardPanel!.ShowCard(thing, OverrideShowFrontSide ?? CardViewFactory.ShouldAllowViewingFlipSide(thing), Context);
}
