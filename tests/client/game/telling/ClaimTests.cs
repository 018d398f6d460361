/*
 * Brings about one situation per row, collects what the game says in it and compares that with the
 * text that is true. The rows are kept in a table by name, and the single test looks up its row
 * and runs the claim on itself. A claim sets up its own game, changes it through Do or directly
 * through the piles, and returns the text from the notices, the strip, a message or a question.
 * The order within a claim matters: triggers and cards have to be in place before the action that
 * is to be described.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Play;
using Quillmarsh.Emberveil.Tests.Client.GameScreens;
using Quillmarsh.Emberveil.View;

namespace Quillmarsh.Emberveil.Tests.Client.GameTelling;

/// <summary>What the game once said by itself, and it wasn't so. Whole games are compared by the gallery's command "claims".</summary>
public sealed class ClaimTests : GameScreenTest
{
    /// <summary>
    /// The functions take the test as a parameter because a static table has no instance to call
    /// the private methods on.
    /// </summary>
    private static readonly Dictionary<string, (Func<ClaimTests, string> Claim, string Truth)> Rows = new()
    {
        ["A rule is behind a build"] = (static test => test.BuildBesideTowns(isStopped: false), "Neighboring Claims"),
        ["The build is stopped"] = (static test => test.BuildBesideTowns(isStopped: true), ""),
        ["A power reaches its land only because of a rule"] = (static test => test.UseFromWetland(isUsualSiteNear: false), "Every Pool a Home"),
        ["It would reach the land anyway"] = (static test => test.UseFromWetland(isUsualSiteNear: true), ""),
        ["A slow power that is fast for once can wait"] = (static test => test.EndFastPhase(scenario: null), "These Powers can also be used later."),
        ["A scenario that knows no slow powers"] = (static test => test.EndFastPhase("Blitz"), "Warning: You can use more Powers!"),
        ["All fear cards have been earned"] = (static test => test.EmptyFearDeck(), "No fear card is left to earn."),
        ["Minor power cards are left, but no major ones"] = (static test => test.GainMajorPower(), "There are no Major Power Cards left to gain."),
        ["A power spares one of the lands where they build"] = (static test => test.SpareOneLand(), "1 less"),
    };

    /// <summary>
    /// Only the names go to the test runner, so each row is reported under its own sentence and
    /// looked up again when it runs.
    /// </summary>
    public static TheoryData<string> Cases => [.. Rows.Keys];

    [Theory]
    [MemberData(nameof(Cases))]
    public void WhatIsSaidIsSo(string name) => Assert.Equal(Rows[name].Truth, Rows[name].Claim(this));

    /// <returns>The rules that can be read then.</returns>
    private string BuildBesideTowns(bool isStopped)
    {
        Show(PlayableContent.CreateGame(1, ["A"], [River], "TheKingdomOfEngland", 1));
        // The land itself has no invaders and the two towns go to its neighbour. So the build that
        // follows leans on the adversary's rule about neighbours.
        var land = Rules.IslandController.LandControllers.First(static land => land is { IsInPlay: true, IsOcean: false } && !land.HasInvaders());
        Do(Rules.DoAction(Rules.AddIslandPieces(null, IslandPieceType.Town, [land.GetAdjacentLands(null)[0]], 2)));

        // Registered before the build begins, and with timing Before, so the build is cancelled
        // before it does anything. No rule may then take credit for it.
        if (isStopped)
            Rules.AddTrigger<BuildAction>(null, static _ => true, build => Rules.DoAction(Rules.CancelAction(null, build)), TriggerTiming.Before, TriggerPriority.Standard);

        Do(Rules.DoAction(Rules.BuildLand(null, land)));
        Wait(0.5f);
        return ReadNotices();
    }

    private string UseFromWetland(bool isUsualSiteNear)
    {
        Play(1, ["A"], [River]);
        var spirit = Rules.SpiritControllers[0];
        // The land must hold exactly one presence. With more, the power might reach it without the
        // rule.
        var home = spirit.PresenceOnIsland.Select(static presence => presence.OwnerLandController!).First(static land => land is { IsWetland: true, NumberOfPresence: 1 });
        var power = Rules.PowerControllers.Single(static power => power.Identifier == "CleansingFloods");
        Do(Rules.GainPowerCard(null, spirit, power.OwnerPowerCardController!, null, null, forgetIfMajor: false, isGrowthIcon: false, null));

        // Two presences on a neighbouring land give the power another place to start from, so the
        // rule is no longer the reason why it reaches its target.
        if (isUsualSiteNear)
            Do(Rules.DoAction(Rules.MovePresence(null, [.. spirit.PresenceOnTracks.Take(2)], home.GetAdjacentLands(null).First(static land => !land.IsOcean))));

        Do(Rules.DoAction(Rules.UsePower(null, spirit, power, home, null, null, shouldSpendEnergy: false, home)));
        Wait(0.5f);
        // The title of the power may be read among the notices too. It is cut out so that only the
        // rule's title is compared.
        return ReadNotices().Replace(power.Title!, "").Trim();
    }

    /// <returns>What the player reads who leaves out a slow power.</returns>
    private string EndFastPhase(string? scenario)
    {
        const string lightning = "LightningsSwiftStrike";
        Show(PlayableContent.CreateGame(1, ["A"], [lightning], scenario: scenario));
        // Stops in the fast phase once powers are offered and each of them is slow. An empty offer
        // isn't enough, since TrueForAll is also true for an empty list.
        LetPlay(static rules => new GreedyPlayer(rules, 1), () =>
            Rules.IsCurrentState(StateType.FastPower) && Screen.FindActivations<UsePowerActivation>().ToList() is { Count: > 0 } powers && powers.TrueForAll(static power => power.PowerToUse.IsSlowPower));
        var view = (ContinueActivationView)Screen.ActivationViewFactory!.GetViewForActivation(Prompt<ContinueActivation>())!;
        Player.Click(view.PlainContinueButton!);
        return view.ConfirmEndLabel!.Text;
    }

    private string EmptyFearDeck()
    {
        Show(PlayableContent.CreateGame(1, ["A"], [River], scenario: "RitualsOfTerror"));

        // Each pass moves the top card away, so the loop ends when the deck has none left.
        while (Rules.FearDeck.TopCard is { } card)
            Rules.FearDiscard.Location.AddCard(card.Card);

        return StripTexts.DescribeFear(Rules).Text;
    }

    private string GainMajorPower()
    {
        string said = "";
        Play(1, ["A"], [River]);

        while (Rules.MajorPowerDeck.TopCard is { } card)
            Rules.SpiritControllers[0].OutOfGame.Location.AddCard(card.Card);

        // The listener has to be in place before the gain starts. It keeps the latest message, so
        // an earlier one would be overwritten.
        Rules.AddTrigger<MessageAction>(null, static _ => true, Hear, TriggerTiming.Before, TriggerPriority.Standard);
        Do(Rules.RevealPowerCardsAndSelectOneToGain(null, Rules.MajorPowerDeck, Rules.SpiritControllers[0], null, isExclusive: true, forgetIfMajor: false, isGrowthIcon: false, null, null, 4));
        return said;

        // The yield break makes this an iterator, as a Routine needs to be, though it has nothing
        // to wait for.
        Routine Hear(MessageAction message)
        {
            said = message.Message;
            yield break;
        }
    }

    /// <returns>What has become of the number on the card.</returns>
    private string SpareOneLand()
    {
        Play(1, ["A"], [Earth]);
        // Explorers in every land but the oceans make sure that the card put into the build slot
        // finds lands to build in.
        Do(Rules.DoAction(Rules.AddIslandPieces(null, IslandPieceType.Explorer, [.. Rules.IslandController.LandControllers.Where(static land => !land.IsOcean)], 1)));
        Rules.BuildSlot.Location.AddCard(Rules.ExploreSlot.TopCard!.Card);
        int known = CountLands();
        var power = Rules.PowerControllers.Single(static power => power.Identifier == "AYearOfPerfectStillness");
        Do(Rules.CreateSkipInvaderActionsStatusEffect(power, Rules.FindLandsToActIn(Rules.FindStateController(StateType.Build)!)[0]));
        // Only the difference counts, whatever the board: 4 lands before and 3 after give "1
        // less".
        return $"{known - CountLands()} less";

        // Takes the digits right before "land right now" or "lands right now" and leaves the words
        // out of the match. If the sentence gives no number, int.Parse throws and the row fails.
        int CountLands() => int.Parse(Regex.Match(StripTexts.DescribeBuild(Rules, StateType.Build, "").Text, @"\d+(?= lands? right now)").Value, CultureInfo.InvariantCulture);
    }

    /// <summary>
    /// Only places that are showing something are read, the plate's side first. Two titles are
    /// joined by a space.
    /// </summary>
    private string ReadNotices()
    {
        var notices = Screen.HUDView!.RuleNotices!;
        return string.Join(' ', new[] { notices.PlateSide, notices.FarSide }.Where(static place => place.Node.IsActive).Select(static place => place.Rule!.Title));
    }

    /// <summary>
    /// Runs the work through the screen's own queue and lets time pass until it is done, or fails
    /// after 20 seconds.
    /// </summary>
    private void Do(Routine work)
    {
        var running = Screen.IntentManager!.Start(work);
        Player.Until(() => running.IsDone, seconds: 20);
    }
}
