/*
 * Makes a controller for each part of the model and enters it in the lookup tables of the game.
 * The steps build on each other: the island, the locations and the spirits come first,
 * CreateCardControllers then gathers their locations into one index and reads the cards from it,
 * and CreatePieceControllers finds the pieces through the same index. A factory may answer null,
 * and such an object is left out of its table. IndexPiece and CreateBlightPieceControllers also
 * serve pieces that are made later in play.
 */
using System.Diagnostics.CodeAnalysis;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

// Building the controllers over the model. Controllers register their rules as they are made, so the order of the steps is a rule of the game.
public partial class GameController
{
    private void CreateGameModifierControllers()
    {
        if (Game.Scenario is { } scenario)
        {
            ScenarioController = GameModifierControllerFactory.CreateScenarioController(this, scenario);
            IndexCard(scenario, ScenarioController);
        }

        if (Game.Adversary is { } adversary)
        {
            AdversaryController = GameModifierControllerFactory.CreateAdversaryController(this, adversary);
            IndexCard(adversary, AdversaryController);
        }
    }

    private void CreateStateControllers()
    {
        // The states are the keys of the table, and Add throws if one turns up twice.
        foreach (var controller in StateControllerFactory.CreateStateControllers(this, Game.States))
            if (controller != null)
                _stateControllers.Add(controller.State, controller);
    }

    [MemberNotNull(nameof(IslandController))]
    private void CreateIslandController()
    {
        IslandController = IslandControllerFactory.CreateIslandController(this, Game.Island);

        foreach (var board in IslandController.IslandBoardControllers)
            _islandBoardControllers.Add(board.IslandBoard, board);
    }

    [MemberNotNull(
        nameof(MajorPowerDeck), nameof(MajorPowerDiscard), nameof(MinorPowerDeck), nameof(MinorPowerDiscard), nameof(FearDeck), nameof(FearEarned),
        nameof(FearDiscard), nameof(ExploreSlot), nameof(BuildSlot), nameof(RavageSlot), nameof(DiscardSlot), nameof(OutOfGame))]
    private void CreateLocationControllers()
    {
        MajorPowerDeck = CreateLocationController(Game.MajorPowerDeck);
        MajorPowerDiscard = CreateLocationController(Game.MajorPowerDiscard);
        MinorPowerDeck = CreateLocationController(Game.MinorPowerDeck);
        MinorPowerDiscard = CreateLocationController(Game.MinorPowerDiscard);
        FearDeck = CreateLocationController(Game.FearDeck);
        FearEarned = CreateLocationController(Game.FearEarned);
        FearDiscard = CreateLocationController(Game.FearDiscard);

        // The slots must be in the list before the four lookups below, which search it. They keep
        // the order of the model, on which the advance of the invader cards depends.
        _invaderCardSlots.AddRange(Game.InvaderCardSlots.Select(CreateLocationController));
        ExploreSlot = FindInvaderCardSlot(LocationType.Explore);
        BuildSlot = FindInvaderCardSlot(LocationType.Build);
        RavageSlot = FindInvaderCardSlot(LocationType.Ravage);
        DiscardSlot = FindInvaderCardSlot(LocationType.Discard);
        OutOfGame = CreateLocationController(Game.OutOfGame);
    }

    private LocationController CreateLocationController(Location location) => LocationControllerFactory.CreateLocationController(this, location);

    /// <summary>
    /// Where several slots share a type, the last one counts: with two build slots, BuildSlot is
    /// the later of them. Last throws if the type is missing, so the model must have a slot for
    /// each of the four types.
    /// </summary>
    private LocationController FindInvaderCardSlot(LocationType type) => _invaderCardSlots.Last(slot => slot.Location.LocationType == type);

    private void CreateSpiritControllers()
    {
        foreach (var controller in SpiritControllerFactory.CreateSpiritControllers(this, Game.Spirits))
        {
            if (controller == null)
                Log.Error("CreateSpiritControllers had a null Spirit!");
            else
                _spiritControllers.Add(controller.Spirit, controller);
        }
    }

    /// <summary>
    /// The blight card comes first because its location belongs in the index, and the index comes
    /// before the cards because they are found through it. Powers follow the cards that carry them.
    /// </summary>
    private void CreateCardControllers()
    {
        CreateBlightCardController();
        // CreateBlightCardController does not enter the card in the table, so that is done here.
        IndexCard(Game.BlightCard, BlightCardController);
        IndexLocations();

        foreach (var location in _locationControllers.Values)
            foreach (var card in location.Location.Cards)
                IndexCard(card, CardControllerFactory.CreateCardController(this, card));

        // The terror-level card may lie in one of the locations just read. It gets a controller
        // here only if it does not, so that it never has two.
        if (!_cardControllers.ContainsKey(Game.TerrorLevelCard))
            IndexCard(Game.TerrorLevelCard, CardControllerFactory.CreateCardController(this, Game.TerrorLevelCard) as TerrorLevelCardController);

        IndexPowers();
        _fearCardControllers.AddRange(new[] { FearDeck, FearEarned, FearDiscard }.SelectMany(pile => pile.FearCardControllers));
    }

    /// <summary>
    /// Setting by key replaces an earlier controller of the same card, where Add would throw.
    /// </summary>
    private void IndexCard(Card card, CardController? controller)
    {
        if (controller != null)
            _cardControllers[card] = controller;
    }

    /// <summary>Comes after the spirits and the blight card, whose locations belong to it.</summary>
    private void IndexLocations()
    {
        // A location missing from this list is not indexed, and the cards and pieces in it then
        // get no controllers from the steps that follow. Optional ones, such as that of the
        // scenario, may be null and are skipped below. None may appear twice, since Add would
        // throw.
        List<LocationController?> locations =
        [
            .. IslandController.LandControllers,
            MajorPowerDeck, MajorPowerDiscard, MinorPowerDeck, MinorPowerDiscard, FearDeck, FearEarned, FearDiscard,
            .. _invaderCardSlots,
            .. _spiritControllers.Values.SelectMany(GetLocations),
            BlightCardController?.BlightLocation,
            OutOfGame,
            ScenarioController?.ScenarioLocation,
        ];

        foreach (var controller in locations)
            if (controller != null)
                _locationControllers.Add(controller.Location, controller);
    }

    /// <summary>
    /// The nodes of the presence tracks are locations too. Through them the presence that is still
    /// on the tracks gets its controllers.
    /// </summary>
    private static IEnumerable<LocationController?> GetLocations(SpiritController spirit) =>
    [
        spirit.PlayArea, spirit.Deck, spirit.Discard, spirit.Hand, spirit.PowerProgressionDeck, spirit.OutOfGame, spirit.RevealLocation,
        spirit.SpecialRuleLocation,
        .. spirit.PresenceTrackNodeControllers,
    ];

    /// <summary>
    /// Reads the tables of cards and spirits, so both must be filled before it runs.
    /// </summary>
    private void IndexPowers()
    {
        var cardPowers = _cardControllers.Values.OfType<PowerCardController>().Select(card => card.PowerController);
        var innatePowers = _spiritControllers.Values.SelectMany(spirit => spirit.InnatePowerControllers);

        foreach (var controller in cardPowers.Concat(innatePowers))
            if (controller != null)
                _powerControllers.Add(controller.Power, controller);
    }

    /// <summary>In the order in which the pieces were made, wherever they stand: so a loaded game finds them like the one that was saved.</summary>
    private void CreatePieceControllers()
    {
        // Compares by reference, so two pieces that count as equal still get numbers of their own.
        var numbers = new Dictionary<Piece, int>(ReferenceEqualityComparer.Instance);

        // The number is the position at which a piece first appears: for A, B, A it is 0 for A and
        // 1 for B, and the repeat changes nothing. A piece that stands in a location but is not
        // listed here sorts last, by way of int.MaxValue. Since OrderBy is stable, such pieces
        // keep the order in which they were found.
        foreach (var piece in Game.Pieces)
            numbers.TryAdd(piece, numbers.Count);

        // Controllers of island pieces bring a location for their tokens with them, so the list of locations grows meanwhile.
        var pieces = _locationControllers.Keys
            .SelectMany(location => location.Pieces)
            .SelectMany(piece => piece is IslandPiece islandPiece ? islandPiece.TokenLocation.Pieces.Prepend(piece) : [piece])
            .OrderBy(piece => numbers.GetValueOrDefault(piece, int.MaxValue))
            .ToList();

        pieces.ForEach(IndexPiece);
    }

    /// <summary>
    /// Add throws for a piece that already has a controller, so each piece may come through here
    /// only once.
    /// </summary>
    private void IndexPiece(Piece piece)
    {
        if (PieceControllerFactory.CreatePieceController(this, piece) is { } controller)
            _pieceControllers.Add(piece, controller);
    }

    private void CreateStatusEffectControllers()
    {
        foreach (var effect in Game.StatusEffects)
            if (StatusEffectControllerFactory.CreateStatusEffectController(this, effect) is { } controller)
                _statusEffectControllers.Add(effect, controller);
    }

    /// <summary>Makes the controller of the blight card and nothing else; it is not found among the cards.</summary>
    public void CreateBlightCardController() =>
        BlightCardController = CardControllerFactory.CreateCardController(this, Game.BlightCard) as BlightCardController;

    /// <summary>
    /// For blight made while the game runs. Each piece is entered in the game and given its
    /// controller, and the result follows the order of the factory.
    /// </summary>
    public IReadOnlyList<PieceController> CreateBlightPieceControllers(int amount)
    {
        var pieces = PieceFactory.CreateBlightPieces(Game, amount);
        return [.. pieces.Select(AddPieceToGame)];
    }
}
