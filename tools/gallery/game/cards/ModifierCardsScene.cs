/*
 * Shows the kingdom on the left and the scenario on the right, each with its front above its back.
 * Both come from the game of GalleryCards, which is always set up with one of each; without them
 * there would be nothing to show here.
 */
using Quillmarsh.Stage;
using static Quillmarsh.Emberveil.View.CardViewFactory;

namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>Both sides of a kingdom and of a scenario.</summary>
public sealed class ModifierCardsScene : CardScene
{
    public override string Name => "cards-modifiers";

    protected override void Build(Node canvas)
    {
        var game = new GalleryCards().Game;
        Show(canvas, game.AdversaryController!, CardViewType.FullCardFront, 40, 20, 0.86f);
        Show(canvas, game.AdversaryController!, CardViewType.FullCardBack, 40, 550, 0.86f);
        Show(canvas, game.ScenarioController!, CardViewType.FullCardFront, 980, 20, 0.86f);
        Show(canvas, game.ScenarioController!, CardViewType.FullCardBack, 980, 550, 0.86f);
    }
}
