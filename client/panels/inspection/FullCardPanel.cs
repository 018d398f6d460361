using System.Numerics;
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>Shows one card, spirit panel or board at full size while the game waits.</summary>
public class FullCardPanel : BlockingPanel
{
    public virtual void ShowCard(CardController card, bool showFront, Func<CardController, IReadOnlyList<CardController>>? contextCards)
    {
    }

    public virtual void ShowSpirit(SpiritController spirit, bool showFront, Func<SpiritController, IReadOnlyList<SpiritController>>? contextSpirits)
    {
    }

    public virtual void ShowIslandBoard(
        IslandBoardController board, bool showFront, Quaternion rotation, Func<IslandBoardController, IReadOnlyList<IslandBoardController>>? contextBoards)
    {
    }
}
