using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Emberveil.Engine.Play;
using Quillmarsh.Emberveil.View;

namespace Quillmarsh.Emberveil.Gallery;

/// <summary>Draws what a monkey's games are made of. Over many seeds that is everything a player can choose.</summary>
internal sealed class MonkeySetup(int seed)
{
    /// <summary>From the end of a game: some of them lie in its last phase.</summary>
    private const int LateSaves = 25;

    private readonly Random _random = new(seed);

    /// <summary>The one that was drawn last, for the report.</summary>
    public string Drawn { get; private set; } = "";

    /// <summary>What the player has set before he begins.</summary>
    public void ChooseOptions()
    {
        TypedPreferences.SetBool(GameConstants.MainMenuIntroPopupHasBeenShownKey, true);
        TypedPreferences.SetBool(GameConstants.EnableAnimationsKey, IsTrueIn(3));
        TypedPreferences.SetBool(GameConstants.ShowLandNumbersKey, IsTrueIn(2));
        TypedPreferences.SetBool(GameConstants.InvertInterfaceKey, IsTrueIn(6));
        TypedPreferences.SetBool(GameConstants.UseAlternateBalancedMaterialKey, IsTrueIn(4));
        TypedPreferences.SetBool(GameConstants.UseAlternateThematicMaterialKey, IsTrueIn(4));
        TypedPreferences.SetInt(GameConstants.BoardStyleKey, (int)Any(Enum.GetValues<BoardStyle>()));
    }

    public void Fill(NewGameDataContainer setup, int spirits)
    {
        bool isThematic = IsTrueIn(4);
        TypedPreferences.SetBool(GameConstants.UsingThematicMapKey, isThematic);
        setup.Spirits.AddRange(Draw(GameConstants.AvailableSpirits, spirits));
        setup.ProgressionSpirits.AddRange(setup.Spirits.Where(spirit => GameConstants.AvailableProgressionSpirits.Contains(spirit) && IsTrueIn(5)));
        setup.Boards.AddRange(Draw(isThematic ? GameConstants.AvailableThematicBoards : GameConstants.AvailableBalancedBoards, spirits));

        if (isThematic)
            setup.EnsureLegalThematicBoards();
        else
            setup.BoardLayout = NewGameDataContainer.GetDefaultBoardLayout(setup.Spirits, setup.Boards);

        if (IsTrueIn(2))
            (setup.Adversary, setup.AdversaryLevel) = (Any(GameConstants.AvailableAdversaries), _random.Next(1, GameConstants.MaxAdversaryLevel + 1));

        if (IsTrueIn(3))
            setup.Scenario = Any(GameConstants.AvailableScenarios);

        foreach (var mode in Enum.GetValues<PracticeModeType>())
            setup.SetPracticeMode(mode, IsTrueIn(6));

        setup.RandomSeed = _random.Next();
        Drawn = $"{string.Join('+', setup.Spirits)} on {string.Concat(setup.Boards)}, {setup.Adversary} {setup.AdversaryLevel}, {setup.Scenario}";
    }

    /// <summary>Monkeys hardly ever get to the end by themselves, so somebody else has played most of some games.</summary>
    public Game? PlayAhead(NewGameDataContainer setup)
    {
        if (!IsTrueIn(3))
            return null;

        var trial = new GameTrial(setup.CreateGame(), rules => new GreedyPlayer(rules, seed));
        trial.KeepContinueFiles();
        trial.PlayToEnd();
        var files = trial.ContinueFiles;
        Drawn += ", late";
        return (Game)SaveFormat.Read(files[^_random.Next(1, Math.Min(LateSaves, files.Count) + 1)].Bytes);
    }

    private bool IsTrueIn(int times) => _random.Next(times) == 0;

    private T Any<T>(IReadOnlyList<T> choices) => choices[_random.Next(choices.Count)];

    private IEnumerable<string> Draw(IEnumerable<string> choices, int count) => choices.OrderBy(_ => _random.Next()).Take(count).ToList();
}
