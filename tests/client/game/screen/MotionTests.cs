/*
 * Watches the screen frame by frame after a click, since a fault that lasts for one frame is gone
 * by the time everything rests. Both tests play to the first question about playing a card, wait a
 * second until the screen is still, click, and then sample positions or visibility after each
 * frame.
 */
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Play;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Tests.Client.GameScreens;

/// <summary>The half second between two states: nothing jumps, and nothing is seen by halves.</summary>
public sealed class MotionTests : GameScreenTest
{
    /// <summary>The hand moves aside for it, and the card with the hand if nobody holds it.</summary>
    [Fact]
    public void APlayedCardGoesStraightToItsPlace()
    {
        PlayUntil<PlayPowerCardActivation>();
        var spirit = Rules.SpiritControllers[0];
        var card = spirit.Hand.CardControllers.Last();
        var view = Screen.FindCardView(card, allowInspectorView: false)!;
        float farthest = view.Node.Position.X, jump = 0;
        Player.Click(view.ActivationButton!);

        // Here x is the position before the frame. The loop ends when the card has arrived in the
        // play area and no longer has a canvas of its own.
        for (float x = view.Node.Position.X; spirit.PlayArea.NumberOfCards == 0 || view.OverrideCanvas != null; x = view.Node.Position.X)
        {
            Frame();
            // Only steps to the right count, as steps to the left are negative and never exceed
            // the starting 0.
            jump = Math.Max(jump, view.Node.Position.X - x);
        }

        Assert.True(jump < 1, $"{jump}");
        Assert.True(view.Node.Position.X <= farthest);
        Assert.Same(view, Screen.FindCardView(card, allowInspectorView: false));
    }

    [Fact]
    public void AnAnsweredHintGoesTogetherWithItsButtons()
    {
        PlayUntil<PlayPowerCardActivation>();
        var panel = Screen.HintPanel!;
        Wait(1);
        Player.Click(Screen.ActivationButtons.First(static button => button.Activation is ContinueActivation).Button!);

        // Finishing may call up a warning first. Then the answer is given only with this second
        // click.
        if (Player.Find<Button>(static button => button.Node.Name == "Finish Anyway") is { IsLive: true } warning)
            Player.Click(warning);

        // Equal samples fall together, so the set holds just the different combinations seen in 60
        // frames.
        var seen = new HashSet<(bool Text, bool Button, bool Handle)>();

        for (int i = 0; i < 60; i++, Frame())
            seen.Add((FindAll<HintItem>(panel.Node).Count > 0, panel.Buttons.Children.Any(static button => button.IsActive), panel.ShowHideButton.IsLive));

        Assert.All(seen, static part => Assert.True(part is (true, true, true) or (false, false, false), $"{part}"));
    }

    /// <summary>
    /// The base method with boards and spirits does the work. The extra second lets movements end
    /// before a test begins to measure.
    /// </summary>
    private void PlayUntil<T>()
        where T : Activation
    {
        PlayUntil<T>(["A"], [River]);
        Wait(1);
    }
}
