/*
 * Gives the tests of this namespace a signed-in player whose achievements lie in a temporary
 * folder, and games that are set up from a few words. The constructor signs in, a test may call
 * SignIn again to read back what was stored, and Dispose clears the static state. CreateGame and
 * End together make a finished game without playing a turn, and IsEarned and FindRecord read what
 * was recorded of it.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Emberveil.Engine.Play;
using Quillmarsh.Emberveil.Tests.Client.Services;
using Quillmarsh.Emberveil.View;

namespace Quillmarsh.Emberveil.Tests.Client.ServicesRecords;

/// <summary>A player without a past, signed in as the main menu does it.</summary>
[Collection("Stage")]
public abstract class RecordTest : IDisposable
{
    private protected readonly TemporaryFolder Folder = new();

    protected RecordTest() => SignIn();

    /// <summary>
    /// SocialHelper and the preferences are static and would reach the next test. SignIn leaves the
    /// preferences alone, so they last through a second sign-in.
    /// </summary>
    public virtual void Dispose()
    {
        SocialHelper.Reset();
        TypedPreferences.DeleteAll();
        Folder.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>Again: the program was closed meanwhile.</summary>
    protected void SignIn()
    {
        // The new service gets the same folder, so it starts from what the former one wrote there.
        SocialHelper.Reset();
        SocialHelper.Service = new LocalGamesService(Folder.Path);
        SocialHelper.SetInstanceIfNull(new DIZivuvaDedere());
        SocialHelper.InitializeStuff();
    }

    /// <summary>
    /// Progress is a percentage; a deed at 60 is begun, but not earned.
    /// </summary>
    protected static bool IsEarned(string achievement) => SocialHelper.GetProgress(achievement) >= 100;

    /// <summary>
    /// Wins come first: one victory and no defeat is "1-0".
    /// </summary>
    protected static string FindRecord(string identifier) =>
        $"{SocialHelper.GetStat(DIZivuvaDedere.Stat_Wins_Prefix + identifier)}-{SocialHelper.GetStat(DIZivuvaDedere.Stat_Losses_Prefix + identifier)}";

    /// <param name="words">What is special: "thematic", "TerrorLevel2", "Sweden3", scenarios and practice modes by their names.</param>
    /// <param name="spirit">The only one.</param>
    protected static Game CreateGame(string words, string spirit = "RiverSurgesInSunlight")
    {
        // Empty entries must go, because cutting the last character off an empty word below would
        // throw.
        string[] special = words.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        // A word without its last character has to be the ending of an identifier, and that
        // character is the level: "Sweden3" finds TheKingdomOfSweden and '3' - '0' = 3. Without a
        // match the pair is (null, 0), which is why the level is passed on only together with an
        // adversary. Levels have one digit.
        var (adversary, level) = Constants.AvailableAdversaryIdentifiers
            .SelectMany(name => special.Where(word => name.EndsWith(word[..^1], StringComparison.Ordinal)).Select(word => (name, word[^1] - '0')))
            .FirstOrDefault();
        var game = new Game(
            [special.Contains("thematic") ? "West" : "A"],
            null,
            [spirit],
            adversaryIdentifier: adversary,
            adversaryLevel: adversary == null ? null : level,
            scenarioIdentifier: special.FirstOrDefault(Constants.AvailableScenarioIdentifiers.Contains),
            randomSeed: 1,
            practiceModes: Enum.GetValues<PracticeModeType>().Where(mode => special.Contains(mode.ToString())),
            allowedMinorPowerCardIdentifiers: PlayableContent.MinorPowerCardIdentifiers,
            allowedMajorPowerCardIdentifiers: PlayableContent.MajorPowerCardIdentifiers);

        // The row with this word shows that a victory at this level doesn't earn WinTerrorI.
        if (special.Contains("TerrorLevel2"))
            game.SetTerrorLevelCard(game.FearDeck.TerrorLevelCards.First(card => card.TerrorLevel == 2));

        return game;
    }

    protected static GameController End(Game game, EndingResult ending)
    {
        var rules = new GameController(game);
        new GameOverAction(rules, null, ending).DoAction();
        return rules;
    }
}
