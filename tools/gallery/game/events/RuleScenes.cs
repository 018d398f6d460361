/*
 * Lists scenes that stop a self-playing game where a named rule takes effect. Show turns a title
 * into an EventScene whose predicate asks the game which rules stand behind an action and compares
 * their titles with it. The row for the blight card goes by the type of the action instead and
 * builds its scene directly. Films calls Show too, with moment 0, to film from the start of the
 * event.
 */
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Gallery;

namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>Rules of kingdoms, scenarios, spirits and cards that act by themselves, at the moment when the player reads their name. One row each.</summary>
public sealed class RuleScenes : ISceneTable
{
    /// <summary>
    /// Identifiers for creating the game, unlike the titles in the rows, which are compared with
    /// what the rules report. Show sets no level, so these kingdoms play at EventScene's default of
    /// 6.
    /// </summary>
    private const string Prussia = "TheKingdomOfBrandenburgPrussia", England = "TheKingdomOfEngland", Sweden = "TheKingdomOfSweden";
    /// <summary>
    /// One spirit for each of four boards. Without the list only two would play, even on "A B C D".
    /// </summary>
    private const string Four = "RiverSurgesInSunlight VitalStrengthOfTheEarth Thunderspeaker OceansHungryGrasp";

    /// <summary>
    /// A title must match exactly, capitals and blanks included; otherwise the search for a seed
    /// ends in an exception after 300 games. Rows with isKnownAfterwards look at an action once it
    /// is done, so their 1.2 seconds count from its end.
    /// </summary>
    public IEnumerable<GalleryScene> Scenes =>
    [
        Show("rule-marching-orders", "Marching Orders", "A", adversary: Prussia),
        Show("rule-forced-march", "Forced March", "A B", adversary: Prussia, isKnownAfterwards: true),
        Show("rule-standing-army", "Standing Army", "A B", adversary: Prussia, isKnownAfterwards: true),
        Show("rule-crown-charters", "Crown Charters", "A B", adversary: England),
        Show("rule-neighboring-claims", "Neighboring Claims", "A B C D", Four, England),
        Show("rule-crown-masonry", "Crown Masonry", "A B", adversary: England, isKnownAfterwards: true),
        Show("rule-lured", "Lured to the Settlements", "A", adversary: Sweden),
        Show("rule-lured-four", "Lured to the Settlements", "A B C D", Four, Sweden),
        Show("rule-spreading-claims", "Spreading Claims", "A B", adversary: Sweden),
        Show("rule-blitz", "Blitz", "A B", scenario: "Blitz"),
        Show("rule-insurrection", "Zezir Insurrection", "A B", adversary: Sweden, scenario: "ZezirInsurrection"),
        Show("rule-shared-loss", "Shared Loss", "A", "Thunderspeaker"),
        Show("rule-drowning", "Drowning", "A B", "OceansHungryGrasp RiverSurgesInSunlight"),
        Show("rule-standing-stone", "Where Stone Stands", "A", "VitalStrengthOfTheEarth"),
        new EventScene("rule-blight-card", "A B", 1.2f, 4.5f) { ReadingPause = 3, Event = static action => action is ResolveBlightCardEffectAction },
        Show("rule-fear-card", "Trade Suffers", "A B"),
    ];

    /// <summary>Usually in the middle of the time for which it stands.</summary>
    internal static EventScene Show(
        string name, string rule, string boards, string? spirits = null, string? adversary = null, string? scenario = null, bool isKnownAfterwards = false,
        float moment = 1.2f) =>
        new(name, boards, moment)
        {
            Spirits = spirits,
            Adversary = adversary,
            Scenario = scenario,
            ReadingPause = 1,
            IsKnownAfterwards = isKnownAfterwards,
            Event = action => action.GameController!.FindRulesBehind(action).Any(named => named.Title == rule),
        };
}
