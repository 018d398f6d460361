/*
 * Lets the base class's click handling open a board, from Thing or else the main view.
 */
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>Opens a board of the island at full size.</summary>
public class ShowFullIslandBoard : ShowFull<IslandBoardController, IslandBoardView>
{
    protected override IslandBoardController? GetThingToShow() => MainView!.IslandBoard;

    /// <summary>
    /// The panel takes over this node's local rotation and scales upright boards down.
    /// </summary>
    protected override void ShowThing(IslandBoardController thing) =>
        FullCardPanel!.ShowIslandBoard(thing, OverrideShowFrontSide ?? true, Node.LocalRotation, Context);
}
