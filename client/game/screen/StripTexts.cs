/*
 * Builds the titles and texts with which the strip explains the turn, the invader cards, fear,
 * blight and the decks. The methods read the rules at each call and store nothing; the one fixed
 * thing is the table of steps. DescribeTurn filters that table with IsPartOfGame and finds the
 * present place in it with FindStep. The texts for building and ravaging end with DescribeLands,
 * which counts the lands concerned and adds the warning of WarnOfLoss. Doubled braces in the
 * interpolated strings come out as single ones, so the results still hold templates such as
 * {Town}.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>What the display strip answers when the player wonders: what comes next, what each card will do, how much is left.</summary>
internal static class StripTexts
{
    /// <summary>
    /// The order counts: DescribeTurn lists the steps as they stand here and takes those above the
    /// present one as over.
    /// </summary>
    private static readonly (StateType State, string Name)[] Steps =
    [
        (StateType.SpiritPhase, "Spirits grow and play cards"), (StateType.FastPower, "Fast powers"), (StateType.BlightedIsland, "The blighted island"),
        (StateType.Fear, "Fear cards"), (StateType.HighImmigration, "High immigration"), (StateType.Ravage, "Invaders ravage"), (StateType.Build, "Invaders build"),
        (StateType.Explore, "Invaders explore"), (StateType.SlowPower, "Slow powers"), (StateType.TimePasses, "Time passes"),
    ];

    /// <summary>
    /// The guarded arm for bonus growth has to stay above the plain one for Grow. The spirit phase
    /// is called Growth as long as one spirit is still growing, then Cards. States without an arm
    /// show the name of their enum value, such as Ravage.
    /// </summary>
    public static string NameStep(StateController state) => state.StateType switch
    {
        StateType.PlayerSetup => "Setup",
        StateType.InvadersStartingAction => "First Explorers",
        StateType.Grow when state.GameController!.PracticeModeTypes.Contains(PracticeModeType.StartOfGameGrowth) => "Bonus Growth",
        StateType.Grow => "Growth",
        StateType.GainEnergy => "Energy",
        StateType.PlayPayPower => "Cards",
        StateType.SpiritPhase => state.GameController!.SpiritControllers.Any(static spirit => IsGrowing(spirit)) ? "Growth" : "Cards",
        StateType.FastPower => "Fast Powers",
        StateType.BlightedIsland => "Blighted Island",
        StateType.AdvanceInvaderCards => "Cards Move On",
        StateType.HighImmigration => "High Immigration",
        StateType.SlowPower => "Slow Powers",
        StateType.TimePasses => "Time Passes",
        _ => state.StateType.ToString(),
    };

    /// <summary>
    /// A null status counts as growing, and so does gaining energy. NameStep therefore changes to
    /// Cards when no spirit is left in one of these three.
    /// </summary>
    public static bool IsGrowing(SpiritController spirit) => spirit.SpiritPhaseStatus is null or SpiritPhaseStatus.Grow or SpiritPhaseStatus.GainEnergy;

    /// <summary>The whole turn; the present step stands out, what is over steps back.</summary>
    public static (string Title, string Text) DescribeTurn(GameController rules)
    {
        // Filtered before the index is sought, so that the index and the lines below refer to the
        // same list.
        var shown = Steps.Where(step => IsPartOfGame(rules, step.State)).ToList();
        // Gives -1 when the present state has no step in the list, as during the setup. Each line
        // then counts as still to come, and none stands out.
        int current = shown.FindIndex(step => step.State == FindStep(rules.StateController));
        var lines = shown.Select((step, i) => i == current ? $"<color=#{HexColor.RGBToHex(Palette.Gold)}><b>{step.Name}</b></color>"
            : i > current ? $"<color=#{HexColor.RGBToHex(Palette.Bone)}>{step.Name}</color>" : step.Name);
        // The index begins at 0, so the first turn is Year 1.
        return ($"Year {rules.TurnIndex + 1}", string.Join('\n', lines));
    }

    /// <summary>
    /// An open card is described by its lands, a closed one by the cards left and a possible loss.
    /// The arm for null has to come before the last one, or an empty slot would be described as a
    /// card that is still to be turned over.
    /// </summary>
    public static (string Title, string Text) DescribeExplore(GameController rules) => ("Explore", rules.ExploreSlot.TopCard switch
    {
        InvaderCardController { IsFlipped: true } card =>
            $"{NameLands(card)}: an {{Explorer}} comes to each land that has a {{Town}} or {{City}}, or is adjacent to one or to the ocean.",
        null => "No card is left. When the Invaders next have to explore, the game is lost.",
        _ => $"Turned over at the end of the Invader phase. {Count(rules.ExploreSlot.NumberOfCards, "card")} left. If there is none to turn over, you lose."
            + WarnOfLoss(rules, StateType.Explore),
    });

    /// <summary>
    /// Serves both Build and High Immigration: the step picks the slot as well as the state whose
    /// lands are counted. A missing slot reads the same as an empty one.
    /// </summary>
    public static (string Title, string Text) DescribeBuild(GameController rules, StateType step, string title) => (title, FindSlot(rules, step)?.TopCard switch
    {
        InvaderCardController card => $"{NameLands(card)}: each land with Invaders gets a {{Town}}, or a {{City}} if it has more {{Town}} than {{City}}.\n"
            + DescribeLands(rules, step),
        _ => "The Invaders build nothing this year.",
    });

    public static (string Title, string Text) DescribeRavage(GameController rules) => ("Ravage", rules.RavageSlot.TopCard switch
    {
        InvaderCardController card => $"{NameLands(card)}: the Invaders damage the land and its {{Zezir}}. Whoever survives strikes back. Enough damage to the land leaves {{Blight}}.\n"
            + DescribeLands(rules, StateType.Ravage),
        _ => "The Invaders ravage nothing this year.",
    });

    /// <summary>With the mark of escalation on the open card of the slot. Without an adversary the card has none.</summary>
    public static (string Title, string Text) AddFlag((string Title, string Text) description, CardController? card) =>
        card is InvaderCardController { Escalation: true, IsFlipped: true, GameController.AdversaryController.UsualRule: { } escalation }
            ? description with { Text = $"{description.Text}\n<color=#{HexColor.RGBToHex(Palette.Threat)}>Flag, when this card is turned over:</color> <b>{escalation.Title}.</b> {escalation.Text}" }
            : description;

    /// <summary>What may come, for something can always prevent it, and why. Each has one line beside the buttons that end a phase.</summary>
    public static (string Warning, string Reason) DescribeLoss(LossAhead loss)
    {
        // The two steps with their own wording don't fit the pattern of the rest, which gives "in
        // the next Ravage", for example.
        string time = loss.End.StateType switch
        {
            StateType.TimePasses => "when the turn ends",
            StateType.HighImmigration => "in High Immigration",
            _ => $"in the next {NameStep(loss.End)}",
        };
        return ($"You may lose {time}!", loss.Text);
    }

    /// <summary>Where a scenario raises the terror level in its own way, the cards may run out.</summary>
    public static (string Title, string Text) DescribeFear(GameController rules)
    {
        // Returns before the sum below, because there is no next card to count towards.
        if (rules.FearDeck.NumberOfCards == 0)
            return ("Fear", "No fear card is left to earn.");

        // What is still missing: with 8 required and 5 generated, 3 more.
        int missing = rules.Game.FearRequiredForFearCard - rules.FearGenerated;
        // Null means that there is no further level to reach by fear, and the second line is left
        // out.
        string next = rules.GetFearRequiredForNextTerrorLevel() is { } fear ? $"\n{fear} more fear until {GoalTexts.NameNextGoal(rules)}." : "";
        return ("Fear", $"{missing} more fear until the next fear card.{next}");
    }

    /// <summary>
    /// The arm for a scenario with its own handling of fear comes first, so its sentence appears
    /// even with 0 cards.
    /// </summary>
    public static (string Title, string Text) DescribeEarnedFear(GameController rules) => ("Earned Fear Cards", rules.FearEarned.NumberOfCards switch
    {
        int cards when rules.ScenarioController is { UseSpecialFearHandling: true } scenario => $"{Count(cards, "card")} so far. {scenario.ScenarioUniqueActionDescription} to use them.",
        0 => "None yet. Earned cards help you at the start of the Invader phase.",
        int cards => $"{Count(cards, "card")} will help you at the start of the Invader phase.",
    });

    public static (string Title, string Text) DescribeTerrorLevel(GameController rules) =>
        ($"Terror Level {GoalTexts.NameTerrorLevel(rules)}", TextHelper.JoinParagraphs(GoalTexts.Describe(rules)));

    /// <summary>
    /// The flipped card is described by its blighted side. The number counts the pieces at the
    /// card's own blight location.
    /// </summary>
    public static (string Title, string Text) DescribeBlight(BlightCardController card) =>
        (card.Title ?? "", $"{card.BlightLocation.NumberOfPieces} {{Blight}} left. " + string.Join('\n', card.IsFlipped ? card.BlightedIslandBody : card.HealthyIslandBody));

    public static (string Title, string Text) DescribeDeck(LocationController deck, LocationController discard, string title) =>
        (title, $"{Count(deck.NumberOfCards, "card")}, and {discard.NumberOfCards} discarded. Click to look through them.");

    /// <summary>
    /// Names the lands of a single card in bold. Unlike the banner's method of the same name, it
    /// joins them all with "and" and doesn't remove duplicates.
    /// </summary>
    private static string NameLands(InvaderCardController card) => "<b>" + string.Join(" and ", card.LandTypes.Select(static land => GameConstants.LandText[land])) + "</b>";

    /// <summary>
    /// Any step other than High Immigration gets the build slot, so this is no general search. High
    /// Immigration may give null, which DescribeBuild allows for.
    /// </summary>
    private static LocationController? FindSlot(GameController rules, StateType step) => step == StateType.HighImmigration ? HUDView.FindHighImmigrationSlot(rules) : rules.BuildSlot;

    /// <summary>As the rules see it now: some lands are spared, and in others more happens than the card says.</summary>
    private static string DescribeLands(GameController rules, StateType step)
    {
        var state = rules.FindStateController(step);
        // A step without a state counts as having no lands. The warning below is still asked for,
        // since it looks the state up for itself.
        int lands = state == null ? 0 : rules.FindLandsToActIn(state).Count;
        return $"<color=#{HexColor.RGBToHex(Palette.Gold)}>{(lands == 0 ? "No lands right now." : Count(lands, "land") + " right now.")}</color>{WarnOfLoss(rules, step)}";
    }

    /// <summary>
    /// Empty when the step has no state or no loss lies ahead, so callers can append it unchecked.
    /// Otherwise it begins with its own line break.
    /// </summary>
    private static string WarnOfLoss(GameController rules, StateType step)
    {
        if (rules.FindStateController(step) is not { } state || rules.FindLossIn(state) is not { } loss)
            return "";

        var (warning, reason) = DescribeLoss(loss);
        return $"\n<color=#{HexColor.RGBToHex(Palette.Threat)}>{warning} {reason}</color>";
    }

    /// <summary>
    /// Leaves out steps that this game doesn't have at present. The blighted island joins the list
    /// once its card is flipped, and fear drops out where the scenario handles it differently.
    /// </summary>
    private static bool IsPartOfGame(GameController rules, StateType state) => state switch
    {
        StateType.BlightedIsland => rules.BlightCardController is { IsFlipped: true },
        StateType.HighImmigration => HUDView.FindHighImmigrationSlot(rules) != null,
        StateType.Fear => rules.ScenarioController is not { UseSpecialFearHandling: true },
        _ => true,
    };

    /// <summary>
    /// Folds the smaller states into the step of the table that they belong to. Without this,
    /// DescribeTurn would find no present step during growth, for example. A null state stays null
    /// and matches none.
    /// </summary>
    private static StateType? FindStep(StateController? state) => state?.StateType switch
    {
        StateType.Grow or StateType.GainEnergy or StateType.PlayPayPower => StateType.SpiritPhase,
        StateType.InvadersStartingAction or StateType.AdvanceInvaderCards => StateType.Explore,
        var type => type,
    };

    /// <summary>
    /// Gives "1 card", but "0 cards" and "2 cards". It suits nouns that take a plain s.
    /// </summary>
    private static string Count(int number, string thing) => $"{number} {thing}{(number == 1 ? "" : "s")}";
}
