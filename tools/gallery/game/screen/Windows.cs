/*
 * Lists gallery rows that each open one window, tooltip or panel over a running game. WindowScene
 * plays to the row's question, shows the screen and waits until the player is asked; only then
 * does it call the row's lambda, once, so the lambdas may rely on the HUD, the spirit views and
 * the rules being there. The helpers below find the right view or put the model in the needed
 * state first. ShowBoard and Reveal are internal so that other tables can use them, as
 * SpiritsBelow does with Reveal.
 */
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Emberveil.Gallery;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>Everything that opens over the game screen, one row each.</summary>
public sealed class Windows : ISceneTable
{
    /// <summary>
    /// Rows set only what their window needs, such as a later turn or an adversary; the others keep
    /// the defaults of WindowScene, which are turn 2 and the prompt to play a power card.
    /// </summary>
    public IEnumerable<GalleryScene> Scenes =>
    [
        new WindowScene("window-none", static _ => { }),
        new WindowScene("window-hints", static _ => { }) { Boards = "A B", Spirits = "RiverSurgesInSunlight VitalStrengthOfTheEarth" },
        new WindowScene("window-adversary", static screen => ShowTooltip(screen.HUDView!.RavageSlotView!.Node)) { Adversary = "TheKingdomOfEngland", Turn = 1 },
        new WindowScene("window-turn", static screen => ShowTooltip(screen.HUDView!.StateLabel!.Node.Parent!.Find("Phase")!)),
        new WindowScene("window-innate", static screen => ShowTooltip(screen.FocusSpiritView!.ElementIndicators[0].Node.Parent!)) { Turn = 3, Spirits = "VitalStrengthOfTheEarth" },
        new WindowScene("window-innate-many", static screen => ShowTooltip(screen.FindSpiritView(screen.GameController!.SpiritControllers[2]).ElementIndicators[0].Node.Parent!))
        {
            Turn = 3, Boards = "A B C D", Spirits = "ASpreadOfRampantGreen VitalStrengthOfTheEarth OceansHungryGrasp Thunderspeaker",
        },
        new WindowScene("window-fear", static screen => screen.HUDView!.ToggleFearInspector()) { Turn = 4, Boards = "A B", Spirits = "RiverSurgesInSunlight VitalStrengthOfTheEarth" },
        new WindowScene("window-invaders", static screen => screen.HUDView!.ToggleInvaderInspector()) { Turn = 4 },
        new WindowScene("window-flag", static screen => ShowTooltip(screen.HUDView!.BuildSlotView!.Node)) { Adversary = "TheKingdomOfSweden", Turn = 3 },
        new WindowScene("window-flags", static screen => screen.HUDView!.ToggleInvaderInspector()) { Adversary = "TheKingdomOfEngland", Turn = 4 },
        new WindowScene("window-last-level", static screen => ReachLastLevel(screen)),
        new WindowScene("window-last-level-insurrection", static screen => ReachLastLevel(screen)) { Scenario = "ZezirInsurrection" },
        new WindowScene("window-deck", static screen => ShowDeck(screen)) { Turn = 0 },
        new WindowScene("window-menu", static screen => ShowMenu(screen)),
        new WindowScene("window-leaf", static screen => FindHandCard(screen).ShowFullCard!.Show()) { Turn = 1 },
        new WindowScene("window-card", static screen => FindHandCard(screen).ShowFullCard!.Show()),
        new WindowScene("window-blight", static screen => screen.HUDView!.ShowFullBlightCard!.Show()),
        new WindowScene("window-spirit", static screen => screen.FocusSpiritView!.ShowFullSpirit!.Show()),
        new WindowScene("window-hand", static screen =>
        {
            // The full spirit is opened first, and the hand is then toggled on the full card
            // panel; a second toggle would undo the first.
            screen.FocusSpiritView!.ShowFullSpirit!.Show();
            screen.FullCardPanel!.ToggleShowingHand();
        }),
        new WindowScene("window-board", static screen => ShowBoard(screen)),
        new WindowScene("window-reveal", static screen => Reveal(screen)),
    ];

    /// <summary>
    /// The card with the highest level is picked by its number and not by its place in the deck. It
    /// is set straight on the game, without an action, so the HUD has to be told afterwards or it
    /// would go on showing the old level.
    /// </summary>
    private static void ReachLastLevel(GameViewController screen)
    {
        var rules = screen.GameController!;
        rules.Game.SetTerrorLevelCard((TerrorLevelCard)rules.FearDeck.TerrorLevelCardControllers.MaxBy(static card => card.TerrorLevel)!.Card);
        screen.HUDView!.UpdateTerrorLevel(rules);
    }

    /// <summary>
    /// The node must itself carry the TooltipHelper, which is why some callers pass the parent of a
    /// label or of an element indicator.
    /// </summary>
    private static void ShowTooltip(Node owner) => owner.Get<TooltipHelper>()!.ShowTooltip();

    /// <summary>
    /// Takes the first card in the first spirit's hand; First throws when that hand is empty, so
    /// the row must stop at a turn where cards are still held.
    /// </summary>
    private static CardView FindHandCard(GameViewController screen) =>
        screen.FindCardView(screen.GameController!.SpiritControllers[0].Hand.CardControllers.First(), allowInspectorView: false)!;

    /// <summary>With all entries that the menus around the game add.</summary>
    private static void ShowMenu(GameViewController screen)
    {
        // A scene that builds nothing is enough, as the row shows the menu but never picks an
        // entry. It is registered before the menu is shown.
        Stage.Scenes.Register("Options", static _ => { });
        screen.Node.Add<MenuController>();
        screen.ShowMenu();
    }

    /// <summary>
    /// Opens the deck's inspector directly instead of through a click. The panel and the order are
    /// set first, because ShowInspectorPanel is called with no arguments and depends on what the
    /// deck view holds.
    /// </summary>
    private static void ShowDeck(GameViewController screen)
    {
        var deck = screen.HUDView!.MinorPowerDeckView!;
        (deck.InspectorPanel, deck.OrderAlphabetically) = (screen.InspectorPanel, true);
        deck.ShowInspectorPanel();
    }

    /// <summary>
    /// Shows the first board of the island, unrotated. The panel's node is activated before it is
    /// asked to show anything.
    /// </summary>
    internal static void ShowBoard(GameViewController screen)
    {
        screen.FullCardPanel!.Node.SetActive(true);
        screen.FullCardPanel.ShowIslandBoard(screen.GameController!.IslandController.IslandBoardControllers[0], true, System.Numerics.Quaternion.Identity, null);
    }

    /// <summary>
    /// Shows the top four minor powers for the first spirit at once, without the routine that would
    /// bring them in. The area's node has to be active first.
    /// </summary>
    internal static void Reveal(GameViewController screen)
    {
        screen.RevealedCardsArea!.Node.SetActive(true);
        screen.RevealedCardsArea.RevealCardsImmediate(screen.GameController!.MinorPowerDeck.GetTopCards(4), screen.GameController.SpiritControllers[0]);
    }
}
