/*
 * Answers questions about the pieces in a place: which there are, how many, and whether there are
 * some of a kind. Everything rests on two walks, one that turns the model's pieces into
 * controllers of a wanted class and one that also asks each controller whether it is in play. The
 * sequences are filters over these walks, and the counts and flags are computed from the
 * sequences, so nothing is cached and an answer can change as soon as a piece moves. The walks are
 * lazy: copy a sequence to a list before moving the pieces it yields.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

// The pieces of a place, read from the model each time they are walked. Tokens count whether or not they are in play.
public partial class LocationController
{
    public IEnumerable<PieceController> PieceControllersInPlay => InPlay<PieceController>();
    public IEnumerable<PieceController> AllPieceControllers => All<PieceController>();
    public IEnumerable<PresenceController> PresenceControllersInPlay => InPlay<PresenceController>();
    public IEnumerable<PresenceController> AllPresenceControllers => All<PresenceController>();
    public IEnumerable<IslandPieceController> IslandPieceControllersInPlay => InPlay<IslandPieceController>();
    public IEnumerable<IslandPieceController> AllIslandPieceControllers => All<IslandPieceController>();
    public IEnumerable<BlightPieceController> BlightPieceControllersInPlay => InPlay<BlightPieceController>();
    public IEnumerable<BlightPieceController> AllBlightPieceControllers => All<BlightPieceController>();
    public IEnumerable<IslandPieceController> Explorers => InPlay(IslandPieceType.Explorer);
    public IEnumerable<IslandPieceController> Towns => InPlay(IslandPieceType.Town);
    public IEnumerable<IslandPieceController> Cities => InPlay(IslandPieceType.City);
    public IEnumerable<IslandPieceController> Zezir => InPlay(IslandPieceType.Zezir);
    /// <summary>
    /// Goes by the piece's own IsInvader instead of naming the types here.
    /// </summary>
    public IEnumerable<IslandPieceController> Invaders => IslandPieceControllersInPlay.Where(piece => piece.IsInvader);
    public IEnumerable<TokenController> TokenControllersInPlay => InPlay<TokenController>();
    public IEnumerable<TokenController> AllTokenControllers => All<TokenController>();
    public IEnumerable<TokenController> Beasts => All(TokenType.Beast);
    public IEnumerable<TokenController> Wilds => All(TokenType.Wild);
    public IEnumerable<TokenController> Diseases => All(TokenType.Disease);
    public IEnumerable<TokenController> Strifes => All(TokenType.Strife);
    public IEnumerable<TokenController> ScenarioTokens => All(TokenType.Scenario);

    /// <summary>
    /// Tokens must be in play to count here, unlike in the token counts below: a beast out of play
    /// adds 1 to NumberOfBeasts but 0 to this.
    /// </summary>
    public int NumberOfPieces => PieceControllersInPlay.Count();
    public int NumberOfPresence => PresenceControllersInPlay.Count();
    public int NumberOfExplorers => Explorers.Count();
    public int NumberOfTowns => Towns.Count();
    public int NumberOfCities => Cities.Count();
    public int NumberOfZezir => Zezir.Count();
    public int NumberOfInvaders => Invaders.Count();
    public int NumberOfTownsAndCities => NumberOfTowns + NumberOfCities;
    public int NumberOfBlight => BlightPieceControllersInPlay.Count();
    public int NumberOfBeasts => Beasts.Count();
    public int NumberOfWilds => Wilds.Count();
    public int NumberOfDiseases => Diseases.Count();
    /// <summary>
    /// A land overrides this with the sum of strife on its pieces in play, so there the number can
    /// differ from the count of Strifes.
    /// </summary>
    public virtual int NumberOfStrifes => Strifes.Count();
    public int NumberOfScenarioTokens => ScenarioTokens.Count();

    public bool HasBlight => BlightPieceControllersInPlay.Any();
    public bool HasZezir => Zezir.Any();
    public bool HasExplorers => Explorers.Any();
    public bool HasTowns => Towns.Any();
    public bool HasCities => Cities.Any();
    public bool HasBeasts => Beasts.Any();
    public bool HasWilds => Wilds.Any();
    public bool HasDiseases => Diseases.Any();
    /// <summary>
    /// Asks the virtual count, not Strifes, so that the override in a land is respected: a town
    /// with 2 strife makes this true even without a strife token in the land.
    /// </summary>
    public bool HasStrifes => NumberOfStrifes > 0;
    public bool HasScenarioTokens => ScenarioTokens.Any();

    public bool HasPieces() => PieceControllersInPlay.Any();

    /// <summary>Without any flag, every kind of invader counts; with one, only the kinds whose flag is set.</summary>
    public bool HasInvaders(bool? explorers = null, bool? towns = null, bool? cities = null)
    {
        // Null means "not asked" and false means "asked, but not wanted". With explorers: false
        // alone, this shortcut is skipped and the answer is false, even if towns are there.
        if (explorers == null && towns == null && cities == null)
            return Invaders.Any();

        return (explorers == true && HasExplorers) || (towns == true && HasTowns) || (cities == true && HasCities);
    }

    /// <summary>
    /// Null accepts whatever is an invader; an empty list accepts nothing. The types are matched as
    /// given, so a list with Zezir in it finds Zezir, too.
    /// </summary>
    public bool HasInvaders(List<IslandPieceType>? types) =>
        IslandPieceControllersInPlay.Any(piece => types?.Contains(piece.IslandPieceType) ?? piece.IsInvader);

    /// <summary>Other rules may let a spirit count presence of another one. Without a spirit, all presence counts.</summary>
    public int PresenceOfSpirit(SpiritController? spirit, bool forPowerTargeting, bool inPlayOnly)
    {
        // The wider choice also holds presence that is not in play, such as presence in a land out
        // of play.
        var presences = inPlayOnly ? PresenceControllersInPlay : AllPresenceControllers;
        return spirit == null
            ? presences.Count()
            : presences.Count(presence => Rules.DoesSpiritOwnPresence(spirit, presence, forPowerTargeting));
    }

    public bool HasPresenceOfSpirit(SpiritController? spirit) => PresenceOfSpirit(spirit, forPowerTargeting: false, inPlayOnly: true) > 0;

    /// <summary>
    /// Kinds with a count of 0 are left out. With 2 explorers, 1 town and no city, the parts are "2
    /// Explorers" and "1 Town".
    /// </summary>
    public string GetPiecesString(bool explorers, bool towns, bool cities, bool zezir, bool blight, bool presence)
    {
        var parts = new List<string>();
        Add(explorers, NumberOfExplorers, "Explorer", "Explorers");
        Add(towns, NumberOfTowns, "Town", "Towns");
        Add(cities, NumberOfCities, "City", "Cities");
        Add(zezir, NumberOfZezir, "Zezir", "Zezir");
        Add(blight, NumberOfBlight, "Blight", "Blight");

        // Presence gets one part per owning spirit, since the text names the spirit; without
        // presence there are no groups and so no part.
        if (presence)
            parts.AddRange(PresenceControllersInPlay
                .GroupBy(piece => piece.OwnerSpiritController)
                .Select(pieces => $"{pieces.Count()} {pieces.Key?.ShortTitle} Presence"));

        return parts.Count == 0 ? "No Pieces" : parts.ToCommaList(useWordAnd: true);

        void Add(bool isWanted, int count, string one, string many)
        {
            if (isWanted && count > 0)
                parts.Add($"{count} {(count == 1 ? one : many)}");
        }
    }

    /// <summary>
    /// Gives "No Pieces" when only other kinds, such as blight, are in the place.
    /// </summary>
    public string GetInvadersString() => GetPiecesString(explorers: true, towns: true, cities: true, zezir: false, blight: false, presence: false);

    private IEnumerable<T> All<T>()
        where T : PieceController
    {
        // A piece for which no controller is found fails the type test like one of another class,
        // so it is skipped and callers never get null.
        foreach (var piece in Location.Pieces)
            if (FindPieceController(piece) is T controller)
                yield return controller;
    }

    private IEnumerable<T> InPlay<T>()
        where T : PieceController => All<T>().Where(piece => piece.IsInPlay);

    private IEnumerable<TokenController> All(TokenType type) => All<TokenController>().Where(token => token.TokenType == type);

    /// <summary>The kind is tested first: it costs much less than the question whether a piece is in play.</summary>
    private IEnumerable<IslandPieceController> InPlay(IslandPieceType type) =>
        All<IslandPieceController>().Where(piece => piece.IslandPieceType == type && piece.IsInPlay);
}
