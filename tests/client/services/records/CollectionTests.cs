using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Play;
using Quillmarsh.Emberveil.View;

namespace Quillmarsh.Emberveil.Tests.Client.ServicesRecords;

/// <summary>Achievements that take many deeds come with the last of them, whatever else was done meanwhile.</summary>
public sealed class CollectionTests : RecordTest
{
    private static readonly IReadOnlyList<string> Spirits = GameConstants.AvailableSpirits;

    [Fact]
    public void EverySpiritWins() => Collect(
        DIZivuvaDedere.Achievement_WinCoreSpirits,
        Spirits.Select(spirit => Win("", spirit)),
        count: 8);

    [Fact]
    public void EveryKingdomIsBeaten() => Collect(
        DIZivuvaDedere.Achievement_WinCoreAdversaries,
        new[] { "England6", "Sweden1", "England1", "BrandenburgPrussia5" }.Select(kingdom => Win(kingdom)),
        count: GameConstants.AvailableAdversaries.Count);

    [Fact]
    public void EveryKingdomIsBeatenAtItsHighestLevel() => Collect(
        DIZivuvaDedere.Achievement_WinCoreAdversariesMax,
        new[] { "England6", "Sweden5", "BrandenburgPrussia6", "Sweden6" }.Select(kingdom => Win(kingdom)),
        count: GameConstants.AvailableAdversaries.Count);

    [Fact]
    public void EveryScenarioIsWon() => Collect(
        DIZivuvaDedere.Achievement_WinCoreScenarios,
        Constants.AvailableScenarioIdentifiers.Select(scenario => Win(scenario)),
        count: GameConstants.AvailableScenarios.Count);

    [Fact]
    public void EveryProgressionIsGivenUp() => Collect(
        DIZivuvaDedere.Achievement_DisableProgression,
        Spirits.Select<string, Action>(spirit => () => DIZivuvaDedere.CheckForDisabledProgression(new GameController(CreateGame("", spirit)).SpiritControllers)),
        count: 4);

    [Fact]
    public void EveryEntryOfTheMenuIsClicked() => Collect(
        DIZivuvaDedere.Achievement_MainMenuNoText,
        "Continue,Options,Options,Quit,Credits,Statistics,New Game,Quick Play".Split(',').Select<string, Action>(title => () => DIZivuvaDedere.RecordMainMenuButtonClicked(title)),
        count: 7);

    /// <summary>All that the content has, and what belongs to the expansion doesn't count.</summary>
    [Fact]
    public void EveryPowerIsUsed() => Collect(
        DIZivuvaDedere.Achievement_UseAllPowers,
        FindPowers().Select<PowerController, Action>(power => () =>
        {
            Use(power);
            Assert.Equal(power.Expansion == null, DIZivuvaDedere.HasPowerBeenUsed(power));
        }),
        count: FindPowers().Count(static power => power.Expansion == null));

    [Fact]
    public void EveryThresholdIsReached() => Collect(
        DIZivuvaDedere.Achievement_ReachAllThresholds,
        FindPowers().Select<PowerController, Action>(power => () =>
        {
            var spirit = power.GameController!.SpiritControllers[0];

            if (power.OwnerPowerCardController is { } card)
                spirit.PlayArea.Location.AddCard(card.Card);

            DIZivuvaDedere.CheckForMetElementalThresholds(power.GameController, spirit);
            Assert.All(power.PowerElementOptions, option => Assert.Equal(power.Expansion == null, DIZivuvaDedere.HasThresholdBeenReached(power, option)));
        }),
        count: FindPowers().Where(static power => power.Expansion == null).Sum(static power => power.PowerElementOptions.Count));

    /// <summary>Nobody loses what he has been told that he has.</summary>
    [Theory]
    [InlineData(1, true)]
    [InlineData(2, false)]
    public void AnUndoTakesBackWhatIsNotYetComplete(int missing, bool stays)
    {
        var powers = FindPowers().Where(static power => power.Expansion == null).ToList();
        var game = powers[0].GameController!.Game;
        SocialHelper.SaveProgressHashset(DIZivuvaDedere.Achievement_UseAllPowers, powers.Skip(missing).Select(static power => power.Identifier!));
        DIZivuvaDedere.BeginGame(game);
        Use(powers[0]);
        Assert.True(DIZivuvaDedere.HasPowerBeenUsed(powers[0]));

        DIZivuvaDedere.GoOnFrom(game);
        Assert.Equal((stays, stays, 0), (DIZivuvaDedere.HasPowerBeenUsed(powers[0]), IsEarned(DIZivuvaDedere.Achievement_UseAllPowers), SocialHelper.GetStat(DIZivuvaDedere.Stat_PowersUsed)));
    }

    private static void Use(PowerController power)
    {
        var rules = power.GameController!;
        DIZivuvaDedere.CheckUsePowerAction(new(rules, null, rules.SpiritControllers[0], power, rules.SpiritControllers[0], null, null, false, null, null));
    }

    /// <summary>Each in a game of its own spirit, who has plenty of all elements.</summary>
    private static IEnumerable<PowerController> FindPowers()
    {
        var known = new HashSet<string>();

        foreach (string spirit in Spirits)
        {
            var rules = new GameController(CreateGame("", spirit));

            foreach (var element in Constants.AllElementTypes)
                rules.Game.Spirits[0].AdjustElement(element, 20);

            var cards = rules.FindPowerCardControllers(static _ => true).Select(static card => card.PowerController);

            foreach (var power in cards.Concat(rules.SpiritControllers[0].InnatePowerControllers).ToList())
                if (known.Add(power.Identifier!))
                    yield return power;
        }
    }

    private static Action Win(string setup, string spirit = "RiverSurgesInSunlight") =>
        () => DIZivuvaDedere.RecordEndGame(End(CreateGame(setup, spirit), EndingResult.WinScenario), isTutorialEnabled: false);

    /// <param name="achievement">Complete exactly when everything has been collected.</param>
    /// <param name="deeds">With some that don't count.</param>
    /// <param name="count">Of those that do.</param>
    private static void Collect(string achievement, IEnumerable<Action> deeds, int count)
    {
        foreach (var deed in deeds)
        {
            deed();
            Assert.Equal(SocialHelper.GetProgressHashset(achievement).Count == count, IsEarned(achievement));
        }

        Assert.True(IsEarned(achievement));
    }
}
