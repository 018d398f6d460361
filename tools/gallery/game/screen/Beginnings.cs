/*
 * Lists the opening scenes as data for BeginningScene, which does the playing. CardsRead decides
 * where a scene stops: 0 at the first large card, 1 at the one after it, and without a value all
 * cards are read until the game waits for the player. Open then runs on the finished screen, to
 * show a tooltip, the fear inspector or the terror level card.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Gallery;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>What a player is told before the first decision of a game: each scenario and each adversary, and the places that say how the game is won.</summary>
public sealed class Beginnings : ISceneTable
{
    private const string England = "TheKingdomOfEngland", Prussia = "TheKingdomOfBrandenburgPrussia", Insurrection = "ZezirInsurrection";
    /// <summary>
    /// Split at the blanks by BeginningScene, so no identifier may hold one. It goes with the four
    /// boards "A B C D".
    /// </summary>
    private const string FourSpirits = "RiverSurgesInSunlight VitalStrengthOfTheEarth LightningsSwiftStrike Thunderspeaker";

    /// <summary>
    /// Each read makes new scenes. The rows that start from the available scenarios and adversaries
    /// grow with those lists, and take their names from the identifiers: a scenario "Blitz" gives
    /// "begin-Blitz" for its card and "begin-plate-Blitz" for its place on the screen.
    /// </summary>
    public IEnumerable<GalleryScene> Scenes =>
    [
        .. Constants.AvailableScenarioIdentifiers.Select(static scenario => new BeginningScene("begin-" + scenario) { Scenario = scenario, CardsRead = 0 }),
        .. Constants.AvailableAdversaryIdentifiers.Select(static adversary => new BeginningScene("begin-" + adversary) { Adversary = adversary, Level = 6, CardsRead = 0 }),
        new BeginningScene("begin-base-level") { Adversary = England, CardsRead = 0 },
        new BeginningScene("begin-second-card") { Adversary = Prussia, Level = 2, Scenario = "Blitz", CardsRead = 1, Boards = "A B C D", Spirits = FourSpirits },
        new BeginningScene("begin-map") { Boards = "NorthWest NorthEast", Spirits = "RiverSurgesInSunlight VitalStrengthOfTheEarth", CardsRead = 0 },
        new BeginningScene("begin-map-plate")
        {
            Boards = "NorthWest NorthEast", Spirits = "RiverSurgesInSunlight VitalStrengthOfTheEarth", Adversary = Prussia, Level = 5, Scenario = "GuardTheIslesHeart",
            Open = static screen => PointAt(screen.HUDView!.MapPanel!),
        },
        new BeginningScene("begin-easier-rules") { IsEasier = true, CardsRead = 0 },
        new BeginningScene("begin-plates") { Adversary = Prussia, Level = 3, Scenario = Insurrection, Boards = "A B C D", Spirits = FourSpirits },
        new BeginningScene("begin-adversary-plate") { Adversary = England, Level = 6, Open = static screen => PointAt(screen.HUDView!.AdversaryPanel!.Node) },
        .. Constants.AvailableScenarioIdentifiers.Select(static scenario =>
            new BeginningScene("begin-plate-" + scenario) { Scenario = scenario, Open = static screen => PointAt(screen.HUDView!.ScenarioPanel!.Node) }),
        new BeginningScene("begin-easier") { IsEasier = true, Open = static screen => PointAt(screen.HUDView!.EasierPanel!) },
        new BeginningScene("begin-terror-level") { Scenario = Insurrection, Adversary = England, Open = static screen => PointAt(screen.HUDView!.ShowFullTerrorLevelCard!.Node) },
        new BeginningScene("begin-fear") { Scenario = Insurrection, Adversary = England, Open = static screen => screen.HUDView!.ToggleFearInspector() },
        new BeginningScene("begin-fear-rituals") { Scenario = "RitualsOfTerror", Open = static screen => screen.HUDView!.ToggleFearInspector() },
        new BeginningScene("begin-terror-card") { Scenario = Insurrection, Open = static screen => screen.HUDView!.ShowFullTerrorLevelCard!.Show() },
    ];

    /// <summary>
    /// Shows the tooltip without a pointer. The node itself must carry the TooltipHelper, or the
    /// call fails.
    /// </summary>
    private static void PointAt(Node owner) => owner.Get<TooltipHelper>()!.ShowTooltip();
}
