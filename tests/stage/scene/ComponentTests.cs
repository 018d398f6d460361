/*
 * Checks how long routines and scheduled calls live when their owner is disabled, hidden or
 * destroyed. Both move on only while frames run, so the tests change the owner, advance with Frame
 * or Player.Wait and look at handles or recorded calls. The last test follows errors thrown in
 * scheduled calls.
 */
namespace Quillmarsh.Stage.Tests;

/// <summary>Routines, scheduled calls and errors of a component through its owner's life.</summary>
public sealed class ComponentTests : StageTest
{
    private sealed class Plain : Component;

    /// <summary>
    /// Has no end of its own, so a done handle proves that something outside has stopped it.
    /// </summary>
    private static Routine Forever()
    {
        while (true)
            yield return null;
    }

    private static Routine Then(Handle first, Action then)
    {
        // Yielding a handle suspends the routine until that handle is done, whether it finished or
        // was stopped.
        yield return first;
        then();
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void HidingOrDestroyingTheOwnerEndsItsRoutinesAndWhoeverWaitsGoesOn(bool destroys)
    {
        var owner = Box("owner", Root, 0, 0).Add<Plain>();
        var other = Box("other", Root, 0, 0).Add<Plain>();
        bool wentOn = false;
        var handle = owner.Start(Forever());
        other.Start(Then(handle, () => wentOn = true));
        Frame();
        Assert.False(handle.IsDone);

        if (destroys)
            owner.Node.Destroy();
        else
            owner.Node.SetActive(false);

        Assert.True(handle.IsDone);
        // The handle is done at once, but whoever waits for it goes on only in the next frame, not
        // inside Destroy or SetActive.
        Assert.False(wentOn);
        Frame();
        Assert.True(wentOn);
    }

    [Fact]
    public void ADisabledComponentKeepsItsRoutinesAndAHiddenOneGetsNone()
    {
        var owner = Box("owner", Root, 0, 0).Add<Plain>();
        var handle = owner.Start(Forever());
        owner.Enabled = false;
        Frame();
        Assert.False(handle.IsDone);

        owner.Node.SetActive(false);
        // A hidden owner doesn't take the routine; the returned handle is already done, so nobody
        // waits for it in vain.
        Assert.True(owner.Start(Forever()).IsDone);
    }

    [Fact]
    public void ScheduledCallsAreReplacedByNameSurviveHidingAndEndWithTheNode()
    {
        var owner = Box("owner", Root, 0, 0).Add<Plain>();
        var calls = new List<string>();
        owner.Schedule("late", 0.3f, () => calls.Add("late"));
        owner.Schedule("early", 0.1f, () => calls.Add("replaced"));
        // The same name replaces the call due at 0.1, so only this one at 0.2 remains.
        owner.Schedule("early", 0.2f, () => calls.Add("early"));
        owner.Schedule("cancelled", 0.1f, () => calls.Add("cancelled"));
        owner.CancelScheduled("cancelled");
        owner.Node.SetActive(false);
        // By 0.25 the call at 0.2 has run although the owner is hidden, and the one at 0.3 is
        // still due. The wait after Destroy passes 0.3 without it.
        Player.Wait(0.25f);
        Assert.Equal(["early"], calls);

        owner.Node.Destroy();
        Player.Wait(0.2f);
        Assert.Equal(["early"], calls);
    }

    [Fact]
    public void ACallThatSchedulesItselfAgainRunsOnceAFrame()
    {
        var owner = Box("owner", Root, 0, 0).Add<Plain>();
        int count = 0;
        void Again()
        {
            count++;
            // Even with no delay, a call scheduled during a frame has to wait for the next one, or
            // this would loop within a single Frame.
            owner.Schedule("again", 0, Again);
        }

        owner.Schedule("again", 0, Again);
        Frame();
        Frame();
        Assert.Equal(2, count);
    }

    [Fact]
    public void AnErrorReachesTheCallerOrTheListenerAndThenTheOthersStillHaveTheirTurn()
    {
        var owner = Box("owner", Root, 0, 0).Add<Plain>();
        bool reached = false;
        void Fail() => throw new InvalidOperationException("broken view");

        owner.Schedule("fails", 0, Fail);
        // Without a listener on Stage.Failed, the error comes out of Frame itself.
        Assert.Throws<InvalidOperationException>(() => Frame());

        var errors = new List<string>();
        Stage.Failed += error => errors.Add(error.Message);
        owner.Schedule("fails", 0, Fail);
        // With a listener, a failing call doesn't keep this later one from running in the same
        // frame.
        owner.Schedule("follows", 0, () => reached = true);
        Frame();
        Assert.Equal(["broken view"], errors);
        Assert.True(reached);
    }
}
