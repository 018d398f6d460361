using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Emberveil.Gallery;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>The whole game screen with a game laid out by hand: it looks the same whatever the rules and the players learn, so it can be compared with a stored picture.</summary>
public sealed class StillGameScene : GameScene
{
    public override string Name => "game-still";
    public override bool NeedsGpu => true;
    public override float Seconds => 2;

    protected override void Build(Node canvas)
    {
        DebugHelper.Use(new() { StartGame = false });
        var screen = GameScreenTemplate.Create(canvas.Scene!);
        screen.SavesGame = false;
        canvas.Add<Starter>(starter => starter.Begin = () => starter.Start(Show(screen, Arrange())));
    }

    private static Game Arrange()
    {
        var all = new GalleryCards();
        all.Draw("CallToTend");
        var lands = all.Game.IslandController.LandControllers.ToList();
        var presence = all.Spirit.PresenceControllers.ToList();

        for (int i = 0; i < 4; i++)
            lands.Find(land => land.LandNumber == 2 * (i / 2) + 3)!.Location.AddPiece(presence[i].Piece);

        foreach (var card in all.Spirit.Hand.CardControllers.Take(2).ToList())
            all.Spirit.PlayArea.Location.AddCard(card.Card);

        // Before the first phase, presence out of the game only waits.
        all.Game.Game.SetState(all.Game.Game.States.First(static state => state.StateType == StateType.SpiritPhase));
        return all.Game.Game;
    }

    private static Routine Show(GameViewController screen, Game game)
    {
        yield return screen.Start(screen.DisplayGame(game, continuingGame: false));
        screen.HintPanel!.ShowSample("Choose a {Wetland} or {Jungle}", screen.FocusSpiritView!.EmblemImage!.Sprite);
        screen.HintPanel.Buttons.Button("Continue", 0, 0, 150, 50, isMain: true);
    }
}
