using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.View;

/// <summary>What has been chosen for the next game. It goes from the screen that chose to the game screen, which uses it up.</summary>
public sealed partial class NewGameDataContainer : DataContainer<NewGameDataContainer>
{
    /// <summary>In the order of <see cref="Boards"/>: each spirit starts on the board of its place.</summary>
    public List<string> Spirits { get; } = [];

    /// <summary>Those of <see cref="Spirits"/> that gain their cards in a fixed order.</summary>
    public List<string> ProgressionSpirits { get; } = [];

    public List<string> Boards { get; } = [];

    /// <summary>Sides that lie against each other, each named by board and number: "A1". None for one board and for the old map, which joins itself.</summary>
    public List<(string BottomSide, string TopSide)>? BoardLayout { get; set; }

    public string? Adversary { get; set; }

    /// <summary>None for the adversary without any level.</summary>
    public int? AdversaryLevel { get; set; }

    public string? Scenario { get; set; }
    public bool IsTutorial { get; set; }

    /// <summary>The same game has just ended: the player knows what is different in it.</summary>
    public bool IsRepeated { get; private set; }

    /// <summary>None lets the clock choose.</summary>
    public int? RandomSeed { get; set; }

    public List<PracticeModeType> PracticeModes { get; } = [];
    public IReadOnlyList<string>? RequiredInvaderCards { get; set; }
    public IReadOnlyList<string>? RequiredFearCards { get; set; }

    /// <summary>The cards that the decks must hold stay.</summary>
    public void Clear()
    {
        ClearBoardsAndSpirits();
        PracticeModes.Clear();
        Adversary = null;
        AdversaryLevel = null;
        Scenario = null;
        RandomSeed = null;
        IsTutorial = false;
        IsRepeated = false;
    }

    public void SetPracticeMode(PracticeModeType mode, bool isOn)
    {
        PracticeModes.Remove(mode);

        if (isOn)
            PracticeModes.Add(mode);
    }

    public void ConfigureForTutorial()
    {
        Clear();
        Spirits.Add("RiverSurgesInSunlight");
        ProgressionSpirits.AddRange(Spirits);
        Boards.Add("C");
        PracticeModes.Add(PracticeModeType.NoBlightCard);
        RequiredFearCards = GameConstants.TutorialFearDeckOrder;
        RequiredInvaderCards = GameConstants.TutorialInvaderDeckOrder;
        IsTutorial = true;
    }

    /// <summary>The same once more, with other cards.</summary>
    public void ConfigureFromGame(Game game)
    {
        Clear();
        Spirits.AddRange(game.Spirits.Select(spirit => spirit.Identifier!));
        ProgressionSpirits.AddRange(game.Spirits.Where(spirit => spirit.SpiritUsesPowerProgression).Select(spirit => spirit.Identifier!));
        Boards.AddRange(game.Island.IslandBoards.Select(board => board.Identifier!));
        BoardLayout = game.BoardLayout?.ToList();
        (Adversary, AdversaryLevel) = (game.Adversary?.Identifier, game.Adversary?.Level);
        Scenario = game.Scenario?.Identifier;
        PracticeModes.AddRange(game.PracticeModeTypes);
        IsRepeated = true;
    }

    public Game CreateGame() => new(
        Boards,
        BoardLayout,
        Spirits,
        blightCardIdentifier: null,
        ProgressionSpirits,
        Adversary,
        AdversaryLevel,
        Scenario,
        RequiredInvaderCards,
        RequiredFearCards,
        RandomSeed,
        PracticeModes,
        randomizer: null,
        GameConstants.AvailableMinorPowerCards,
        GameConstants.AvailableMajorPowerCards,
        usingMireAndMoth: false);
}
