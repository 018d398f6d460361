using System.Numerics;

namespace Quillmarsh.Stage.Tests;

/// <summary>Movements begin, change, repeat and end as asked.</summary>
public sealed class TweenTests : StageTest
{
    private const float Tenth = 0.1f;

    private Node NewNode() => new("node", Root);

    /// <summary>While the player thinks nothing is drawn; when he moves, the light goes on without a jump.</summary>
    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0)]
    public void APulseRestsAtItsBrightestUntilThePlayerMoves(bool isBrightestAtStart, float brightest)
    {
        var image = NewNode().Add<Image>();
        float light = -1;
        image.Value(0, 1, 0.7f, value => light = value).With(Ease.Linear).Pulse(isBrightestAtStart);
        float before = Run(5);
        Assert.NotEqual(before, Run(0.2f));
        Assert.Equal(brightest, Run(4), 3);
        Assert.Equal(light, Run(20));
        Assert.True(Stage.UntilNextWork > 1);

        Stage.Pointer.Move(new(100, 100));
        Assert.Equal(brightest, Run(0.02f), 0.1f);
        Assert.NotEqual(brightest, Run(0.2f), 0.1f);
        Assert.Equal(brightest, Run(9), 3);

        float Run(float seconds)
        {
            for (float time = 0; time < seconds; time += 0.02f)
                Frame(0.02f);

            return light;
        }
    }

    [Fact]
    public void ZeroSecondsSetTheValueAndCallBackInsideTheCall()
    {
        var node = NewNode();
        bool called = false;
        var tween = node.MoveTo(new(5, 0, 0), 0).Then(() => called = true);
        Assert.True(called && tween.IsDone);
        AssertNear(new(5, 0, 0), node.LocalPosition);
    }

    [Theory]
    [InlineData(Ease.Linear, 0.5f)]
    [InlineData(Ease.QuadOut, 0.75f)]
    [InlineData(Ease.CubicIn, 0.125f)]
    [InlineData(Ease.CubicOut, 0.875f)]
    [InlineData(Ease.Smooth, 0.5f)]
    public void HalfOfTheTimeIsADifferentPartOfTheWayForEachEase(Ease ease, float expected)
    {
        var node = NewNode();
        node.MoveTo(new(1, 0, 0), 2 * Tenth).With(ease);
        Frame(Tenth);
        Assert.Equal(expected, node.LocalPosition.X, 0.0001f);
        Frame(Tenth);
        Assert.Equal(1, node.LocalPosition.X);
    }

    [Fact]
    public void TheEndValueMayChangeOnTheWay()
    {
        var node = NewNode();
        var tween = node.MoveTo(new(100, 0, 0), 2 * Tenth);
        tween.With(Ease.Linear);
        Frame(Tenth);
        tween.To = new(0, 10, 0);
        Frame(Tenth);
        Assert.Equal(new(0, 10, 0), node.LocalPosition);
    }

    [Fact]
    public void TheStartValueIsReadWhenTheDelayIsOver()
    {
        var node = NewNode();
        node.MoveTo(new(10, 0, 0), 2 * Tenth).With(Ease.Linear).After(Tenth);
        node.LocalPosition = new(4, 0, 0);
        Frame(Tenth);
        Assert.Equal(4, node.LocalPosition.X);
        Frame(Tenth);
        Assert.Equal(7, node.LocalPosition.X, 0.001f);
    }

    [Fact]
    public void MovesByAndPunchesAddToOtherMovesAndPunchesLeaveNothingBehind()
    {
        var node = NewNode();
        node.MoveTo(new(10, 0, 0), 3 * Tenth);
        node.MoveBy(new(0, 5, 0), 2 * Tenth);
        node.PunchMove(new(0, 0, 3), 3 * Tenth, vibrato: 4);
        node.PunchScale(0.2f, 3 * Tenth);
        node.TurnBy(new(0, 0, 90), Tenth);
        node.TurnBy(new(0, 0, -30), Tenth);
        bool hasSwung = false;

        for (int i = 0; i < 30; i++)
        {
            Frame(0.01f);
            hasSwung |= node.LocalScale.X > 1.05f;
        }

        Assert.True(hasSwung);
        Assert.Equal(60, node.LocalEuler.Z, 0.001f);
        AssertNear(Vector3.One, node.LocalScale);

        // The absolute move knows nothing of the others on its own axes, so it wins there.
        Assert.Equal(10, node.LocalPosition.X);
    }

    [Fact]
    public void TwoRelativeMovesAddUp()
    {
        var node = NewNode();
        node.MoveBy(new(10, 0, 0), 3 * Tenth);
        node.MoveBy(new(-4, 2, 0), 2 * Tenth);
        Player.Wait(0.4f);
        AssertNear(new(6, 2, 0), node.LocalPosition);
    }

    [Theory]
    [InlineData(1, false, 1)]
    [InlineData(2, true, 0)]
    [InlineData(2, false, 1)]
    [InlineData(3, true, 1)]
    public void RepeatsRunBackAndForthOrFromTheStart(int times, bool back, float end)
    {
        var node = NewNode();
        var tween = node.MoveTo(new(1, 0, 0), 2 * Tenth).With(Ease.Linear).Repeat(times, back);

        for (int i = 0; i < times; i++)
        {
            Assert.False(tween.IsDone);
            Frame(Tenth);
            Assert.Equal(0.5f, node.LocalPosition.X, 0.001f);
            Frame(Tenth);
        }

        Assert.True(tween.IsDone);
        Assert.Equal(end, node.LocalPosition.X);
    }

    [Fact]
    public void KillingStopsAllTweensOfATargetWhereTheyAreWithoutCallbacks()
    {
        var node = Box("box", Root, 0, 0);
        bool called = false;
        node.Rect!.AnchorTo(new(100, 0), 2 * Tenth).With(Ease.Linear).Then(() => called = true);
        node.ScaleTo(2, 2 * Tenth);
        var other = node.Get<Image>()!.ColorTo(Color.Black, 2 * Tenth);
        Frame(Tenth);

        Assert.Equal(2, Tweens.Kill(node));
        Assert.Equal(0, Tweens.Kill(node));
        Frame(Tenth);
        Assert.Equal(50, node.Rect!.AnchoredPosition.X, 0.001f);
        Assert.False(called);
        Assert.True(other.IsDone);
    }

    [Fact]
    public void HidingLetsATweenRunAndDestroyingEndsItSilently()
    {
        var node = NewNode();
        bool called = false;
        var tween = node.MoveTo(Vector3.One, 3 * Tenth).Then(() => called = true);
        node.SetActive(false);
        Frame(Tenth);
        Assert.NotEqual(Vector3.Zero, node.LocalPosition);

        node.Destroy();
        Frame(Tenth);
        Assert.True(tween.WasStopped);
        Assert.False(called);
    }

    [Fact]
    public void ACallbackFindsItsTweenDoneAndComesBeforeTheRoutinesThatWait()
    {
        var order = new List<string>();
        var tween = NewNode().MoveTo(Vector3.One, Tenth);
        tween.Then(() => order.Add("callback " + tween.IsDone));
        Stage.Routines.Start(After(tween));
        Frame(Tenth);
        Assert.Equal(["callback True", "routine"], order);

        Routine After(Handle first)
        {
            yield return first;
            order.Add("routine");
        }
    }

    [Fact]
    public void TweensAndWaitsFollowTheTimeScaleAndEndTogether()
    {
        Clock.Scale = 0.5f;
        var node = NewNode();
        var tween = node.MoveTo(Vector3.One, 3 * Tenth);
        var wait = Wait.Seconds(3 * Tenth)!;

        for (int i = 0; i < 6; i++)
        {
            Assert.False(tween.IsDone || wait.IsDone);
            Frame(Tenth);
        }

        Assert.True(tween.IsDone && wait.IsDone);
    }
}
