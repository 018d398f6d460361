/*
 * Puts what the rules are doing into the banner's words, picture and need for a click.
 * GetStatePanelText is the central table: a null body means that the state has no banner, while an
 * empty one still shows its picture. ShowForState asks it first and then HasNothingToDo and
 * HasNoLands, which cut the showing short when the phase will bring nothing. GetReason is the
 * counterpart for the end of the game. The methods keep nothing between calls, so the text fits
 * the moment at which it is asked for.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

// What the banner says.
public partial class StatePanel
{
    /// <summary>
    /// Sprite names are kept without the "banner-" that Show and PaintPictures put in front when
    /// they look in the atlas.
    /// </summary>
    public const string InvaderSprite = "PhaseInvader";

    /// <summary>Each turn shows all of them. The invaders make the beginning of a new game.</summary>
    private static readonly string[] UsualSprites = [InvaderSprite, "PhaseSpirit", "PhaseFast", "PhaseSlow", "PhaseTime"];

    /// <summary>
    /// Compared with the identifiers of the scenario and the adversary in GetReason. They have to
    /// match exactly, or the end of the game is shown without its reason.
    /// </summary>
    private const string Insurrection = "ZezirInsurrection", GuardTheHeart = "GuardTheIslesHeart", England = "TheKingdomOfEngland";

    /// <summary>
    /// Goes through the same table as ShowForState, so the two can't disagree. The power phases
    /// count as announced although their body is empty, because the test is for null.
    /// </summary>
    public static bool IsAnnounced(StateController state) => GetStatePanelText(state, out _, out _, out _, out _) != null;

    /// <summary>None for states that aren't announced. Those of the powers have their word in the picture.</summary>
    public static string? GetStatePanelText(StateController state, out string headingText, out string noteText, out bool requireClick, out string spriteName)
    {
        // Has to be set for the states whose arms read the rules, such as Fear, Ravage and Build.
        var rules = state.GameController!;
        bool isPower = state.StateType is StateType.FastPower or StateType.SlowPower;
        // With the heading and the body both empty, Show hides the text parent and leaves the
        // picture alone.
        headingText = isPower ? "" : state.Title ?? "";

        (string? body, noteText, spriteName) = state.StateType switch
        {
            StateType.FastPower => ("", "", "PhaseFast"),
            StateType.SlowPower => ("", "", "PhaseSlow"),
            StateType.BlightedIsland => (GetBlightText(rules.BlightCardController), "", InvaderSprite),
            StateType.Fear => (GetFearText(rules), IsFirstFearCardOpen(rules) ? "" : "(click to flip Fear card)", InvaderSprite),
            StateType.Ravage => (GetSlotText("The Invaders ravage in the ", rules.RavageSlot), "", InvaderSprite),
            StateType.Build => (GetSlotText("The Invaders build in the ", rules.BuildSlot), "", InvaderSprite),
            StateType.HighImmigration => (GetSlotText("High Immigration: The Invaders build in the ", rules.InvaderCardSlots.ElementAtOrDefault(3)), "", "PhaseInvaderEngland"),
            StateType.Explore => ("The Invaders explore...", "(click to flip Invader card)", InvaderSprite),
            StateType.TimePasses => ("The months and years go by as they always have...", "", "PhaseTime"),
            StateType.SpiritPhase => ("The spirits of the island grow in power...", "", "PhaseSpirit"),
            _ => ((string?)null, "", ""),
        };

        // What is hidden is turned over by the player.
        requireClick = body != null && noteText.Length > 0;
        // The note may be filled although the body is null, for instance in a Fear phase without
        // earned cards. The test for the body above keeps such a state from asking for a click.
        return body;
    }

    /// <summary>
    /// Two cards that share a land type name it once.
    /// </summary>
    public static string GetInvaderLandsText(LocationController location) => NameLands(location.InvaderCardControllers.SelectMany(static card => card.LandTypes).Distinct());

    /// <summary>Nobody has a power that is fast or slow enough: the phase ends as soon as it has begun.</summary>
    private static bool HasNothingToDo(StateController state) =>
        state.StateType is StateType.FastPower or StateType.SlowPower
        && !state.GameController!.SpiritControllers
            .SelectMany(static spirit => spirit.PlayArea.PowerCardControllers.Select(static card => card.PowerController)
                .Concat(spirit.InnatePowerControllers.Where(spirit.DoesHaveEnoughElementsToUsePower)))
            .Any(power => power.Speed == (state.StateType == StateType.FastPower));

    /// <summary>Nothing will happen there. Some powers let the invaders build in a land instead of ravaging it.</summary>
    private static bool HasNoLands(StateController state) =>
        state.StateType is StateType.Ravage or StateType.Build
        && state.GameController!.FindLandsToActIn(state).Count == 0
        && !(state.IsRavage && state.GameController.IslandController.LandControllers.Any(state.GameController.IsRavageReplaced));

    /// <summary>
    /// Null, and so no banner, when the slot is missing or holds no invader card. High Immigration
    /// relies on this: with fewer than four slots, ElementAtOrDefault(3) gives null.
    /// </summary>
    private static string? GetSlotText(string beginning, LocationController? slot) =>
        slot?.InvaderCardControllers.Any() == true ? $"{beginning}{GetInvaderLandsText(slot)}..." : null;

    /// <summary>
    /// Null as well when the card is flipped but the table has no text for its identifier, so a
    /// card without an entry is passed over in silence.
    /// </summary>
    private static string? GetBlightText(BlightCardController? card) =>
        card is { IsFlipped: true } ? GameConstants.BlightStateText.GetValueOrDefault(card.Identifier ?? "") : null;

    private static string? GetFearText(GameController rules)
    {
        int earned = rules.FearEarned.NumberOfCards;

        // Without a card to turn over, or where the scenario deals with fear itself, there is
        // nothing to announce.
        if (earned == 0 || rules.ScenarioController is { UseSpecialFearHandling: true })
            return null;

        // The number of cards is the index. Entry 0 is free to serve as the text for larger
        // numbers, since zero cards returned above: in a table of 5 entries, 4 cards take entry 4,
        // while 5 or more take entry 0.
        return GameConstants.FearStateText[earned < GameConstants.FearStateText.Count ? earned : 0];
    }

    /// <summary>A power has turned it over before it was earned. The card earned first takes effect first.</summary>
    private static bool IsFirstFearCardOpen(GameController rules) => rules.FearEarned.FearCardControllers.FirstOrDefault() is { IsFlipped: true };

    private static string NameLands(IEnumerable<LandType> types) => types.ToCommaList(useWordAnd: true, selectPredicate: static type => GameConstants.LandText[type]);

    /// <summary>
    /// The same ending can have several reasons, so the terror level, scenario and adversary narrow
    /// it down.
    /// </summary>
    private static string GetReason(EndingResult ending, GameController rules)
    {
        int terror = rules.TerrorLevel;
        string? scenario = rules.ScenarioController?.Identifier;

        // The arms are tried from top to bottom: the failed insurrection at terror level 4 has to
        // stay above the arm for the other levels. What matches none gives an empty reason, and
        // the banner then shows its heading and note. Names in braces are filled in later by Show,
        // through ReplaceTemplates.
        return ending switch
        {
            EndingResult.WinInvadersDestroyed when terror == 3 => "There are no Cities on the island.",
            EndingResult.WinInvadersDestroyed when terror == 2 => "There are no buildings on the island.",
            EndingResult.WinInvadersDestroyed when terror == 1 => "There are no Invaders on the island.",
            EndingResult.WinTerrorVictory => "Immediate win!",
            EndingResult.WinSacrificeVictory => "You win a sacrifice victory: you are destroyed, but the island, the Zezir, and many other spirits survive.",
            EndingResult.WinScenario when scenario == Insurrection && terror == 2 => "There are no lands where {Town}/{City} outnumber {Zezir}.",
            EndingResult.WinScenario when scenario == Insurrection && terror >= 3 => "There is fewer than 1 land per player where {Town}/{City} outnumber {Zezir}.",
            EndingResult.LoseSpiritDestroyed => "A Spirit has no Presence left on the board.",
            EndingResult.LoseTimeRunsOut => "An Invader card is needed to Explore, but the Invader deck is empty.",
            EndingResult.LoseTooMuchBlight => "The Blight pool has run out.",
            EndingResult.LoseAdversary when rules.AdversaryController?.Identifier == England => "7 or more {Town}/{City} are in a single land.",
            EndingResult.LoseScenario when scenario == Insurrection && terror == 4 => "The Coordinated Insurrection by the Zezir has failed.",
            EndingResult.LoseScenario when scenario == Insurrection => "There are fewer than 2 {Zezir} per player left alive.",
            EndingResult.LoseScenario when scenario == GuardTheHeart => "There is a {Town}/{City} in an Inner Land.",
            _ => "",
        };
    }
}
