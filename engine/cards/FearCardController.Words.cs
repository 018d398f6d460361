namespace Quillmarsh.Emberveil.Engine.Controller;

// The words in which fear cards are written. Each starts its work at once: yield it on the same line, never keep it for later.
// The source is the one that the effect was given. Texts name the lands to the player.
public partial class FearCardController
{
    protected static readonly PieceKind Explorer = PieceKind.Explorer;
    protected static readonly PieceKind Town = PieceKind.Town;
    protected static readonly PieceKind City = PieceKind.City;
    protected static readonly PieceKind Invader = PieceKind.Invader;

    /// <summary>Each player's part is an action of its own, unless the whole card is a single one.</summary>
    private RuleActionType? TypeOfEachPart => UseSingleRuleAction ? null : RuleActionType.FearAction;

    protected Handle EachPlayerChoosesLand(
        BaseController source,
        string lands,
        Func<LandController, bool> where,
        SelectLocationReason reason,
        Func<BaseController, SpiritController, LandController, Routine> work,
        bool isOptional = false,
        bool differentLands = false) =>
        Run(Rules.EachPlayerSelectsLandAndPerformsAction(
            source,
            (_, land) => where(land),
            work,
            reason,
            isOptional,
            eliminateOptions: differentLands,
            ruleActionType: TypeOfEachPart,
            criteriaDescription: lands));

    /// <summary>One piece of any of the kinds.</summary>
    protected Handle EachPlayerRemovesOne(BaseController source, string lands, Func<LandController, bool> where, params PieceKind[] kinds) =>
        Run(Rules.EachPlayerRemovesIslandPieces(
            source,
            (_, piece) => PieceKind.IsAny(piece, kinds),
            numberOfPieces: 1,
            ruleActionType: TypeOfEachPart,
            landCriteria: (_, land) => where(land),
            landCriteriaDescription: lands,
            pieceCriteriaDescription: PieceKind.GetText(kinds)));

    /// <summary>Invaders with up to this health altogether.</summary>
    protected Handle EachPlayerRemovesHealth(
        BaseController source,
        int health,
        string lands,
        Func<LandController, bool> where,
        string invaders = "Invaders",
        bool isOptional = false,
        Effect? orElse = null) =>
        Run(Rules.EachPlayerRemovesIslandPieces(
            source,
            (_, piece) => piece.IsInvader,
            amountOfHealth: (_, _) => health,
            isOptional: isOptional,
            ruleActionType: TypeOfEachPart,
            landCriteria: (_, land) => where(land),
            landCriteriaDescription: lands,
            pieceCriteriaDescription: invaders,
            alternateEffect: orElse));

    /// <summary>A routine instead of a word: options of a choice start later. The player picks the pieces, and each goes at once.</summary>
    protected Routine RemovePieces(
        BaseController source, int number, Func<PieceController, bool> pieceCriteria, string pieces, List<PieceController>? removedPieces = null) =>
        Rules.SelectPiecesAndDoAction(
            source,
            pieceCriteria,
            (prompt, piece) => Rules.DoAction(Rules.RemoveIslandPieces(prompt, [piece])),
            SelectPieceReason.RemovePiece,
            numberOfPieces: number,
            storedResultsPieces: removedPieces,
            criteriaDescription: pieces,
            eliminateOptions: true);

    /// <summary>One strife for an invader, or for one of the named kind.</summary>
    protected Handle EachPlayerAddsStrife(
        BaseController source, string lands, Func<LandController, bool> where, IslandPieceType? onlyTo = null, bool differentLands = false) =>
        EachPlayerChoosesLand(
            source,
            lands,
            where,
            SelectLocationReason.AddingStrife,
            (landSource, _, land) => Rules.AddStrifes(landSource, land, 1, allowRepeats: true, onlyTo is { } type ? [type] : null),
            differentLands: differentLands);

    /// <summary>Until the end of the turn each invader has 1 health less for each strife, but at least 1.</summary>
    protected Handle WeakenInvadersWithStrife(BaseController source) =>
        Run(Rules.CreateAdjustHealthStatusEffect(
            source, healthModifier: -1, pieceType: null, landsToAffect: null, perStrife: true, minimumHealth: 1, allInvaders: true));

    protected Handle Defend(BaseController source, IEnumerable<LandController> lands, int amount) => Do(Rules.DefendLands(source, [.. lands], amount));

    /// <summary>Until the end of the turn. With the flag, explores that a power or a card brings about still happen.</summary>
    protected Handle PreventExplore(BaseController source, TargetType where, int? leastZezir = null, bool normalActionsOnly = false) =>
        Run(Rules.CreateCancelExploreStatusEffect(source, [where], leastZezir, normalActionsOnly));

    /// <summary>Until the end of the turn, for every building or only for the named kinds.</summary>
    protected Handle PreventBuild(
        BaseController source,
        TargetType where,
        IslandPieceType[]? kinds = null,
        bool ifZezirOutnumberTownsAndCities = false,
        bool normalActionsOnly = false) =>
        Run(Rules.CreateCancelBuildStatusEffect(source, kinds, [where], ifZezirOutnumberTownsAndCities, targetLand: null, normalActionsOnly));
}
