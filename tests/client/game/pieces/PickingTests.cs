using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.View;

namespace Quillmarsh.Emberveil.Tests.Client.GamePieces;

/// <summary>On a full island, too, the hand of the player reaches every piece.</summary>
public sealed class PickingTests : PieceTest
{
    private const int PiecesPerLand = 10;

    [Fact]
    public void EveryPieceIsSeenAndCanBeClicked()
    {
        LandController[] lands = [Land(2), Land(5)];
        var kinds = Enum.GetValues<IslandPieceType>();

        foreach (var land in lands)
            for (int i = land.AllPieceControllers.Count(); i < PiecesPerLand; i++)
                Create(kinds[i % kinds.Length], land);

        var island = ShowIsland();
        Wait(0.5f);
        var pieces = lands.SelectMany(land => land.AllIslandPieceControllers).ToList();
        var prompt = Ask([.. pieces]);
        var views = pieces.ConvertAll(piece => island.FindPieceView(piece)!);
        PieceView? clicked = null;

        foreach (var view in views)
            view.ActivateForSelectPiece(prompt, () => clicked = view);

        foreach (var view in views)
        {
            Player.Click(view);
            Assert.Same(view, clicked);
        }
    }
}
