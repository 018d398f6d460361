/*
 * Builds the actions and routines that bring pieces onto the island, move them, replace them or
 * take them away. The factory methods only hand back an action, and the caller runs it with
 * DoAction, while the Add routines for beasts, wilds, diseases, scenario tokens and strife run
 * theirs themselves. New pieces go through CreateIslandPiece or CreateToken to AddPieceToGame,
 * which enters the piece in the model and gives it a controller before an action receives it.
 * CreateFor and CreateMany work at once, so the pieces exist as soon as the action is built, even
 * if it never runs.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

// Pieces that move, come onto the island or leave it.
public partial class GameController
{
    public MovePieceAction MovePiece(BaseController? source, PieceController piece, LocationController destination) => new(this, source, piece, destination);

    public MovePiecesAction MovePieces(
        BaseController? source, IEnumerable<PieceController> pieces, LocationController destination, bool isGather = false, bool isPush = false) =>
        new(this, source, pieces, destination, isGather, isPush);

    /// <summary>
    /// Here each piece has its own destination. The piece is the key, so it can be listed only
    /// once, while several pieces may share a location.
    /// </summary>
    public MovePiecesAction MovePieces(
        BaseController? source, OrderedDictionary<PieceController, LocationController> piecesToDestinations, bool isGather = false, bool isPush = false) =>
        new(this, source, piecesToDestinations, isGather, isPush);

    /// <summary>
    /// Gives null when there is no presence to move, so a caller has to check before running the
    /// result.
    /// </summary>
    public MovePresenceAction? MovePresence(
        BaseController? source,
        IEnumerable<PresenceController> presence,
        LocationController location,
        bool isSpiritHome = false,
        List<MovePresenceAction>? storedResults = null)
    {
        // Read once into a list, so that the count below and the action see the same presence even
        // if the sequence is lazy.
        List<PresenceController> moving = [.. presence];

        if (moving.Count == 0)
            return null;

        var action = new MovePresenceAction(this, source, moving, location, isSpiritHome);
        // Stored before it has run: the caller finds the action in the list at once, but its
        // outcome only after running it. Nothing is stored when no presence moves.
        storedResults?.Add(action);
        return action;
    }

    /// <summary>One action for each destination. Whether a growth icon asked for it makes no difference.</summary>
    public List<MovePresenceAction> MovePresence(
        BaseController? source, OrderedDictionary<PresenceController, LocationController> presenceDestinations, bool isGrowthIcon = false, bool isSpiritHome = false) =>
    [
        .. presenceDestinations
            .GroupBy(entry => entry.Value, entry => entry.Key)
            .Select(presence => new MovePresenceAction(this, source, presence, presence.Key, isSpiritHome)),
    ];

    /// <summary>
    /// The number counts for each land: two lands and a number of 3 make six pieces. With a number
    /// of zero or less the result is still an action, one without pieces, and not null.
    /// </summary>
    public AddIslandPiecesAction AddIslandPieces(
        BaseController? source, IslandPieceType islandPieceType, IEnumerable<LocationController> destinations, int numberOfPiecesPerLand) =>
        new(this, source, CreateFor(destinations, numberOfPiecesPerLand, () => CreateIslandPiece(islandPieceType)));

    public AddTokensAction AddTokens(BaseController? source, TokenType tokenType, IEnumerable<LocationController> destinations, int numberOfTokensPerLand) =>
        new(this, source, CreateFor(destinations, numberOfTokensPerLand, () => CreateToken(tokenType)));

    /// <summary>Of any kind. Strife may go to the same piece again, blight cascades.</summary>
    public Routine AddPieces(BaseController? source, LandController land, int number, PieceKind kind) => kind switch
    {
        { IslandPieceType: { } pieceType } => DoAction(AddIslandPieces(source, pieceType, [land], number)),
        { TokenType: TokenType.Beast } => AddBeasts(source, land, number),
        { TokenType: TokenType.Wild } => AddWilds(source, land, number),
        { TokenType: TokenType.Disease } => AddDiseases(source, land, number),
        { TokenType: TokenType.Strife } => AddStrifes(source, land, number, allowRepeats: true),
        _ when kind == PieceKind.Blight => AddBlight(source, land, numberOfBlight: number),
        _ => throw new ArgumentException($"{kind.Text} can't be added to a land.", nameof(kind)),
    };

    public RemoveIslandPiecesAction RemoveIslandPieces(BaseController? source, IEnumerable<PieceController> piecesToRemove) => new(this, source, piecesToRemove);

    public RemoveTokensAction RemoveTokens(BaseController? source, IEnumerable<TokenController> tokensToRemove) => new(this, source, tokensToRemove);

    /// <summary>Removes what there is when the land holds less.</summary>
    public RemoveBlightAction RemoveBlight(BaseController? source, LandController landToRemoveBlightFrom, int amountOfBlightToRemove) =>
        new(this, source, landToRemoveBlightFrom, landToRemoveBlightFrom.BlightPieceControllersInPlay.Take(amountOfBlightToRemove));

    /// <summary>
    /// The replacements are created before the action is built. A number of zero or less gives an
    /// action with an empty list of replacements.
    /// </summary>
    public ReplacePieceAction ReplacePieces(BaseController? source, PieceController pieceToReplace, IslandPieceType islandPieceType, int numberOfReplacements) =>
        ReplacePieces(source, pieceToReplace, CreateMany(numberOfReplacements, () => CreateIslandPiece(islandPieceType)));

    public ReplacePieceAction ReplacePieces(BaseController? source, PieceController pieceToReplace, TokenType tokenType, int numberOfReplacements) =>
        ReplacePieces(source, pieceToReplace, CreateMany(numberOfReplacements, () => CreateToken(tokenType)));

    /// <summary>
    /// The other two overloads end here. Called directly, it takes pieces that already have
    /// controllers and creates none.
    /// </summary>
    public ReplacePieceAction ReplacePieces(BaseController? source, PieceController pieceToReplace, IEnumerable<PieceController> replacementPieces) =>
        new(this, source, pieceToReplace, replacementPieces);

    /// <summary>A new piece in the supply, for an action that places it at once.</summary>
    public IslandPieceController CreateIslandPiece(IslandPieceType type)
    {
        // The factory may answer null for a type. Throwing here comes before AddPieceToGame, so
        // the game is left unchanged.
        var piece = PieceFactory.CreateIslandPiece(type, Game) ?? throw new ArgumentOutOfRangeException(nameof(type), type, "No such island piece.");
        return (IslandPieceController)AddPieceToGame(piece);
    }

    /// <summary>A new token in the supply, for an action that places it at once.</summary>
    public TokenController CreateToken(TokenType type) => (TokenController)AddPieceToGame(PieceFactory.CreateToken(type, Game));

    /// <summary>
    /// Being an iterator, it creates the tokens when the routine is first advanced and not when it
    /// is called.
    /// </summary>
    public Routine AddBeasts(BaseController? source, LandController destination, int numberToAdd, List<TokenController>? storedResults = null)
    {
        var action = AddTokens(source, TokenType.Beast, [destination], numberToAdd);
        yield return Run(DoAction(action));
        // Filled only after the action has run, so the caller must run this routine to its end
        // before reading the list.
        storedResults?.AddRange(action.TokensBeingAdded);
    }

    public Routine AddWilds(BaseController? source, LandController destination, int numberToAdd)
    {
        yield return Run(DoAction(AddTokens(source, TokenType.Wild, [destination], numberToAdd)));
    }

    public Routine AddDiseases(BaseController? source, LandController destination, int numberToAdd)
    {
        yield return Run(DoAction(AddTokens(source, TokenType.Disease, [destination], numberToAdd)));
    }

    /// <summary>
    /// AddPieces has no case for this token type and would throw for it, so rules that want
    /// scenario tokens call this directly.
    /// </summary>
    public Routine AddScenarioTokens(BaseController? source, LandController destination, int numberToAdd)
    {
        yield return Run(DoAction(AddTokens(source, TokenType.Scenario, [destination], numberToAdd)));
    }

    /// <summary>The player picks invaders of the land, each for one strife.</summary>
    public Routine AddStrifes(BaseController? source, LandController destination, int numberToAdd, bool allowRepeats, List<IslandPieceType>? restrictedToTypes = null) =>
        SelectPiecesAndDoAction(
            source,
            piece => piece is IslandPieceController { IsInvader: true } invader
                && invader.IsInLand(destination)
                && (restrictedToTypes?.Contains(invader.IslandPieceType) ?? true),
            (prompt, piece) => DoAction(AddTokens(prompt, TokenType.Strife, [((IslandPieceController)piece).TokenLocation], 1)),
            SelectPieceReason.AddToken,
            numberOfPieces: numberToAdd,
            criteriaDescription: restrictedToTypes?.ToCommaList(useWordOr: true, selectPredicate: type => $"{{{type}}}") ?? "Invaders",
            eliminateOptions: !allowRepeats);

    /// <summary>Pieces whose health changes by the same amount are changed by one action; no change, no action.</summary>
    internal Routine ChangeMaxHealth(IEnumerable<(IslandPieceController Piece, int? Change)> changes)
    {
        // Null and zero are dropped first, so the key is never null. Changes of +1, +1, -1, 0 and
        // null give two groups: +1 with two pieces, then -1 with one, in the order in which each
        // amount first appears. The list fixes the groups before the first action runs, as a lazy
        // sequence could read values that the action has just changed.
        var groups = changes.Where(change => change.Change is not (null or 0)).GroupBy(change => change.Change!.Value, change => change.Piece).ToList();

        foreach (var pieces in groups)
            yield return Run(DoAction(ModifyMaxHealth(null, pieces, pieces.Key)));
    }

    /// <summary>
    /// The way into the game for a piece made during play. The model gets the piece first, then the
    /// controller is made and indexed, and only then can it be looked up. The casts in
    /// CreateIslandPiece and CreateToken rely on the factory choosing a controller that fits the
    /// piece.
    /// </summary>
    private PieceController AddPieceToGame(Piece piece)
    {
        Game.AddPiece(piece);
        IndexPiece(piece);
        return FindPieceController(piece)!;
    }

    /// <summary>
    /// A negative count is raised to zero, because Enumerable.Range would throw for it. The spread
    /// runs create right away, once for each item.
    /// </summary>
    private static List<T> CreateMany<T>(int count, Func<T> create) => [.. Enumerable.Range(0, Math.Max(0, count)).Select(_ => create())];

    /// <summary>
    /// Lists all pieces of the first destination, then those of the next: lands A and B with a
    /// count of 2 give A, A, B, B. A destination named twice gets its pieces twice. The
    /// destinations are copied before the first piece is created, so a lazy query over the game is
    /// not still being read while create adds to it.
    /// </summary>
    private static OrderedDictionary<PieceController, LocationController> CreateFor(
        IEnumerable<LocationController> destinations, int countPerDestination, Func<PieceController> create) =>
        new(destinations.ToList().SelectMany(destination => CreateMany(countPerDestination, create).Select(piece => KeyValuePair.Create(piece, destination))));
}
