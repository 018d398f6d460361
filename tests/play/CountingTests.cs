using System.Text.Json;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Emberveil.Engine.Play;
using Quillmarsh.Emberveil.Gallery;
using Quillmarsh.Emberveil.Tests.Client.GamePanels;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Tests.Play;

/// <summary>What is counted during a game and what its journal says afterwards is the same.</summary>
public sealed class CountingTests : ViewTest
{
    private static readonly IReadOnlyList<string> Numbers = [.. DIZivuvaDedere.StatTitles.Keys, .. Constants.AllElementTypes.Select(DIZivuvaDedere.GetElementStat)];

    public override void Dispose()
    {
        Forget();
        base.Dispose();
    }

    /// <summary>From the menu to the last screen, whichever way it ends.</summary>
    [Theory]
    [InlineData(1, "A", "RiverSurgesInSunlight", null)]
    [InlineData(2, "A,B", "LightningsSwiftStrike,Thunderspeaker", null)]
    [InlineData(3, "C", "BringerOfDreamsAndNightmares", "TheKingdomOfSweden")]
    [InlineData(4, "B,D", "OceansHungryGrasp,ShadowsFlickerLikeFlame", "TheKingdomOfEngland")]
    public void TotalsGrowByWhatTheJournalSays(int seed, string boards, string spirits, string? adversary)
    {
        var screen = Begin(seed, boards, spirits, adversary);
        screen.Node.Add<ScreenPlayer>(player => (player.GameViewController, player.CreatePlayer) = (screen, rules => new GreedyPlayer(rules, seed)));
        Player.Until(static () => Scenes.Active?.Name == AppScreens.EndGame, seconds: 3000);
        AssertTotalsAreThoseOf(EndGameDataContainer.Instance!.GameOverAction!.GameController!);
    }

    /// <summary>
    /// Somebody tries things out, takes them back, leaves, goes on, and sometimes the program ends without warning. What remains is
    /// the same as after the same game without all that.
    /// </summary>
    [Theory]
    [InlineData(1, "A", "RiverSurgesInSunlight")]
    [InlineData(2, "A,B", "LightningsSwiftStrike,VitalStrengthOfTheEarth")]
    [InlineData(3, "B,C", "Thunderspeaker,BringerOfDreamsAndNightmares")]
    public void OnlyWhatHappenedIsCounted(int seed, string boards, string spirits)
    {
        var whims = new Dictionary<string, int>();
        PlayToEnd(Begin(seed, boards, spirits), whims, new Random(seed));
        AssertTotalsAreThoseOf(EndGameDataContainer.Instance!.GameOverAction!.GameController!);
        var told = DescribeRecords();

        Forget();
        PlayToEnd(Begin(seed, boards, spirits), whims, chance: null);
        Assert.Equal(DescribeRecords(), told);
    }

    /// <summary>The next player has no past.</summary>
    private static void Forget()
    {
        TypedPreferences.DeleteAll();
        SocialHelper.Reset();
        File.Delete(Path.Combine(GameSerializer.PersistentDataPath, LocalGamesService.FileName));
    }

    private static void AssertTotalsAreThoseOf(GameController game) =>
        Assert.Equal(Numbers.Select(stat => (stat, DIZivuvaDedere.GetStatFromGame(game, stat))), Numbers.Select(stat => (stat, SocialHelper.GetStat(stat))));

    /// <summary>Numbers, collections and achievements.</summary>
    private static List<string> DescribeRecords() =>
    [
        .. Numbers.Concat(GameConstants.AvailableSpirits.Select(static spirit => DIZivuvaDedere.Stat_Losses_Prefix + spirit)).Select(static stat => $"{stat} {SocialHelper.GetStat(stat)}"),
        .. DIZivuvaDedere.Collections.Select(static achievement => $"{achievement} {string.Join(' ', SocialHelper.GetProgressHashset(achievement).Order())}"),
        .. Achievement.All.Select(static achievement => $"{achievement.Identifier} {SocialHelper.GetProgress(achievement.Identifier)}%"),
    ];

    private GameViewController Begin(int seed, string boards, string spirits, string? adversary = null)
    {
        TypedPreferences.SetBool(GameConstants.EnableAnimationsKey, false);
        MainMenuViewController.StartupAnimationHasBeenShown = true;
        AllScreens.Register();
        Scenes.Load(AppScreens.MainMenu);
        Wait(0.1f);
        var setup = NewGameDataContainer.CreateInstance(dontDestroy: true);
        setup.Spirits.AddRange(spirits.Split(','));
        setup.Boards.AddRange(boards.Split(','));
        setup.BoardLayout = NewGameDataContainer.GetDefaultBoardLayout(setup.Spirits, setup.Boards);
        (setup.Adversary, setup.AdversaryLevel, setup.RandomSeed) = (adversary, adversary == null ? null : 2, seed);
        return Enter();
    }

    private GameViewController Enter()
    {
        MenuController.PushViewController(AppScreens.Loading);
        Player.Until(static () => GameScreen.Find() != null, seconds: 20);
        var screen = GameScreen.Find()!;
        screen.Node.Add<ScreenReader>(reader => reader.GameViewController = screen);
        return screen;
    }

    /// <param name="screen">With a game that has just begun.</param>
    /// <param name="whims">What was tried in which position, the last time that it came up.</param>
    /// <param name="chance">Of all that may happen to a game. Without it the player follows the whims that there are.</param>
    private void PlayToEnd(GameViewController screen, Dictionary<string, int> whims, Random? chance)
    {
        while (true)
        {
            Player.Until(() => screen.IsWaitingForPlayer || Scenes.Active?.Name == AppScreens.EndGame, seconds: 60);

            if (Scenes.Active?.Name == AppScreens.EndGame)
                return;

            var left = screen.GameController;

            if (chance != null)
                screen = Interrupt(screen, chance.Next(20));

            Player.Until(() => screen.IsWaitingForPlayer, seconds: 60);
            var rules = screen.GameController!;
            var questions = screen.FindActivations<Activation>();

            // A power or a ravage may leave everything as it was.
            int done = rules.Journal.FindJournalEntriesThisTurn<JournalEntry>(static entry => entry is UsePowerJournalEntry or RavageLandJournalEntry).Count;
            string position = GamePosition.Describe(rules) + done + string.Join(' ', questions.Select(static question => question.GetType().Name).Order(StringComparer.Ordinal));

            if (chance != null && (rules != left || !whims.ContainsKey(position)))
                whims[position] = chance.Next(3);

            if (new GreedyPlayer(rules, whims[position]).Answer(questions) is { } answered && screen.IsAllowedToProceed(answered))
                screen.IntentManager!.AddIntent(new GivenIntent(answered));

            Player.Until(() => !screen.IsWaitingForPlayer, seconds: 1);
        }
    }

    private GameViewController Interrupt(GameViewController screen, int accident)
    {
        switch (accident)
        {
            case < 4:
                screen.Undo();
                break;
            case 4:
                TypedPreferences.Save();
                break;
            case 5:
                return LeaveAndContinue();
            case 6:
                LoseWhatWasNotWritten();
                return LeaveAndContinue();
        }

        return screen;
    }

    private GameViewController LeaveAndContinue()
    {
        MenuController.PopToRootViewController();
        Wait(0.1f);
        return Enter();
    }

    /// <summary>The program has ended without warning: the preferences are those of the last time.</summary>
    private static void LoseWhatWasNotWritten()
    {
        using var file = JsonDocument.Parse(File.ReadAllBytes(Path.Combine(GameSerializer.PersistentDataPath, PreferenceStore.FileName)));
        TypedPreferences.DeleteAll();

        foreach (var entry in file.RootElement.EnumerateObject())
            TypedPreferences.SetValue(entry.Name, entry.Value.ValueKind == JsonValueKind.String ? entry.Value.GetString()! : entry.Value.TryGetInt32(out int number) ? number : entry.Value.GetSingle());
    }
}
