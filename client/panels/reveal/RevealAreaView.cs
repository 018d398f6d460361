using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>The floating panel with cards that a spirit may gain. Several spirits have a tab each.</summary>
public class RevealAreaView : BaseView
{
    public void AddGainPowerCardTab(SpiritController spirit, IEnumerable<CardController> cards)
    {
    }

    public void ShowTabForSpirit(SpiritController spirit)
    {
    }

    public void ShowForSpiritView(SpiritView spiritView)
    {
    }

    public void RevealCardsImmediate(IEnumerable<CardController> cards, SpiritController spirit)
    {
    }

    public Routine RevealCardsAnimated(IEnumerable<CardController> cards, SpiritController spirit, LocationView? originLocationView)
    {
        yield break;
    }

    public bool IsShowingCards(SpiritController spirit, IEnumerable<CardController> cards) => false;

    public bool IsShowingForSpirit(SpiritController spirit) => false;

    public CardView? FindCardView(CardController card) => null;

    public PowerView? FindPowerView(PowerController power) => null;

    public LocationView? FindLocationView(LocationController location) => null;

    /// <summary>The panels of the spirits then offer to bring it back.</summary>
    public void Minimize()
    {
    }

    public void Restore()
    {
    }

    /// <summary>For another game.</summary>
    public void ResetAndClear() => Node.SetActive(false);

    public void ClearLocation(LocationController location, bool hideIfEmpty)
    {
    }
}
