using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>What is there to be seen and clicked, for those who play without eyes.</summary>
internal static class OnScreen
{
    public static List<T> FindAll<T>()
        where T : Component
    {
        var found = new List<T>();

        foreach (var root in Scenes.Active?.Roots ?? [])
            root.GetInChildren(found);

        found.RemoveAll(static view => !view.IsLive);
        return found;
    }

    /// <summary>On the flat map equal pieces cover one another: the uppermost stands for all.</summary>
    public static PieceView? FindUppermost(this GameViewController game, PieceController piece)
    {
        var view = game.IslandView?.FindPieceView(piece);
        return view?.FindPlacementSlot()?.PieceContainer.Children[^1].Get<PieceView>() ?? view;
    }
}
