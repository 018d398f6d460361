/*
 * Checks the drawer of hints on a real game screen: which lines it shows, where its buttons stand
 * and when it opens or closes. Most tests start a game whose first question is the choice of
 * growth, then change hints directly with AddOrUpdateHint and RemoveHint, which are keyed by the
 * prompt. Lines reads back what is shown. The positions are measured as screen corners, where
 * index 0 is the lower left and index 2 the upper right, and only after some frames or a wait,
 * since the drawer moves and lays itself out over time.
 */
using System.Numerics;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Tests.Client.GameScreens;

/// <summary>The drawer that tells the player what to do.</summary>
public sealed class HintPanelTests : GameScreenTest
{
    /// <summary>
    /// Longer than the usual hints, with markup and a placeholder in it, to press on the width of a
    /// line.
    /// </summary>
    private const string LongText = "Choose a land for <b>Darkness Swallows the Unwary</b>. Beyond its range, it costs {Energy}.";

    private HintPanel Panel => Screen.HintPanel!;

    /// <summary>What each line says, and how many spirits it speaks to.</summary>
    private List<(string Text, int Spirits)> Lines =>
        [.. FindAll<HintItem>(Panel.Node).Select(item => (item.HintLabel.Text, item.SpiritImages.Count(image => image.Node.IsActive)))];

    /// <summary>Whoever has decided leaves the common line.</summary>
    [Fact]
    public void SpiritsThatAreAskedTheSameShareALine()
    {
        Play(1, ["A", "B"], [River, Earth]);
        var line = Assert.Single(Lines);
        Assert.Equal(2, line.Spirits);

        var prompts = Screen.FindActivations<SelectGrowthGroupActivation>().ToList();
        // A new text for one of the two prompts takes its spirit out of the common line, so two
        // lines with one spirit each remain.
        Panel.AddOrUpdateHint(prompts[0], "Something else");
        // The sort puts the text of matching length first, so the comparison doesn't depend on the
        // order in the drawer.
        Assert.Equal([("Something else", 1), (line.Text, 1)], Lines.OrderByDescending(other => other.Text.Length == "Something else".Length));

        // With the same text again the two prompts must merge back into one line with two spirits.
        Panel.AddOrUpdateHint(prompts[0], line.Text);
        Assert.Equal([line], Lines);

        // The first one held the common line.
        Panel.RemoveHint(prompts[0]);
        // Removing the prompt that the line was made for must leave the line to the other spirit.
        Assert.Equal([(line.Text, 1)], Lines);
    }

    /// <summary>They stand at the height of one of the lines, whichever way the drawer grows.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ButtonsCoverNoText(bool hasSpiritsBelow)
    {
        // Set before Play, so that the screen is built with it. The base class deletes the key
        // afterwards.
        TypedPreferences.SetBool(GameConstants.InvertInterfaceKey, hasSpiritsBelow);
        Play(1, ["A", "B"], [River, Earth]);
        Panel.AddOrUpdateHint(Prompt<SelectGrowthGroupActivation>(), "Something else");
        var button = Panel.Buttons.Children[0];
        // Switched on by hand, so the test doesn't depend on which buttons the question shows.
        button.SetActive(true);
        Frame();
        Frame();
        Span<Vector2> own = stackalloc Vector2[4], text = stackalloc Vector2[4];
        button.Rect!.GetScreenCorners(own, Camera.Interface);
        Assert.Equal(2, Lines.Count);

        foreach (var item in FindAll<HintItem>(Panel.Node))
        {
            item.HintLabel.Node.Rect!.GetScreenCorners(text, Camera.Interface);
            // The text may end left of the button, or lie wholly below or above it. A text to the
            // right of the button at the same height fails.
            Assert.True(text[2].X <= own[0].X || text[2].Y <= own[0].Y || text[0].Y >= own[2].Y, item.HintLabel.Text);
        }
    }

    /// <summary>The player may be about to click one.</summary>
    [Fact]
    public void ButtonsKeepTheirPlaceWhenMoreIsAsked()
    {
        Play(1, ["A", "B"], [River, Earth]);
        var button = Panel.Buttons.Children[^1];
        button.SetActive(true);
        Player.Wait(0.5f);
        // Taken after half a second, when the button has had time to settle, so that a difference
        // later comes from the new line.
        float place = button.Position.X;
        Panel.AddOrUpdateHint(Prompt<SelectGrowthGroupActivation>(), "Something else");
        Player.Wait(0.5f);
        Assert.Equal(2, Lines.Count);
        Assert.Equal(place, button.Position.X, 0.5f);
    }

    /// <summary>The rules withdraw it when the banner of the new step has gone.</summary>
    [Fact]
    public void AWithdrawnHintStaysAwayAfterABanner()
    {
        Play(1, ["A"], [River]);
        Wait(1);
        Screen.StatePanel!.Prepare();
        // No click is required, so the banner goes by itself and the wait below can end.
        var banner = Screen.IntentManager!.Start(Screen.StatePanel.Show("Body", "Heading", "Note", requireClick: false, StatePanel.InvaderSprite));
        Player.Until(() => banner.IsDone, seconds: 10);
        Frame();
        Frame();
        Panel.RemoveHint(Prompt<SelectGrowthGroupActivation>());

        // The first check comes before another frame has passed, so the drawer must already be
        // invisible when the hint is removed, and must stay so for 30 frames.
        for (int i = 0; i < 30; i++, Frame())
            Assert.Equal(0, Panel.WholeGroup.Alpha);
    }

    /// <summary>What lies below them must be clicked, too.</summary>
    [Fact]
    public void ManyLinesStayLow()
    {
        Play(1, ["A", "B", "C", "D"], [River, Earth, "Thunderspeaker", "LightningsSwiftStrike"]);

        // The identifier makes each text different, so no two of the four spirits can share a
        // line.
        foreach (var prompt in Screen.FindActivations<SelectGrowthGroupActivation>().ToList())
            Panel.AddOrUpdateHint(prompt, "Something else for " + prompt.SpiritController.Identifier);

        Panel.Buttons.Children[0].SetActive(true);
        Frame();
        Frame();
        Frame();
        Assert.Equal(4, Lines.Count);
        Assert.InRange(Panel.HintParent.Rect!.Size.Y, 60, 110);
        var parts = FindAll<HintItem>(Panel.Node).ConvertAll(static item => item.Node);
        parts.Add(Panel.Buttons.Children[0]);

        // Takes each pair once: four lines and a button are five parts and ten pairs.
        for (int i = 0; i < parts.Count; i++)
            for (int j = 0; j < i; j++)
                Assert.False(AreOverEachOther(parts[i], parts[j]), $"Parts {i} and {j} lie over each other.");
    }

    /// <summary>In a small window its letters can't shrink.</summary>
    [Theory]
    [InlineData(1024, 768)]
    [InlineData(1920, 1080)]
    public void ALongTextKeepsToItsLine(int width, int height)
    {
        Stage.Resize(width, height);
        Play(1, ["A", "B"], [River, Earth]);
        Panel.AddOrUpdateHint(Prompt<SelectGrowthGroupActivation>(), LongText);
        Player.Wait(0.5f);
        Assert.Equal(2, Lines.Count);
        // A text that wrapped would prefer more height than its item has. Half a unit is left for
        // rounding.
        Assert.All(FindAll<HintItem>(Panel.Node), static item => Assert.InRange(item.HintLabel.PreferredSize.Y, 0, item.Node.Rect!.Size.Y + 0.5f));
    }

    /// <summary>What sticks out behind it can't be read.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AWarningCoversAllHints(bool hasSpiritsBelow)
    {
        TypedPreferences.SetBool(GameConstants.InvertInterfaceKey, hasSpiritsBelow);
        var end = PlayUntil<ContinueActivation>(["A", "B"], [River, Earth], static question => question.ContinueReason == ContinueReason.FinishedPlayingPowerCards);
        // Another open prompt gets the long text, so there is a wide second line for the warning
        // to cover.
        Panel.AddOrUpdateHint(Screen.FindActivations<Activation>().First(other => other != end), LongText);
        Player.Wait(0.5f);
        var view = Screen.ActivationViewFactory!.Find<ContinueActivationView>();
        Player.Click(view.PlainContinueButton!);
        Span<Vector2> warning = stackalloc Vector2[4], text = stackalloc Vector2[4];
        view.ConfirmEndPanel!.Rect!.GetScreenCorners(warning, Camera.Interface);
        // With the warning closed or only one line left, the loop below would prove little.
        Assert.True(view.ConfirmEndPanel.IsActive && Lines.Count > 1);

        foreach (var item in FindAll<HintItem>(Panel.Node))
        {
            item.Node.Rect!.GetScreenCorners(text, Camera.Interface);
            // The lower left corner of the warning must be at or beyond that of the hint, and the
            // upper right likewise, so the hint lies wholly inside.
            Assert.True(warning[0].X <= text[0].X && warning[0].Y <= text[0].Y && warning[2].X >= text[2].X && warning[2].Y >= text[2].Y, item.HintLabel.Text);
        }
    }

    /// <summary>Whoever means it clicks twice in the same place, also in a game that has just been opened, and whatever shape the window gets.</summary>
    [Fact]
    public void AWarningIsConfirmedWhereItWasCalled()
    {
        // Goes on until only the end of the turn is left to choose while a loss is ahead.
        PlayUntil<ContinueActivation>(["A"], [River], IsLastButLosing, "GuardTheIslesHeart");
        Player.Wait(0.5f);
        var view = Screen.ActivationViewFactory!.Find<ContinueActivationView>();
        Player.Click(view.ContinueButton!);
        AssertNear(view.ContinueButton!.Node.Position, view.ConfirmEndButton!.Node.Position);

        // Resized while the warning is open, so the two buttons must still match in the new shape
        // and not just where they were first placed.
        Stage.Resize(1440, 1080);
        Frame();
        AssertNear(view.ContinueButton.Node.Position, view.ConfirmEndButton.Node.Position);

        // A card counts as left only if the view can use it, but any power that can still be used
        // counts. With neither open, the coming loss is the remaining ground for a warning.
        static bool IsLastButLosing(ContinueActivation question) =>
            question.GameController!.FindLossBeforeNextPowers() != null
            && !question.GameController.Activations.Any(static other => other is PlayPowerCardActivation { CanBeUsedByView: true } or UsePowerActivation);
    }

    [Fact]
    public void TheDrawerStaysClosedOnceThePlayerHasClosedIt()
    {
        Play(1, ["A"], [River]);
        Wait(2);
        float open = Panel.HintParent.LocalPosition.X;
        Player.Click(Panel.ShowHideButton);
        Wait(2);
        float closed = Panel.HintParent.LocalPosition.X;
        // Closed, the drawer stands ShowHideOffset further left than open.
        Assert.Equal(open - Panel.ShowHideOffset, closed, 0.1f);

        var prompt = Prompt<SelectGrowthGroupActivation>();
        Panel.RemoveHint(prompt);
        Wait(1);
        // The only hint is gone, so the handle can't be used either. The new hint below brings the
        // drawer back, and it must come back closed.
        Assert.False(Panel.ShowHideButton.IsLive);
        Panel.AddOrUpdateHint(prompt, "Grow");
        Wait(2);
        Assert.Equal(closed, Panel.HintParent.LocalPosition.X, 0.1f);

        Player.Click(Panel.ShowHideButton);
        Wait(2);
        Assert.Equal(open, Panel.HintParent.LocalPosition.X, 0.1f);
    }
}
