/*
 * Plays a whole game and compares the stems that sound with the state of the rules at each
 * question. LetPlay calls back before every answer, and that call listens, sometimes undoes, and
 * lets the game go on. Roles gives the expected parts for a state, and the names that were heard
 * are gathered in _heard for a final check that every expected voice had its turn.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Play;
using Quillmarsh.Emberveil.Tests.Client.Services;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Tests.Client.GameScreens;

/// <summary>With closed eyes one hears who is acting.</summary>
public sealed class MusicTests : GameScreenTest
{
    private const string Thunder = "Thunderspeaker";

    /// <summary>Who is heard beside the island, which always is. The Zezir take the place of the accompaniment.</summary>
    private static readonly Dictionary<StateType, string> Roles = new()
    {
        [StateType.InvadersStartingAction] = "Invaders",
        [StateType.Ravage] = "Invaders",
        [StateType.Build] = "Invaders",
        [StateType.Explore] = "Invaders",
        [StateType.SpiritPhase] = "Lead, Support",
        [StateType.Grow] = "Lead, Support",
        [StateType.GainEnergy] = "Lead, Support",
        [StateType.PlayPayPower] = "Lead, Support",
        [StateType.FastPower] = "Lead, Support",
        [StateType.SlowPower] = "Lead, Support",
        [StateType.BlightedIsland] = "Lead, Support",
        [StateType.Fear] = "Lead, Support",
        [StateType.AdvanceInvaderCards] = "Lead, Support",
        [StateType.TimePasses] = "Lead, Support",
        [StateType.HighImmigration] = "Lead, Support",
    };

    /// <summary>
    /// Filled at each question and never emptied, because no single moment has all stems sounding.
    /// </summary>
    private readonly HashSet<string> _heard = [];

    public MusicTests() => SilentMusic.AddAll();

    /// <summary>From the menu to the end, with an undo now and then: the island's stem is never interrupted, and all others stand where it stands.</summary>
    [Fact]
    public void TheMusicFollowsAGame()
    {
        const int questionsBetweenUndos = 20;
        // The default stems start before the game does, so the island's stem can be followed from
        // the menu onwards.
        MusicHelper.EnsureStemsPlaying(GameConstants.MusicStemsDefault);
        // Kept as an object: if the stem were stopped and started anew as another sound, this one
        // would no longer be playing.
        var island = Sound.Playing("Music")[^1];
        int questions = 0;
        Play(5, ["A", "C"], [River, Thunder]);
        LetPlay(rules => new GreedyPlayer(rules, 5), until: () =>
        {
            Assert.True(island.IsPlaying);
            Listen();

            // Tries at questions 20, 40, 60 and so on. If undo isn't possible at one of them, it
            // waits for the next multiple.
            if (++questions % questionsBetweenUndos == 0 && Screen.HUDView!.UndoButton!.Interactable)
                Undo();

            // Never satisfied, so only the end of the game stops LetPlay.
            return false;
        });

        Assert.Superset(new HashSet<string> { "Lead-" + River, "Lead-" + Thunder, "Support-" + River, "Support-" + Thunder, "Bed-Invaders", "Bed-Zezir" }, _heard);
        // This game is lost, and then nothing but the music of defeat may sound.
        Assert.Equal([GameConstants.MusicEndGameDefeat], SilentMusic.Sounding);
    }

    private void Listen()
    {
        SilentMusic.AssertInStep();
        string[] sounding = [.. SilentMusic.Sounding];
        _heard.UnionWith(sounding);
        // A question in a state that Roles doesn't list throws here and so fails the test.
        string roles = Roles[Rules.StateController!.StateType];

        if (sounding.Contains("Bed-Zezir"))
            roles = roles.Replace("Support", "Zezir", StringComparison.Ordinal);

        // "Bed-Invaders" becomes "Invaders" and a name such as "Lead-Thunderspeaker" becomes
        // "Lead". Both sides are sorted with duplicates kept, so two leads at once would fail.
        Assert.Equal((roles + ", Island").Split(", ").Order(), sounding.Select(static stem => stem.StartsWith("Bed-", StringComparison.Ordinal) ? stem[4..] : stem.Split('-')[0]).Order());
        AssertLeaderCanAct(sounding);
    }

    private void AssertLeaderCanAct(string[] sounding)
    {
        // The lead must belong to a spirit that has an open decision affecting the island. If
        // nobody has one, any lead will do.
        var able = Screen.FindActivations<Activation>().Where(static prompt => prompt.DoesAffectIsland).SelectMany(static prompt => prompt.DecisionMakers).Select(static spirit => "Lead-" + spirit.Identifier).ToHashSet();

        if (Rules.StateController!.PhaseType == PhaseType.Spirit && able.Count > 0)
            Assert.Contains(sounding, able.Contains);
    }

    /// <summary>Nobody hears that it happened.</summary>
    private void Undo()
    {
        var undone = Rules;
        Player.Click(Screen.HUDView!.UndoButton!);
        WaitForQuestion();
        // An undo gives the screen a new controller. The same one here would mean that the click
        // did nothing.
        Assert.NotSame(undone, Rules);
    }
}
