/*
 * Applies the setup changes that a definition describes to the island, invader deck, slots,
 * states, blight card and fear pool. The properties read straight through to the definition, and a
 * missing value there leaves its step without effect. Each setup step is a virtual method of its
 * own, so that a modifier made of others, such as Adversary, can pass it on to them. Slots and
 * states are changed in separate steps under the same condition, and both are needed for a new
 * slot to get its state.
 */
using Quillmarsh.Emberveil.Engine.Model.Definitions;

namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>An adversary, one of its levels or a scenario: what it changes while a game is set up. Its rules during play are its controller's.</summary>
public abstract class GameModifier : Card
{
    protected GameModifier()
        : base(true)
    {
    }

    /// <summary>
    /// SetDefinition is virtual: the override of a derived class runs here, before the body of that
    /// class's own constructor.
    /// </summary>
    protected GameModifier(GameModifierDefinition definition)
        : this() => SetDefinition(definition);

    /// <summary>
    /// Null without a definition or with one of another type; the properties below then give null
    /// too, or false for RemoveAllTowns.
    /// </summary>
    public GameModifierDefinition? GameModifierDefinition => BaseDefinition as GameModifierDefinition;

    public int? BlightCardBlightPerPlayerAdjustment => GameModifierDefinition?.BlightCardBlightPerPlayerAdjustment;
    public int? AddTownToLandNumberOnEachBoard => GameModifierDefinition?.AddTownToLandNumberOnEachBoard;
    public int? AddCityToLandNumberOnEachBoard => GameModifierDefinition?.AddCityToLandNumberOnEachBoard;
    public int? AddBlightToLandNumberOnEachBoard => GameModifierDefinition?.AddBlightToLandNumberOnEachBoard;
    public IReadOnlyList<int>? MoveInvaderCard => GameModifierDefinition?.MoveInvaderCard;
    public int? RemoveInvaderCard => GameModifierDefinition?.RemoveInvaderCard;
    public string? AddInvaderSlotIdentifier => GameModifierDefinition?.AddInvaderSlotIdentifier;
    public string? AddInvaderSlotTitle => GameModifierDefinition?.AddInvaderSlotTitle;
    public string? AddInvaderSlotLeftOfPosition => GameModifierDefinition?.AddInvaderSlotLeftOfPosition;
    /// <summary>
    /// Virtual, as is the one for cities, because an adversary gives the sum of its active levels
    /// instead of a value of its own.
    /// </summary>
    public virtual int? TownMaxHealthAdjustment => GameModifierDefinition?.TownMaxHealthAdjustment;
    public virtual int? CityMaxHealthAdjustment => GameModifierDefinition?.CityMaxHealthAdjustment;
    public int? ExtraFearPerPlayer => GameModifierDefinition?.ExtraFearPerPlayer;
    public IReadOnlyList<int>? MoveBlightFromLandNumberToLandNumber => GameModifierDefinition?.MoveBlightFromLandNumberToLandNumber;
    public int? TownDamageAdjustment => GameModifierDefinition?.TownDamageAdjustment;
    public int? CityDamageAdjustment => GameModifierDefinition?.CityDamageAdjustment;
    public bool RemoveAllTowns => GameModifierDefinition?.RemoveAllTowns ?? false;
    public string? AdditionalLossCondition => GameModifierDefinition?.AdditionalLossCondition;
    public string? AdditionalLossConditionTitle => GameModifierDefinition?.AdditionalLossConditionTitle;

    /// <summary>
    /// Identifier, title and neighbour are needed together; if one is missing, neither a slot nor a
    /// state is added.
    /// </summary>
    private bool AddsInvaderSlot =>
        AddInvaderSlotIdentifier != null && AddInvaderSlotTitle != null && AddInvaderSlotLeftOfPosition != null;

    /// <summary>Only ever adds blight.</summary>
    public virtual void MakeSetupBlightCardAdjustments(Game game)
    {
        // Two per player with three spirits adds 6. A missing adjustment makes the product null,
        // which fails the test just as zero or less does.
        if (BlightCardBlightPerPlayerAdjustment * game.NumberOfSpirits is > 0 and var amount)
            game.BlightCard.BlightLocation.AddPieces(PieceFactory.CreateBlightPieces(game, amount));
    }

    /// <summary>Blight moves only where the same modifier also adds a piece.</summary>
    public virtual void MakeSetupIslandAdjustments(Game game)
    {
        if (AddTownToLandNumberOnEachBoard == null && AddCityToLandNumberOnEachBoard == null && AddBlightToLandNumberOnEachBoard == null)
            return;

        // Blight is moved last, so a piece just added to the land that blight leaves is moved
        // along with the rest.
        foreach (var board in game.Island.IslandBoards)
        {
            AddToLand(board, AddTownToLandNumberOnEachBoard, () => PieceFactory.CreateIslandPiece(IslandPieceType.Town, game));
            AddToLand(board, AddCityToLandNumberOnEachBoard, () => PieceFactory.CreateIslandPiece(IslandPieceType.City, game));
            // The factory gives a list here, while AddToLand wants a single piece.
            AddToLand(board, AddBlightToLandNumberOnEachBoard, () => PieceFactory.CreateBlightPieces(game, 1)[0]);
            MoveBlight(board);
        }
    }

    /// <summary>The invader deck is the stack of the explore slot: the first card lies at the bottom.</summary>
    public virtual void MakeSetupInvaderDeckAdjustments(Game game)
    {
        // Uses the first two numbers and skips the move if there are fewer. The move comes before
        // the removal, which therefore looks for its lowest card in the deck as already
        // rearranged.
        if (MoveInvaderCard is { Count: >= 2 } stages)
            MoveLowestCard(game.ExploreSlot, stages[0], stages[1]);

        if (FindLowestCard(game.ExploreSlot, RemoveInvaderCard) is { } removed)
            game.ExploreSlot.RemoveCard(removed);
    }

    public virtual void MakeSetupInvaderSlotsAdjustments(List<Location> invaderSlots)
    {
        if (!AddsInvaderSlot)
            return;

        // Slot identifiers are the state name plus "Slot", while the definition holds the bare
        // name. Left of a slot means later in this list: a neighbour at index 2 puts the new slot
        // at 3.
        int index = invaderSlots.FindIndex(slot => slot.Identifier == $"{AddInvaderSlotLeftOfPosition}Slot");

        if (index < 0)
            Log.Error($"AdversaryLevel.MakeSetupInvaderSlotsAdjustments could not find existing slot with identifier {AddInvaderSlotLeftOfPosition} to insert the new slot.");
        else
            invaderSlots.Insert(index + 1, new Location(this, LocationType.AdversaryInvaderSlot, $"{AddInvaderSlotIdentifier}Slot", AddInvaderSlotTitle));
    }

    public virtual void MakeSetupStateAdjustments(List<State> states)
    {
        if (!AddsInvaderSlot)
            return;

        // States carry the bare name, without "Slot". The new state follows its neighbour
        // directly, as the slot does in its list; if the factory gives none, the states stay as
        // they are.
        int index = states.FindIndex(state => state.Identifier == AddInvaderSlotLeftOfPosition);

        if (index < 0)
            Log.Error($"AdversaryLevel.MakeSetupInvaderSlotsAdjustments could not find existing State with identifier {AddInvaderSlotLeftOfPosition} to insert the new slot.");
        else if (StateFactory.CreateState(AddInvaderSlotIdentifier!, AddInvaderSlotTitle, "Adversaries") is { } state)
            states.Insert(index + 1, state);
    }

    /// <summary>
    /// Adds to the number it is given, so additions of other modifiers stay. Two extra per player
    /// with three players adds 6; no value adds 0.
    /// </summary>
    public virtual void MakeSetupFearPoolAdjustments(ref int fearRequiredForFearCard, int numberOfPlayers) =>
        fearRequiredForFearCard += numberOfPlayers * (ExtraFearPerPlayer ?? 0);

    private static Land? FindLand(IslandBoard board, int? landNumber) => board.Lands.FirstOrDefault(land => land.LandNumber == landNumber);

    /// <summary>The piece is made also for a board without such a land; it then stays out of the game.</summary>
    private static void AddToLand(IslandBoard board, int? landNumber, Func<Piece?> create)
    {
        // Without a land number the piece is not even created, which is why the caller passes a
        // function and not a piece.
        if (landNumber != null)
        {
            var piece = create();
            FindLand(board, landNumber)?.AddPiece(piece);
        }
    }

    private void MoveBlight(IslandBoard board)
    {
        switch (MoveBlightFromLandNumberToLandNumber)
        {
            case null:
                return;

            case []:
                Log.Error($"{Identifier} MoveBlightFromLandNumberToLandNumber does not provide land numbers!");
                return;

            case [_]:
                Log.Error($"{Identifier} MoveBlightFromLandNumberToLandNumber has the \"from\" number but not the \"to\" number.");
                return;

            // Takes the first and the last number, so 3, 4, 5 moves blight from land 3 to land 5.
            // If the board lacks either land, nothing moves and nothing is logged.
            case [var from, .., var to]:
                if (FindLand(board, from) is { } source)
                    FindLand(board, to)?.AddPieces(source.Blight);

                return;
        }
    }

    /// <summary>
    /// The first match is the lowest card because the deck is listed from the bottom up.
    /// </summary>
    private static InvaderCard? FindLowestCard(Location deck, int? stage) => deck.InvaderCards.FirstOrDefault(card => card.Stage == stage);

    /// <summary>A card that comes from below ends right under the cards of the other stage: taking it out has moved them down by one.</summary>
    private static void MoveLowestCard(Location deck, int fromStage, int toStage)
    {
        if (FindLowestCard(deck, fromStage) is not { } moved)
            return;

        // With stages 3, 3, 2, 2, 1 from the bottom, moving stage 3 to stage 1 finds the target at
        // index 4 and inserts at 3, giving 3, 2, 2, 3, 1. Max keeps the index from falling to -1
        // when the target is the bottom card.
        if (FindLowestCard(deck, toStage) is { } destination)
            deck.AddCard(moved, toIndex: Math.Max(deck.Cards.IndexOf(destination)!.Value - 1, 0));
        else
            deck.AddCard(moved);
    }
}
