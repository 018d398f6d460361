/*
 * Turns what has just happened in the game into journal entries and appends them. Each operation
 * builds its entry and hands it to AddJournalEntry, which puts it at the end of the list. The base
 * constructor of an entry copies turn index, state index and state from the game it is given, so
 * an operation must be called when the thing happens: a late call stamps the wrong time.
 */
namespace Quillmarsh.Emberveil.Engine.Model;

// One operation for each kind of entry. Most give the index of the new entry.
public sealed partial class Journal
{
    /// <summary>
    /// The index is the count after adding, less one: the first entry of a journal gives 0, the
    /// third gives 2.
    /// </summary>
    public int RecordAddBlightJournalEntry(
        BaseModel? source, Land landDestination, int amountOfBlight, bool isFromCascade, bool isFromRavage, int originalNumberOfBlight) =>
        AddJournalEntry(new AddBlightJournalEntry(Game, source, landDestination, amountOfBlight, isFromCascade, isFromRavage, originalNumberOfBlight));

    public int RecordAddIslandPiecesJournalEntry(BaseModel? source, List<(IslandPiece Piece, Location Destination)> islandPieceAdditions) =>
        AddJournalEntry(new AddIslandPiecesJournalEntry(Game, source, islandPieceAdditions));

    /// <summary>
    /// Drops the index that AddJournalEntry gives. The time stamp comes from the game that is
    /// passed in, not from the Game of the journal.
    /// </summary>
    public void RecordAdjustFearGeneratedJournalEntry(Game game, BaseModel? source, int amountOfFear, Land? land, IEnumerable<Piece>? destroyedPieces) =>
        AddJournalEntry(new AdjustFearGeneratedJournalEntry(game, source, amountOfFear, land, destroyedPieces));

    public int RecordDealDamageJournalEntry(
        Game game,
        BaseModel? source,
        IEnumerable<string>? damageSources,
        IEnumerable<string> damageTargets,
        OrderedDictionary<string, int>? damageDistribution,
        IEnumerable<Land> lands,
        bool setDamageInstead) =>
        AddJournalEntry(new DealDamageJournalEntry(game, source, damageSources, damageTargets, damageDistribution, lands, setDamageInstead));

    public int RecordDestroyPieceJournalEntry(BaseModel? source, IEnumerable<(Piece Piece, Location Location)> destroyedPieces) =>
        AddJournalEntry(new DestroyPiecesJournalEntry(Game, source, destroyedPieces));

    public int RecordExploreLandJournalEntry(Land landExplored, InvaderCard? exploreSlotInvaderCard) =>
        AddJournalEntry(new ExploreJournalEntry(Game, landExplored, exploreSlotInvaderCard));

    public int RecordFlipCardStackJournalEntry(Location flippedLocation) =>
        AddJournalEntry(new FlipCardStackJournalEntry(Game, flippedLocation));

    public int RecordGainElementsJournalEntry(BaseModel? source, Spirit spirit, List<ElementType> elements) =>
        AddJournalEntry(new GainElementsJournalEntry(Game, source, spirit, elements));

    public int RecordGainEnergyJournalEntry(BaseModel? source, Spirit spirit, int amount) =>
        AddJournalEntry(new GainEnergyJournalEntry(Game, source, spirit, amount));

    public int RecordGainPowerCardJournalEntry(PowerCard cardGained, Spirit spirit, Location? locationGainedFrom, PowerCard? cardForgotten) =>
        AddJournalEntry(new GainPowerCardJournalEntry(Game, cardGained, spirit, locationGainedFrom, cardForgotten));

    public int RecordGameSetupJournalEntry() => AddJournalEntry(new GameSetupJournalEntry(Game));

    public int RecordInvaderStateJournalEntry(List<Land> landsToActUpon) =>
        AddJournalEntry(new InvaderStateJournalEntry(Game, landsToActUpon));

    /// <summary>
    /// The powers are copied into a list of the entry's own, and none at all becomes an empty list,
    /// so readers need no null check there. A null speed means that the speed stays.
    /// </summary>
    public int RecordModifyPowersJournalEntry(BaseModel? source, IEnumerable<Power>? powers, bool resetPower, bool? newSpeed, Spirit? modifyBySpiritRule) =>
        AddJournalEntry(new ModifyPowersJournalEntry(Game, source, powers, resetPower, newSpeed, modifyBySpiritRule));

    /// <summary>
    /// The entry keeps both lists themselves, not copies. Hand over lists that nobody fills, clears
    /// or reuses afterwards, or the recorded past changes with them.
    /// </summary>
    public int RecordMovePresenceJournalEntry(
        BaseModel? source, List<Spirit> spirits, List<(Presence Presence, Location? From, Location To)> presenceMovements) =>
        AddJournalEntry(new MovePresenceJournalEntry(Game, source, spirits, presenceMovements));

    /// <summary>
    /// Only writes the payment down: the entry stores spirit and amount as given and leaves the
    /// energy of the spirit alone.
    /// </summary>
    public int RecordPayEnergyJournalEntry(BaseModel? source, Spirit spirit, int amount) =>
        AddJournalEntry(new PayEnergyJournalEntry(Game, source, spirit, amount));

    /// <summary>
    /// Taking a card back adds a second entry with the flag set and leaves the one for the play in
    /// place. Whoever counts played cards has to look at the flag.
    /// </summary>
    public int RecordPlayPowerCardJournalEntry(Spirit spirit, PowerCard card, bool wasCardUnplayed) =>
        AddJournalEntry(new PlayPowerCardJournalEntry(Game, spirit, card, wasCardUnplayed));

    /// <summary>
    /// The entry holds just the land and the time stamp, so it tells nothing about damage or
    /// outcome.
    /// </summary>
    public int RecordRavageLandJournalEntry(Land landBeingRavaged) => AddJournalEntry(new RavageLandJournalEntry(Game, landBeingRavaged));

    public int RecordRemoveBlightJournalEntry(BaseModel? source, Land land, int amountOfBlight) =>
        AddJournalEntry(new RemoveBlightJournalEntry(Game, source, land, amountOfBlight));

    /// <summary>
    /// The terror level is stored with the entry, so a later change of level does not alter what
    /// this card is known to have done.
    /// </summary>
    public int RecordResolveFearCardJournalEntry(FearCard fearCard, int terrorLevel) =>
        AddJournalEntry(new ResolveFearCardJournalEntry(Game, fearCard, terrorLevel));

    /// <summary>
    /// The cards are copied at once, so the caller may pass a query or a list that changes later.
    /// </summary>
    public int RecordRevealCardsJournalEntry(IEnumerable<Card> cards, Location locationRevealedFrom, Spirit? spirit, bool fromGainCard) =>
        AddJournalEntry(new RevealCardsJournalEntry(Game, cards, locationRevealedFrom, spirit, fromGainCard));

    /// <summary>
    /// Record this before the entries that the action causes, because entries belong to the last
    /// rule action in front of them.
    /// </summary>
    public int RecordRuleActionJournalEntry(RuleActionType ruleActionType, BaseModel? source) =>
        AddJournalEntry(new RuleActionJournalEntry(Game, ruleActionType, source));

    public int RecordScenarioUniqueActionJournalEntry(Scenario scenario, Location? location) =>
        AddJournalEntry(new ScenarioUniqueActionJournalEntry(Game, scenario, location));

    /// <summary>Gives the entry itself: the prompt marks it once it is through.</summary>
    public UseActivationJournalEntry RecordUseActivationJournalEntry(
        Game game,
        BaseModel? source,
        string activationType,
        string? instanceIdentifier,
        PowerTarget? powerTarget,
        IEnumerable<ElementType>? elementTypes,
        int? selectionIndex,
        Power? power,
        Location? location,
        IEnumerable<string>? choiceIdentifiers,
        bool shouldSpendEnergy,
        IEnumerable<Piece>? pieces)
    {
        // The entry starts as not completed. The caller gets the same object that lies in the
        // journal, so calling SetCompleted on it later also changes what readers of the journal
        // see, without a search by index.
        var entry = new UseActivationJournalEntry(
            game, source, activationType, instanceIdentifier, powerTarget, elementTypes, selectionIndex, power, location, choiceIdentifiers, shouldSpendEnergy, pieces);
        AddJournalEntry(entry);
        return entry;
    }

    public int RecordUseGrowthOptionJournalEntry(Spirit spirit, int? growthGroupNumber, int? growthOptionIndex, bool isAlwaysGrowthOption) =>
        AddJournalEntry(new UseGrowthOptionJournalEntry(Game, spirit, growthGroupNumber, growthOptionIndex, isAlwaysGrowthOption));

    public int RecordUsePowerJournalEntry(Spirit spirit, Power powerUsed, BaseModel? repeatedBySource) =>
        AddJournalEntry(new UsePowerJournalEntry(Game, spirit, powerUsed, repeatedBySource));
}
