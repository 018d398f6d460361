/*
 * Describes the rows of the data files as RowShape values. Small shapes such as GrowthOption or
 * Land are built first and then handed, through their Check method, to the larger shape that
 * contains them. Files pairs each file name with the key of its list and the shape of its rows;
 * ContentChecker walks that table and ContentTest takes file and list names from it. Static fields
 * are initialised from top to bottom, so a shape must stand above those that use it, and Files
 * below them all.
 */
using System.Text.RegularExpressions;
using Quillmarsh.Emberveil.Engine;
using static Quillmarsh.Emberveil.Tests.Engine.RowShape;

namespace Quillmarsh.Emberveil.Tests.Engine;

/// <summary>The nine data files: the list that each holds and the keys of its rows.</summary>
internal static partial class ContentShapes
{
    /// <summary>
    /// Each cost is optional, and nothing here demands that at least one be given. A threshold
    /// without requiresAnotherElementOption stands alone, and CheckInnatePowers wants one such
    /// threshold in each innate power.
    /// </summary>
    private static readonly RowShape ElementOption = new RowShape()
        .May("costSun", Number).May("costMoon", Number).May("costFire", Number).May("costAir", Number)
        .May("costWater", Number).May("costEarth", Number).May("costPlant", Number).May("costAnimal", Number)
        .May("costEnergy", Number)
        .Needs("body", Text)
        .May("requiresAnotherElementOption", Flag);

    // Innate powers may say everything in their thresholds, so their body may be an empty list.
    private static readonly RowShape Power = new RowShape()
        .Needs("identifier", Word)
        .Needs("title", Text)
        .Needs("powerType", Name<PowerType>())
        .Needs("speed", Flag)
        .May("rangeSacredSite", Flag)
        .May("rangeLandTypes", ListOf(Name(LandType.Coastal)))
        .May("rangeDistance", Number)
        .May("rangeSecondary", Number)
        .Needs("targetType", Name<TargetType>())
        .Needs("body", ListOf(Text, atLeast: 0))
        .May("elementOptions", ListOf(ElementOption.Check));

    /// <summary>
    /// Like copies the keys of Power into this shape, so the same rules hold for innate powers and
    /// cards. It comes first because a key added afterwards with Needs or May throws if Power
    /// already has it, whereas Like would silently overwrite it.
    /// </summary>
    private static readonly RowShape PowerCard = new RowShape()
        .Like(Power)
        .May("expansion", Word)
        .Needs("energyCost", Number)
        .May("elementTypes", ListOf(Name<ElementType>()))
        .May("artistName", Text);

    /// <summary>
    /// Used in two places: by itself as alwaysGrowthOption, and inside the groups of growthOptions.
    /// </summary>
    private static readonly RowShape GrowthOption = new RowShape()
        .Needs("growthType", Name<GrowthType>())
        .May("number", Number)
        .May("elementType", Name<ElementType>());

    /// <summary>
    /// A starting space must leave requiredNodeIdentifiers out altogether, because ListOf refuses
    /// an empty list unless told otherwise. Whether the two lists of neighbours agree is left to
    /// CheckPresenceTrack.
    /// </summary>
    private static readonly RowShape PresenceTrackNode = new RowShape()
        .Needs("identifier", Word)
        .Needs("trackNodeType", Name<TrackNodeType>())
        .May("number", Number)
        .May("elementTypes", ListOf(Name<ElementType>()))
        .May("requiredNodeIdentifiers", ListOf(Word))
        .May("nextNodeIdentifiers", ListOf(Word));

    /// <summary>
    /// Unlike the body of a power, this one needs at least one entry.
    /// </summary>
    private static readonly RowShape SpecialRule = new RowShape()
        .Needs("identifier", Word)
        .Needs("title", Text)
        .Needs("body", ListOf(Text))
        .May("requiresActivation", Flag);

    /// <summary>
    /// A short title is a Word and so can't hold a space, while the title is free text.
    /// growthOptions is a list of groups, each a list of options, so a problem in the first option
    /// of the second group is placed at growthOptions[1][0]. The four unique cards are counted
    /// here, but CheckGrowth compares the number of costs with the number of groups.
    /// </summary>
    private static readonly RowShape Spirit = new RowShape()
        .Needs("identifier", Word)
        .Needs("title", Text)
        .Needs("shortTitle", Word)
        .May("expansion", Word)
        .Needs("backstory", ListOf(Text))
        .Needs("playStyle", ListOf(Text))
        .Needs("setup", Text)
        .Needs("complexity", Name<Complexity>())
        .Needs("complexityValue", Number)
        .Needs("offense", Number).Needs("control", Number).Needs("fear", Number).Needs("defense", Number).Needs("utility", Number)
        .May("alwaysGrowthOption", GrowthOption.Check)
        .May("numberOfGrowthGroupsToUse", Number)
        .May("growthGroupCosts", ListOf(Number))
        .Needs("growthOptions", ListOf(ListOf(GrowthOption.Check)))
        .Needs("presenceTrackNodes", ListOf(PresenceTrackNode.Check))
        .Needs("innatePowers", ListOf(Power.Check))
        .Needs("specialRules", ListOf(SpecialRule.Check))
        .Needs("uniquePowerCardIdentifiers", ListOf(Word, atLeast: 4, atMost: 4))
        .May("powerProgressionIdentifiers", ListOf(Word))
        .May("spiritUniqueActionDescription", Text)
        .May("specialRuleLocationTitle", Text)
        .Needs("artistName", Text);

    /// <summary>
    /// Coastal is a member of LandType but is refused as the type of a land, while Ocean is
    /// accepted. The shape asks only for whole numbers in adjacentLands; that two lands name each
    /// other is a rule between rows.
    /// </summary>
    private static readonly RowShape Land = new RowShape()
        .Needs("boardIdentifier", Word)
        .Needs("number", Number)
        .Needs("landType", Name(LandType.Coastal))
        .Needs("adjacentLands", ListOf(Number))
        .May("initialZezir", Number).May("initialExplorers", Number).May("initialTowns", Number).May("initialCities", Number)
        .May("initialBlight", Number).May("initialBeasts", Number).May("initialWilds", Number).May("initialDiseases", Number)
        .May("initialStrifeExplorers", Number).May("initialStrifeTowns", Number).May("initialStrifeCities", Number)
        .May("cornerLandForBoards", ListOf(Word));

    /// <summary>
    /// Several entries together describe one side of a board, and their marks must cover 0 to 7
    /// once. That can't be seen from a single entry, so the shape just asks for whole numbers.
    /// </summary>
    private static readonly RowShape Side = new RowShape()
        .Needs("boardIdentifier", Word)
        .Needs("number", Number)
        .Needs("startMark", Number)
        .Needs("endMark", Number)
        .Needs("landIdentifier", Word);

    /// <summary>
    /// A board may lack sides, but if the key is there the list can't be empty. The same goes for
    /// allowedAdjacentBoardSides, which must then have exactly three entries.
    /// </summary>
    private static readonly RowShape Board = new RowShape()
        .Needs("identifier", Word)
        .Needs("title", Text)
        .May("shortTitle", Text)
        .Needs("flipSide", Word)
        .May("thematicBoardOrdering", Number)
        .Needs("lands", ListOf(Land.Check))
        .May("sides", ListOf(Side.Check))
        .May("allowedAdjacentBoardSides", ListOf(Word, atLeast: 3, atMost: 3));

    /// <summary>
    /// The keys of the healthy island are required and those of the blighted island are optional
    /// one by one, so a card with nothing but its healthy half passes.
    /// </summary>
    private static readonly RowShape BlightCard = new RowShape()
        .Needs("identifier", Word)
        .Needs("title", Text)
        .Needs("healthyIslandNumberPerPlayer", Number)
        .Needs("healthyIslandBody", ListOf(Text))
        .May("blightedIslandNumberPerPlayer", Number)
        .May("blightedIslandBody", ListOf(Text))
        .May("blightedIslandEffectTitle", Text)
        .May("blightedIslandEffectBody", Text);

    // One line for each terror level.
    private static readonly RowShape FearCard = new RowShape()
        .Needs("identifier", Word)
        .Needs("title", Text)
        .Needs("body", ListOf(Text, atLeast: 3, atMost: 3));

    /// <summary>
    /// The reverse of a land: Coastal is accepted here and Ocean refused. One or two types are
    /// allowed, as ListOf asks for at least one by default.
    /// </summary>
    private static readonly RowShape InvaderCard = new RowShape()
        .Needs("identifier", Word)
        .Needs("stage", Number)
        .Needs("landTypes", ListOf(Name(LandType.Ocean), atMost: 2))
        .May("escalation", Flag);

    /// <summary>
    /// A card without victory conditions leaves the key out; an empty list would be reported.
    /// </summary>
    private static readonly RowShape TerrorLevelCard = new RowShape()
        .Needs("identifier", Word)
        .Needs("title", Text)
        .Needs("terrorLevel", Number)
        .May("victoryConditions", ListOf(Name<VictoryCondition>()));

    // The set-up reads the keys that change a game only where they stand here; elsewhere they would do nothing.
    private static readonly RowShape AdversaryLevel = new RowShape()
        .Needs("levelNumber", Number)
        .Needs("fearCards", Matching(FearCardsPattern()))
        .Needs("gameEffectTitle", Text)
        .Needs("gameEffectBody", Text)
        .Needs("difficulty", Number)
        .May("gameEffectLimit", Text)
        .May("gameEffectLimitEndsAtLevel", Number)
        .May("addTownToLandNumberOnEachBoard", Number)
        .May("addCityToLandNumberOnEachBoard", Number)
        .May("addBlightToLandNumberOnEachBoard", Number)
        .May("moveBlightFromLandNumberToLandNumber", ListOf(Number, atLeast: 2, atMost: 2))
        .May("moveInvaderCard", ListOf(Number, atLeast: 2, atMost: 2))
        .May("removeInvaderCard", Number)
        .May("addInvaderSlotIdentifier", Word)
        .May("addInvaderSlotTitle", Text)
        .May("addInvaderSlotLeftOfPosition", Word)
        .May("townMaxHealthAdjustment", Number)
        .May("cityMaxHealthAdjustment", Number)
        .May("extraFearPerPlayer", Number)
        .May("townDamageAdjustment", Number)
        .May("cityDamageAdjustment", Number);

    /// <summary>
    /// Exactly six levels are required. A key that belongs to a level, such as
    /// townMaxHealthAdjustment, is reported as unknown when it stands directly on the adversary.
    /// </summary>
    private static readonly RowShape Adversary = new RowShape()
        .Needs("identifier", Word)
        .Needs("title", Text)
        .Needs("shortTitle", Text)
        .Needs("stageIIEscalationTitle", Text)
        .Needs("stageIIEscalationBody", Text)
        .May("additionalLossConditionTitle", Text)
        .May("additionalLossCondition", Text)
        .Needs("levels", ListOf(AdversaryLevel.Check, atLeast: 6, atMost: 6));

    /// <summary>
    /// A scenario has no levels, so the health adjustments stand on the row itself. Harder play
    /// must be described, easier play may be left out.
    /// </summary>
    private static readonly RowShape Scenario = new RowShape()
        .Needs("identifier", Word)
        .Needs("title", Text)
        .Needs("difficulty", Number)
        .Needs("flavorText", Text)
        .May("notablyEasierBody", ListOf(Text))
        .Needs("notablyHarderBody", ListOf(Text))
        .Needs("rulesChangesBody", ListOf(Text))
        .May("introductionBody", ListOf(Text))
        .May("setupChangesBody", ListOf(Text))
        .May("victory", ListOf(Text))
        .May("scenarioUniqueActionDescription", Text)
        .May("useSpecialFearHandling", Flag)
        .May("blightCardBlightPerPlayerAdjustment", Number)
        .May("townMaxHealthAdjustment", Number)
        .May("cityMaxHealthAdjustment", Number)
        .May("additionalLossConditionTitle", Text)
        .May("additionalLossCondition", Text);

    /// <summary>
    /// The key is the file name without extension: it finds the embedded resource, indexes the rows
    /// in ContentChecker and opens each problem line. Four files call their list "cards", so the
    /// list name alone couldn't tell them apart. A new entry is enough to have a file loaded and
    /// its rows checked for shape; its identifiers and the rules between its rows need their own
    /// calls in FindProblems.
    /// </summary>
    public static readonly IReadOnlyDictionary<string, (string List, RowShape Row)> Files = new Dictionary<string, (string, RowShape)>
    {
        ["SpiritList"] = ("spirits", Spirit),
        ["PowerCardList"] = ("cards", PowerCard),
        ["IslandBoardList"] = ("boards", Board),
        ["BlightCardList"] = ("cards", BlightCard),
        ["FearCardList"] = ("cards", FearCard),
        ["InvaderCardList"] = ("cards", InvaderCard),
        ["TerrorLevelCardList"] = ("cards", TerrorLevelCard),
        ["AdversaryList"] = ("adversaries", Adversary),
        ["ScenarioList"] = ("scenarios", Scenario),
    };

    /// <summary>
    /// Three whole numbers with slashes between them: "3/4/3" fits, "3/4" doesn't. The anchors are
    /// needed because Matching would otherwise accept a text that merely contains such a part.
    /// </summary>
    [GeneratedRegex(@"^\d+/\d+/\d+$")]
    private static partial Regex FearCardsPattern();
}
