/*
 * Finds the controller that belongs to a model, an identifier or a condition. Lookups by model
 * mostly read the tables by key, while those by identifier or condition walk the values and take
 * the first match. The typed lookups build on the general ones: lands and track nodes are found
 * among the locations, and fail with null if the controller is of another type. Land searches by
 * condition or identifier go through the island's lands instead and can leave out those not in
 * play. A few lookups also log a warning when they find nothing, so a miss is not equally silent
 * everywhere.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

// What isn't found is none. Sequences are read from the tables anew each time they are walked: copy them before changing the game.
public partial class GameController
{
    public IEnumerable<CardController> CardControllers => _cardControllers.Values;
    public IEnumerable<LocationController> LocationControllers => _locationControllers.Values;
    public IReadOnlyList<SpiritController> SpiritControllers => _spiritControllers.Values;
    public IEnumerable<PowerController> PowerControllers => _powerControllers.Values;
    public IReadOnlyList<FearCardController> FearCardControllers => _fearCardControllers;
    /// <summary>
    /// Hands out the table itself, not a copy: adding or removing through it changes what
    /// FindIslandBoardController finds.
    /// </summary>
    public OrderedDictionary<IslandBoard, IslandBoardController> IslandBoardControllers => _islandBoardControllers;
    public IEnumerable<PieceController> PieceControllers => _pieceControllers.Values;
    public IEnumerable<IslandPieceController> IslandPieceControllers => PieceControllers.OfType<IslandPieceController>();
    public IEnumerable<StatusEffectController> StatusEffectControllers => _statusEffectControllers.Values;
    /// <summary>
    /// Looked up on each read, so it follows the card that the game currently names.
    /// </summary>
    public TerrorLevelCardController? TerrorLevelCardController => FindCardController(Game.TerrorLevelCard) as TerrorLevelCardController;

    /// <summary>None while the controllers are being built: the scenario, the adversary and the states come before the island.</summary>
    private IReadOnlyList<LandController> Lands => IslandController?.LandControllers ?? [];

    public void AddLocationController(Location locationToAdd, LocationController controllerToAdd)
    {
        // The first controller stays. A second one for the same location is dropped with a
        // warning, and the caller isn't told.
        if (!_locationControllers.TryAdd(locationToAdd, controllerToAdd))
            Log.Warning("Attempted to add a LocationController that already exists.");
    }

    /// <summary>
    /// Unlike a location, an effect that is already in the table makes Add throw.
    /// </summary>
    public void AddStatusEffectController(StatusEffectController statusEffectController) =>
        _statusEffectControllers.Add(statusEffectController.StatusEffect, statusEffectController);

    /// <summary>
    /// Removing an effect that isn't in the table does nothing.
    /// </summary>
    public void RemoveStatusEffectController(StatusEffectController statusEffectController) =>
        _statusEffectControllers.Remove(statusEffectController.StatusEffect);

    /// <summary>
    /// The null test comes first because the table throws on a null key. It lets callers pass an
    /// optional model straight on, as TerrorLevelCardController does; the lookups by model below
    /// follow the same pattern.
    /// </summary>
    public CardController? FindCardController(Card? card) => card == null ? null : _cardControllers.GetValueOrDefault(card);

    public LocationController? FindLocationController(Location? location) => location == null ? null : _locationControllers.GetValueOrDefault(location);

    public PieceController? FindPieceController(Piece? piece) => piece == null ? null : _pieceControllers.GetValueOrDefault(piece);

    public SpiritController? FindSpiritController(Spirit? spirit) => spirit == null ? null : _spiritControllers.GetValueOrDefault(spirit);

    public PowerController? FindPowerController(Power? power) => power == null ? null : _powerControllers.GetValueOrDefault(power);

    public StatusEffectController? FindStatusEffectController(StatusEffect? effect) =>
        effect == null ? null : _statusEffectControllers.GetValueOrDefault(effect);

    /// <summary>
    /// A land is a location and shares that table, so this finds it whether or not it is in play.
    /// </summary>
    public LandController? FindLandController(Land? land) => FindLocationController(land) as LandController;

    public IslandPieceController? FindIslandPieceController(IslandPiece? piece) => FindPieceController(piece) as IslandPieceController;

    public PresenceTrackNodeController? FindPresenceTrackNodeController(PresenceTrackNode? node) => FindLocationController(node) as PresenceTrackNodeController;

    /// <summary>
    /// Fear cards are kept in a list here, so this walks it instead of reading by key.
    /// </summary>
    public FearCardController? FindFearCardController(FearCard? fearCard) => _fearCardControllers.Find(card => card.FearCard == fearCard);

    public IslandBoardController? FindIslandBoardController(IslandBoard? board)
    {
        // A board without a controller gives null silently; only a null board is logged.
        if (board != null)
            return _islandBoardControllers.GetValueOrDefault(board);

        Log.Warning("FindIslandBoardController cannot lookup a null IslandBoard.");
        return null;
    }

    /// <summary>
    /// Only lands and spirits have a controller to be found here. Any other target, and null, gives
    /// none.
    /// </summary>
    public PowerTargetController? FindPowerTargetController(PowerTarget? target) => target switch
    {
        Land land => FindLandController(land),
        Spirit spirit => FindSpiritController(spirit),
        _ => null,
    };

    public BaseController? FindBaseController(BaseModel? model)
    {
        // A model of a listed kind returns whatever its own lookup gives, so a missing controller
        // is null without a warning. Only null and other kinds fall through to the log.
        switch (model)
        {
            case Power power: return FindPowerController(power);
            case Spirit spirit: return FindSpiritController(spirit);
            case Card card: return FindCardController(card);
            case Location location: return FindLocationController(location);
            case State state: return FindStateController(state);
            case StatusEffect effect: return FindStatusEffectController(effect);
            case Piece piece: return FindPieceController(piece);
        }

        Log.Warning($"Could not find controller for model object: {model?.Identifier}");
        return null;
    }

    public PowerController? FindPowerController(string powerIdentifier) => PowerControllers.FirstOrDefault(power => power.Identifier == powerIdentifier);

    public SpiritController? FindSpiritController(string identifier) => SpiritControllers.FirstOrDefault(spirit => spirit.Identifier == identifier);

    /// <summary>
    /// Takes the first card of any kind with this identifier. The lookups for power and invader
    /// cards filter by kind first, so a card of another kind can't hide the one they want.
    /// </summary>
    public CardController? FindCardController(string cardIdentifier) => CardControllers.FirstOrDefault(card => card.Identifier == cardIdentifier);

    public PowerCardController? FindPowerCardController(string powerCardIdentifier) =>
        FindPowerCardControllers(card => card.Identifier == powerCardIdentifier).FirstOrDefault();

    public InvaderCardController? FindInvaderCardController(string identifier) =>
        FindInvaderCardControllers(card => card.Identifier == identifier).FirstOrDefault();

    public LocationController? FindLocationController(string identifier)
    {
        // The lambda selects the overload that takes a condition, so this does not call itself.
        var controller = FindLocationController(location => location.Identifier == identifier);

        if (controller == null)
            Log.Warning($"FindLocationController could not find LocationController with identifier {identifier}.");

        return controller;
    }

    /// <summary>
    /// Lands in play come before spirits, and the short name of a land works here too. The cast
    /// gives both sides of the operator a common type.
    /// </summary>
    public PowerTargetController? FindPowerTargetController(string powerTargetIdentifier) =>
        (PowerTargetController?)FindLandController(powerTargetIdentifier, includeOutOfPlay: false) ?? FindSpiritController(powerTargetIdentifier);

    /// <summary>Also takes the short name of a land: "B3" is land 3 of board B.</summary>
    public LandController? FindLandController(string? identifier, bool includeOutOfPlay)
    {
        if (identifier == null)
            return null;

        // The identifier as given is tried first, so a land whose identifier equals the text wins
        // over the short form.
        var land = FindLandController(source: null, land => land.Identifier == identifier, includeOutOfPlay);

        // The length must be exactly two, because EndsWithShortNameOfLand looks only at the ending
        // and would also accept "TownB3".
        if (land != null || identifier.Length != 2 || !EndsWithShortNameOfLand(identifier))
            return land;

        string board = identifier[..1];
        // Subtracting the character '0' turns the digit into its value: '3' gives 3. The test
        // above has already limited it to 0 to 9.
        int number = identifier[1] - '0';
        // A land without an owner board never matches a short name.
        return FindLandController(source: null, land => land.LandNumber == number && land.OwnerBoard?.Identifier == board, includeOutOfPlay);
    }

    public IEnumerable<CardController> FindCardControllers(Func<CardController, bool> criteria) => CardControllers.Where(criteria);

    public CardController? FindCardController(Func<CardController, bool> criteria) => CardControllers.FirstOrDefault(criteria);

    public IEnumerable<LocationController> FindLocationControllers(Func<LocationController, bool> criteria) => LocationControllers.Where(criteria);

    public LocationController? FindLocationController(Func<LocationController, bool> criteria) => LocationControllers.FirstOrDefault(criteria);

    public IEnumerable<SpiritController> FindSpiritControllers(Func<SpiritController, bool> criteria) => SpiritControllers.Where(criteria);

    public SpiritController? FindSpiritController(Func<SpiritController, bool> criteria) => SpiritControllers.FirstOrDefault(criteria);

    public IEnumerable<PowerController> FindPowerControllers(Func<PowerController, bool> criteria) => PowerControllers.Where(criteria);

    public IEnumerable<StatusEffectController> FindStatusEffectControllers(Func<StatusEffectController, bool> criteria) =>
        StatusEffectControllers.Where(criteria);

    public IEnumerable<InvaderCardController> FindInvaderCardControllers(Func<InvaderCardController, bool> criteria) =>
        CardControllers.OfType<InvaderCardController>().Where(criteria);

    public IEnumerable<PowerCardController> FindPowerCardControllers(Func<PowerCardController, bool> criteria) =>
        CardControllers.OfType<PowerCardController>().Where(criteria);

    /// <summary>
    /// The test for being in play comes first, so the condition sees lands out of play only if they
    /// were asked for. The source matters only to that test and has no effect when they are
    /// included. While there is no island yet, the result is empty.
    /// </summary>
    public IEnumerable<LandController> FindLandControllers(BaseController? source, Func<LandController, bool>? landCriteria = null, bool includeOutOfPlay = false) =>
        Lands.Where(land => (includeOutOfPlay || IsLandInPlay(source, land)) && (landCriteria?.Invoke(land) ?? true));

    public LandController? FindLandController(BaseController? source, Func<LandController, bool> landCriteria, bool includeOutOfPlay = false) =>
        FindLandControllers(source, landCriteria, includeOutOfPlay).FirstOrDefault();

    /// <summary>
    /// Keeps one place per model, with null where no controller was found, so results can be
    /// matched to the input by position. The similar methods below do the same, except
    /// FindPowerTargetControllers.
    /// </summary>
    public IEnumerable<BaseController?> FindBaseControllers(IEnumerable<BaseModel> models) => models.Select(FindBaseController);

    public IEnumerable<CardController?> FindCardControllers(IEnumerable<Card> cards) => cards.Select(FindCardController);

    /// <summary>
    /// Each identifier walks the cards again from the start.
    /// </summary>
    public IEnumerable<CardController?> FindCardControllers(IEnumerable<string> cardIdentifiers) => cardIdentifiers.Select(FindCardController);

    public IEnumerable<LandController?> FindLandControllers(IEnumerable<Land> lands) => lands.Select(FindLandController);

    public List<PowerController?> FindPowerControllers(IEnumerable<Power> powers) => [.. powers.Select(FindPowerController)];

    /// <summary>
    /// Drops what wasn't found, so the result may be shorter than the input and positions need not
    /// match.
    /// </summary>
    public List<PowerTargetController> FindPowerTargetControllers(IEnumerable<PowerTarget> targets) =>
        [.. targets.Select(FindPowerTargetController).OfType<PowerTargetController>()];

    /// <summary>
    /// Takes one capital letter and one digit at the end: "B3" and "TownB3" pass, "b3" fails, and
    /// so does "B12", where a digit stands in the letter's place. A text shorter than two
    /// characters fails before it is indexed.
    /// </summary>
    private static bool EndsWithShortNameOfLand(string text) => text.Length >= 2 && char.IsAsciiLetterUpper(text[^2]) && char.IsAsciiDigit(text[^1]);
}
