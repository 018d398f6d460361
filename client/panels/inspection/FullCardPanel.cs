using System.Numerics;
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>Shows one card, spirit panel or board at full size while the game waits. Cards can be played and powers used from it.</summary>
public class FullCardPanel : BlockingPanel
{
    /// <summary>None on screens without a running game.</summary>
    public GameViewController? GameViewController;

    private CardView? _cardView;

    public virtual void ShowCard(CardController card, bool showFront, Func<CardController, IReadOnlyList<CardController>>? contextCards)
    {
        _cardView?.Node.Destroy();
        _cardView = CardViewFactory.CreateCardView(card, showFront ? CardViewFactory.CardViewType.FullCardFront : CardViewFactory.CardViewType.FullCardBack, Node);
    }

    public virtual void ShowSpirit(SpiritController spirit, bool showFront, Func<SpiritController, IReadOnlyList<SpiritController>>? contextSpirits) => Close();

    public virtual void ShowIslandBoard(
        IslandBoardController board, bool showFront, Quaternion rotation, Func<IslandBoardController, IReadOnlyList<IslandBoardController>>? contextBoards) =>
        Close();

    /// <summary>Bound to the ground around the card. The game goes on.</summary>
    public void Close() => Node.SetActive(false);

    /// <summary>The card has left its place.</summary>
    public void RemoveCardView(CardController card)
    {
    }

    public void UpdateSpiritInnatePowerViewsImmediate()
    {
    }

    // The enlarged cards of the hand follow their prompts.
    public void UpdateDisplayForPlayPowerCard(PlayPowerCardActivation play)
    {
    }

    public void DeactivateForPlayPowerCard(PlayPowerCardActivation play)
    {
    }

    public void DeactivateForSelectCard(SelectCardActivation selectCard)
    {
    }
}
