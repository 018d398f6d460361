using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>
/// The centre of the rules: it owns one controller for every object of the game that has rules, the prompts on offer and the
/// actions under way. It is never saved; a loaded game gets a new one.
/// </summary>
public partial class GameController
{
    // Every table keeps the order in which its controllers were made: rules answer and are searched in that order.
    private readonly Dictionary<AskType, List<BaseController>> _askList = Enum.GetValues<AskType>().ToDictionary(type => type, _ => new List<BaseController>());
    private readonly OrderedDictionary<State, StateController> _stateControllers = [];
    private readonly OrderedDictionary<IslandBoard, IslandBoardController> _islandBoardControllers = [];
    private readonly OrderedDictionary<Location, LocationController> _locationControllers = [];
    private readonly OrderedDictionary<Spirit, SpiritController> _spiritControllers = [];
    private readonly OrderedDictionary<Card, CardController> _cardControllers = [];
    private readonly OrderedDictionary<Power, PowerController> _powerControllers = [];
    private readonly OrderedDictionary<Piece, PieceController> _pieceControllers = [];
    private readonly OrderedDictionary<StatusEffect, StatusEffectController> _statusEffectControllers = [];
    private readonly List<FearCardController> _fearCardControllers = [];
    private readonly List<LocationController> _invaderCardSlots = [];

    public GameController(Game game)
    {
        Game = game;
        CreateGameModifierControllers();
        CreateStateControllers();
        CreateIslandController();
        CreateLocationControllers();
        CreateSpiritControllers();
        CreateCardControllers();
        CreatePieceControllers();
        CreateStatusEffectControllers();
    }

    public Game Game { get; set; }
    public bool DebugDoNotAllowGameOver { get; set; }

    public AdversaryController? AdversaryController { get; set; }
    public ScenarioController? ScenarioController { get; set; }
    public IslandController IslandController { get; set; }
    public BlightCardController? BlightCardController { get; set; }

    public int TurnIndex => Game.TurnIndex;
    public int StateIndex => Game.StateIndex;
    public Journal Journal => Game.Journal;
    public EndingResult? EndingResult => Game.EndingResult;
    public bool IsGameOver => EndingResult.HasValue;
    public bool CanDoActionsAndActivations => !IsGameOver;
    public int NumberOfSpirits => _spiritControllers.Count;
    public bool IsSoloMode => NumberOfSpirits == 1;
    public IEnumerable<PracticeModeType> PracticeModeTypes => Game.PracticeModeTypes;
    public bool UsingReducedDifficulty => Game.UsingReducedDifficulty;
    public bool HasSetupCompleted => Journal.JournalEntries.Any(entry => entry is GameSetupJournalEntry);
}
