using System.Diagnostics.CodeAnalysis;
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>The whole game screen with a game laid out by hand: it looks the same whatever the rules and the players learn, so it can be compared with a stored picture.</summary>
public sealed class StillGameScene : GameScreenScene
{
    [SetsRequiredMembers]
    public StillGameScene()
        : base("game-still", "A") => (Hint, Button) = ("Choose a {Wetland} or {Jungle}", "Continue");

    protected override GameController FindGame()
    {
        var all = new GalleryCards();
        all.Draw("CallToTend");
        var lands = all.Game.IslandController.LandControllers.ToList();
        var presence = all.Spirit.PresenceControllers.ToList();

        for (int i = 0; i < 4; i++)
            lands.Find(land => land.LandNumber == 2 * (i / 2) + 3)!.Location.AddPiece(presence[i].Piece);

        foreach (var card in all.Spirit.Hand.CardControllers.Take(2).ToList())
            all.Spirit.PlayArea.Location.AddCard(card.Card);

        return all.Game;
    }
}
