/*
 * Lets AddCardViewHere build cards and spirits from nothing but an identifier and a flag for the
 * kind. Show gives each one a place of its own, runs a frame and returns the single node that
 * appeared there, on which the test looks for the view of the right type.
 */
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Tests.Client.GamePanels;

/// <summary>Cards and spirits that are shown without a game around them.</summary>
public sealed class DecorationTests : ViewTest
{
    [Fact]
    public void ACardOfAnyKindStandsByItself()
    {
        // Without a flag the identifier is taken as that of a power card.
        var drought = Show("Drought");
        Assert.Equal("Drought", drought.Get<PowerCardView>()!.PowerCard!.Identifier);
        Assert.NotNull(Show("MemoryFadesToDust", static here => here.IsBlightCard = true).Get<BlightCardView>());
        Assert.NotNull(Show("TallTalesOfSavagery", static here => here.IsFearCard = true).Get<FearCardView>());
        Assert.NotNull(Show("Jungle1", static here => here.IsInvaderCard = true).Get<InvaderCardView>());
        Assert.NotNull(Show("TheKingdomOfSweden", static here => here.IsAdversary = true).Get<AdversaryCardView>());
        Assert.NotNull(Show("Blitz", static here => here.IsScenario = true).Get<ScenarioCardView>());
        Assert.NotNull(Show("RiverSurgesInSunlight", static here => here.IsSpirit = true).Get<SpiritView>());
    }

    private Node Show(string identifier, Action<AddCardViewHere>? set = null)
    {
        var place = Node.Ui("Place", Root);
        place.Add<AddCardViewHere>(here =>
        {
            here.CardIdentifier = identifier;
            set?.Invoke(here);
        });
        Frame();
        // Fails both when nothing was built and when more than one node was.
        return Assert.Single(place.Children);
    }
}
