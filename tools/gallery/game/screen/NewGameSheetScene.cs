/*
 * Builds the new-game screen without putting any board or spirit into its data. The second page
 * also opens the full card panel with a spirit's front.
 */
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>The new-game screen without a board, then with a spirit that the player reads about.</summary>
public sealed class NewGameSheetScene : GameScene
{
    public override string Name => "new-game-sheet";
    public override bool NeedsGpu => true;
    public override int Pages => 2;
    public override float Seconds => 1;

    protected override void Build(Node canvas)
    {
        TypedPreferences.SetBool(GameConstants.UseNewGameStoryKey, false);
        var screen = NewGameTemplate.Build(canvas.Scene!, NewGameContent.All);

        // The panel opens 0.2 seconds later, well within the second that the scene lasts. The
        // index ^5 needs at least five spirits on offer.
        if (Page > 0)
            screen.Schedule("Read", 0.2f, () =>
            {
                var spirits = screen.SpiritContainer.Controllers;
                screen.FullCardPanel.Node.SetActive(true);
                screen.FullCardPanel.ShowSpirit(spirits[^5], showFront: true, _ => spirits);
            });
    }
}
