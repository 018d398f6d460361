/*
 * Builds a complete new game in one constructor, which copies its inputs, makes the generators and
 * then calls private steps that fill the game's shared fields. Later steps lean on earlier ones:
 * the island lets the adversary adjust it, the spirits take their boards from the island, and the
 * blight pool is sized by the number of spirits. Pieces are put in their places and also recorded
 * in _pieces, the game's own list. Unknown scenarios, adversaries and spirits are logged and
 * skipped, whereas a generator given without a seed throws.
 */
using System.Diagnostics.CodeAnalysis;
using Quillmarsh.Emberveil.Engine.Model.Definitions;

namespace Quillmarsh.Emberveil.Engine.Model;

// Everything that a new game begins with.
public sealed partial class Game
{
    /// <summary>
    /// Sets up a new game. The order of the steps is the order of the random draws, so it decides what a seed gives.
    /// Whatever can't be found is reported and left out.
    /// </summary>
    /// <param name="randomizer">Replaces the generator that the seed would give; the seed is then required for <see cref="InitialRNG"/>.</param>
    /// <param name="clock">Chooses the seed when none is given.</param>
    public Game(
        IEnumerable<string> boardIdentifiers,
        IEnumerable<(string First, string Second)>? boardLayout,
        IEnumerable<string> spiritIdentifiers,
        string? blightCardIdentifier = null,
        IEnumerable<string>? spiritsUsingPowerProgression = null,
        string? adversaryIdentifier = null,
        int? adversaryLevel = null,
        string? scenarioIdentifier = null,
        IEnumerable<string>? includeInvaderCardIdentifiers = null,
        IEnumerable<string>? includeFearCardIdentifiers = null,
        int? randomSeed = null,
        IEnumerable<PracticeModeType>? practiceModes = null,
        GameRandom? randomizer = null,
        IEnumerable<string>? allowedMinorPowerCardIdentifiers = null,
        IEnumerable<string>? allowedMajorPowerCardIdentifiers = null,
        bool usingMireAndMoth = false,
        TimeProvider? clock = null)
    {
        // Copied because the sequences are read more than once below, and a lazy one would run
        // again each time.
        List<string> boards = [.. boardIdentifiers];
        List<string> spirits = [.. spiritIdentifiers];
        List<string> progressionSpirits = [.. spiritsUsingPowerProgression ?? []];

        SavedAchievementSupportVersion = Constants.CurrentAchievementSupportVersion;
        IsUsingMireAndMoth = usingMireAndMoth;
        BoardLayout = boardLayout?.ToList();
        SavedModelVersion = CurrentModelVersion;
        CreateGenerators(randomSeed, randomizer, clock ?? TimeProvider.System);
        CompareCounts(boards, spirits);

        _practiceModeTypes.AddRange(practiceModes ?? []);

        // A card that was asked for wins over the practice mode, which only fills an empty choice.
        // The modes must already be in _practiceModeTypes, or this test would find nothing.
        if (string.IsNullOrEmpty(blightCardIdentifier) && _practiceModeTypes.Contains(PracticeModeType.NoBlightCard))
            blightCardIdentifier = Constants.NoBlightCardIdentifier;

        // Scenario and adversary come before the island and the blight card, which let them make
        // adjustments. Created later, they would still be null there and the ?. calls would pass
        // over them in silence.
        CreateScenario(scenarioIdentifier);
        CreateAdversary(adversaryIdentifier, adversaryLevel);
        CreateIsland(boards);
        CreateSpirits(spirits, progressionSpirits);
        CreateBlightCard(blightCardIdentifier);
        CreateFearValues();

        // The scenario starts afresh, so the list made from the first record must not live on.
        CreateScenario(scenarioIdentifier);
        _gameModifiers = null;

        CreateFearDeck(includeFearCardIdentifiers);
        CreateLocations();
        CreateInvaderDeck(includeInvaderCardIdentifiers);
        CreatePowerCards(progressionSpirits, allowedMinorPowerCardIdentifiers, allowedMajorPowerCardIdentifiers);
        CreateStates();
        Journal = new Journal(this);
    }

    [MemberNotNull(nameof(RNG), nameof(InitialRNG))]
    private void CreateGenerators(int? randomSeed, GameRandom? randomizer, TimeProvider clock)
    {
        // A given generator is used as it is and RandomSeed stays null; the seed then serves only
        // InitialRNG.
        if (randomizer != null)
        {
            RNG = randomizer;
            InitialRNG = new GameRandom(randomSeed ?? throw new ArgumentNullException(nameof(randomSeed), "A game with a generator of its own needs the seed as well."));
            return;
        }

        // The file time is a 64-bit number. The unchecked cast keeps its low 32 bits instead of
        // failing, so 4294967301 (2^32 + 5) becomes 5, and a seed may also be negative.
        RandomSeed = randomSeed ?? unchecked((int)clock.GetUtcNow().ToFileTime());
        RNG = new GameRandom(RandomSeed.Value);
        // A second object, since with a shared one each draw from RNG would move InitialRNG along
        // too.
        InitialRNG = new GameRandom(RandomSeed.Value);
    }

    /// <summary>
    /// Only warns; setup goes on. With 2 boards for 3 known spirits the text says "fewer", and the
    /// third spirit finds no board left in CreateSpirits.
    /// </summary>
    private static void CompareCounts(List<string> boards, List<string> spirits)
    {
        if (boards.Count == spirits.Count)
            return;

        string difference = boards.Count < spirits.Count ? "fewer" : "more";
        Log.Warning($"View provided {difference} board identifiers than spirits. [boardIdentifiers={boards.ToCommaList()}, spiritIdentifiers={spirits.ToCommaList()}]");
    }

    /// <summary>
    /// Clears Scenario first, so an empty, unlisted or untitled choice leaves none. The constructor
    /// calls this twice, and the second call replaces the object that adjusted the blight card.
    /// </summary>
    private void CreateScenario(string? identifier)
    {
        Scenario = null;

        if (string.IsNullOrEmpty(identifier))
            return;

        if (!Constants.AvailableScenarioIdentifiers.Contains(identifier))
        {
            Log.Warning($"Unknown scenario identifier: {identifier} - ignoring.");
            return;
        }

        var definition = DefinitionCache.FindDefinitionByIdentifier<ScenarioDefinition>(identifier);

        if (definition?.Title == null)
            Log.Error($"Game.CreateScenario called with scenarioIdentifier {identifier}, which could not be found.");
        else
            Scenario = new Scenario(definition);
    }

    /// <summary>
    /// Leaves Adversary null for an empty, unlisted or untitled choice, and the later adjustments
    /// are then skipped. The level is passed on as given, null included.
    /// </summary>
    private void CreateAdversary(string? identifier, int? level)
    {
        if (string.IsNullOrEmpty(identifier))
            return;

        if (!Constants.AvailableAdversaryIdentifiers.Contains(identifier))
        {
            Log.Warning($"Unknown adversary identifier: {identifier} - ignoring.");
            return;
        }

        var definition = DefinitionCache.FindDefinitionByIdentifier<AdversaryDefinition>(identifier);

        if (definition?.Title == null)
            Log.Warning($"Adversary has no title: {identifier} - ignoring.");
        else
            Adversary = new Adversary(definition, level);
    }

    [MemberNotNull(nameof(Island))]
    private void CreateIsland(List<string> boardIdentifiers)
    {
        Island = IslandBoardFactory.CreateIsland(boardIdentifiers, BoardLayout);

        foreach (var board in Island.IslandBoards)
            PlaceStartingPieces(board);

        Adversary?.MakeSetupIslandAdjustments(this);
        // Picks up what the adversary has put on the lands. Except drops the pieces that
        // PlaceStartingPieces has already recorded, so none is listed twice, and ToList finishes
        // the query before _pieces, which it reads, grows.
        _pieces.AddRange(Island.IslandBoards.SelectMany(board => board.Lands).SelectMany(land => land.Pieces).Except(_pieces).ToList());
    }

    private void PlaceStartingPieces(IslandBoard board)
    {
        bool isBeastPlaced = false;

        foreach (var land in board.Lands.OrderBy(l => l.LandNumber))
        {
            var pieces = CreateStartingPieces(land);

            if (IsUsingMireAndMoth && !board.IsThematic)
            {
                if (land.LandNumber == 2)
                    pieces.Add(PieceFactory.CreateToken(TokenType.Disease, this));

                // The lowest-numbered land without pieces gets the board's one beast. The ocean is
                // passed over, and land 2 already has its disease, so it never counts as empty. If
                // land 1 has an explorer and lands 2, 3 and 4 start bare, the beast goes to land 3
                // and land 4 gets nothing.
                if (!isBeastPlaced && land.LandType != LandType.Ocean && pieces.Count == 0)
                {
                    pieces.Add(PieceFactory.CreateToken(TokenType.Beast, this));
                    isBeastPlaced = true;
                }
            }

            land.AddPieces(pieces);
            _pieces.AddRange(pieces);
        }
    }

    /// <summary>
    /// Turns the land's initial counts into pieces and leaves it to PlaceStartingPieces to place
    /// and record them. Strife is the exception: GiveStrife does both itself.
    /// </summary>
    private List<Piece> CreateStartingPieces(Land land)
    {
        var zezir = PieceFactory.CreateIslandPieces(IslandPieceType.Zezir, land.InitialZezir, this);
        var explorers = PieceFactory.CreateIslandPieces(IslandPieceType.Explorer, land.InitialExplorers, this);
        var towns = PieceFactory.CreateIslandPieces(IslandPieceType.Town, land.InitialTowns, this);
        var cities = PieceFactory.CreateIslandPieces(IslandPieceType.City, land.InitialCities, this);
        List<Piece> pieces = [.. zezir, .. explorers, .. towns, .. cities, .. PieceFactory.CreateBlightPieces(this, land.InitialBlight)];

        // Without Mire and Moth the land's counts of beasts, wilds, diseases and strife are
        // ignored, even if they are above zero.
        if (!IsUsingMireAndMoth)
            return pieces;

        pieces.AddRange(PieceFactory.CreateTokens(TokenType.Beast, land.InitialBeasts, this));
        pieces.AddRange(PieceFactory.CreateTokens(TokenType.Wild, land.InitialWilds, this));
        pieces.AddRange(PieceFactory.CreateTokens(TokenType.Disease, land.InitialDiseases, this));
        GiveStrife(explorers, land.InitialStrifeExplorers);
        GiveStrife(towns, land.InitialStrifeTowns);
        GiveStrife(cities, land.InitialStrifeCities);
        return pieces;
    }

    private void GiveStrife(List<IslandPiece> invaders, int count)
    {
        // Take stops at the end of the list: a count of 3 with 2 towns gives 2 strife, and 0 gives
        // none.
        foreach (var invader in invaders.Take(count))
        {
            var strife = PieceFactory.CreateToken(TokenType.Strife, this);
            invader.TokenLocation.AddPiece(strife);
            // Recorded here because strife lies in the invader's TokenLocation and is not in the
            // list that PlaceStartingPieces records.
            _pieces.Add(strife);
        }
    }

    private void CreateSpirits(List<string> spiritIdentifiers, List<string> spiritsUsingPowerProgression)
    {
        _spirits.AddRange(SpiritFactory.CreateSpirits(spiritIdentifiers, spiritsUsingPowerProgression));
        // Boards go in island order to the spirits that were created, not to the identifiers. If
        // the second of three spirits is unknown, the third gets the second board and the last
        // board is left over.
        var remainingBoards = new Queue<IslandBoard>(Island.IslandBoards);

        foreach (var spirit in _spirits)
        {
            DealUniqueCards(spirit);

            // Relies on AddPiece taking the presence out of OutOfGame; otherwise the next node
            // would be handed the same one.
            foreach (var node in spirit.PresenceTrackNodes.Where(n => !n.IsStartingNode))
                node.AddPiece(spirit.OutOfGame.Presence.FirstOrDefault());

            if (remainingBoards.TryDequeue(out var board))
                spirit.SetStartingIslandBoard(board);
            else
                Log.Error($"Unable to select a starting board for {spirit.Identifier} as there are none left.");

            _pieces.AddRange(spirit.Presence);
        }
    }

    /// <summary>
    /// A card that can't be made is logged and skipped, so the spirit begins with a smaller hand.
    /// </summary>
    private static void DealUniqueCards(Spirit spirit)
    {
        foreach (string identifier in spirit.UniquePowerCardIdentifiers)
        {
            if (PieceFactory.CreatePowerCard(identifier, spirit) is { } card)
                spirit.Hand.AddCard(card);
            else
                Log.Error($"Could not create {spirit.Identifier}'s unique card {identifier}. Perhaps it doesn't exist yet?");
        }
    }

    [MemberNotNull(nameof(BlightCard))]
    private void CreateBlightCard(string? identifier)
    {
        BlightCard = PieceFactory.CreateBlightCard(RNG, identifier, IsUsingMireAndMoth);
        var pool = BlightCard.BlightLocation;
        // Needs the spirits to be there already: 5 per player with 3 spirits make 15 blight, but
        // with no spirits 0.
        pool.AddPieces(PieceFactory.CreateBlightPieces(this, BlightCard.HealthyIslandNumberPerPlayer * NumberOfSpirits));
        Scenario?.MakeSetupBlightCardAdjustments(this);
        // Comes after the scenario's adjustments, so that _pieces takes in the pool as the
        // scenario leaves it.
        _pieces.AddRange(pool.Blight);
    }

    private void CreateStates()
    {
        _states.AddRange(StateFactory.CreateStates());
        // The adversary gets the list itself, not a copy, so what it adds, removes or moves
        // changes the game's order of play.
        Adversary?.MakeSetupStateAdjustments(_states);
    }
}
