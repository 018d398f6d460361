namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>
/// The root of the saved state: the island, the spirits, all decks and counters. A new one is completely set up;
/// afterwards only actions and states change it.
/// </summary>
public sealed partial class Game : BaseModel
{
    private readonly List<Spirit> _spirits = [];
    private readonly List<State> _states = [];
    private readonly List<Location> _invaderCardSlots = [];
    private readonly List<Piece> _pieces = [];
    private readonly List<StatusEffect> _statusEffects = [];
    private readonly List<PracticeModeType> _practiceModeTypes = [];
    [NotSaved] private List<GameModifier>? _gameModifiers;

    /// <summary>The version of the saved model that this program writes.</summary>
    public static int CurrentModelVersion => 0;

    public override string? Title => "Game";

    /// <summary>The only chance in the rules. Its state is saved: a loaded game goes on with the same draws.</summary>
    public GameRandom RNG { get; private set; }

    /// <summary>Begins like the game's generator did; no rule draws from it.</summary>
    public GameRandom InitialRNG { get; private set; }
    public int? RandomSeed { get; private set; }

    public int TurnIndex { get; private set; }

    /// <summary>Counts the changes of state.</summary>
    public int StateIndex { get; private set; }
    public Island Island { get; private set; }
    public IReadOnlyList<Spirit> Spirits => _spirits;
    public int NumberOfSpirits => _spirits.Count;
    public BlightCard BlightCard { get; private set; }

    /// <summary>The states of a turn in the order of play.</summary>
    public IReadOnlyList<State> States => _states;

    /// <summary>None before the first change of state.</summary>
    public State? State { get; private set; }

    /// <summary>Follows the current state instead of its normal successor, once.</summary>
    public State? OverrideNextState { get; private set; }

    public Location MajorPowerDeck { get; private set; }
    public Location MajorPowerDiscard { get; private set; }
    public Location MinorPowerDeck { get; private set; }
    public Location MinorPowerDiscard { get; private set; }

    /// <summary>Fear on the way to the next fear card.</summary>
    public int FearGenerated { get; set; }
    public int FearRequiredForFearCard { get; private set; }

    /// <summary>Holds the terror-level cards between the fear cards.</summary>
    public Location FearDeck { get; private set; }
    public Location FearEarned { get; private set; }
    public Location FearDiscard { get; private set; }
    public TerrorLevelCard TerrorLevelCard { get; private set; }
    public int TerrorLevel => TerrorLevelCard.TerrorLevel;

    /// <summary>In the order in which they are shown.</summary>
    public IReadOnlyList<Location> InvaderCardSlots => _invaderCardSlots;

    /// <summary>Its cards are the invader deck.</summary>
    public Location ExploreSlot { get; private set; }
    public Location BuildSlot { get; private set; }
    public Location RavageSlot { get; private set; }
    public Location DiscardSlot { get; private set; }

    public Location OutOfGame { get; private set; }

    /// <summary>In the order in which they were made; those that have left the game as well.</summary>
    public IReadOnlyList<Piece> Pieces => _pieces;
    public IReadOnlyList<StatusEffect> StatusEffects => _statusEffects;
    public EndingResult? EndingResult { get; private set; }
    public Journal Journal { get; private set; }
    public Adversary? Adversary { get; private set; }
    public Scenario? Scenario { get; private set; }

    /// <summary>The scenario, then the adversary.</summary>
    public IReadOnlyList<GameModifier> GameModifiers => _gameModifiers ??= [.. new GameModifier?[] { Scenario, Adversary }.OfType<GameModifier>()];
    public IReadOnlyList<PracticeModeType> PracticeModeTypes => _practiceModeTypes;
    public bool UsingReducedDifficulty => _practiceModeTypes.Count > 0;

    /// <summary>Whoever wins without further help is ready for the next level: beginners play without a blight card from the start.</summary>
    public bool IsEasierThanForBeginners => _practiceModeTypes.Exists(mode => mode != PracticeModeType.NoBlightCard);
    public bool IsUsingMireAndMoth { get; private set; }

    /// <summary>The sides that lie against each other, as they were chosen.</summary>
    public IReadOnlyList<(string First, string Second)>? BoardLayout { get; private set; }

    /// <summary>Belongs to whoever shows the game; the rules never read it.</summary>
    public string? ViewData { get; set; }
    public int SavedModelVersion { get; private set; }

    /// <summary>0 in games that are older than the achievements.</summary>
    public int SavedAchievementSupportVersion { get; private set; }

    public void SetState(State? state) => State = state;

    public void SetOverrideNextState(State? state) => OverrideNextState = state;

    public void IncreaseTurnIndex() => TurnIndex++;

    public void IncreaseStateIndex() => StateIndex++;

    public void AddPiece(Piece piece) => _pieces.Add(piece);

    public void AddStatusEffect(StatusEffect effect) => _statusEffects.Add(effect);

    public void RemoveStatusEffect(StatusEffect effect) => _statusEffects.Remove(effect);

    public void RemoveState(State state) => _states.Remove(state);

    public void SetTerrorLevelCard(TerrorLevelCard card) => TerrorLevelCard = card;

    public void SetGameOverEndingResult(EndingResult? ending) => EndingResult = ending;

    public void RemoveInvaderCardSlot(Location? location)
    {
        if (location == null || !_invaderCardSlots.Remove(location))
            Log.Warning($"RemoveInvaderCardSlot was called, but {location?.Title} is not an invader slot in the game.");
    }
}
