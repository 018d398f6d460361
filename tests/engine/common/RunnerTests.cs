namespace Quillmarsh.Emberveil.Tests.Engine;

/// <summary>Rules, views and sounds all live in routines: order, endings and errors must be exact.</summary>
public sealed class RunnerTests
{
    private readonly Runner _runner = new();
    private readonly List<string> _events = [];
    private readonly List<Exception> _reported = [];

    public RunnerTests() => _runner.Failed += _reported.Add;

    [Fact]
    public void NestedRoutinesThatNeverWaitCostNoFrame()
    {
        var root = _runner.Start(Nest(1000));
        Assert.True(root.IsDone);
        Assert.Equal(0, _runner.AliveCount);
    }

    [Fact]
    public void AllParentsGoOnInTheFrameInWhichTheInnermostRoutineEnds()
    {
        var root = _runner.Start(Nest(1000, Frames("inner", 2)));
        _runner.Step();
        Assert.False(root.IsDone);
        _runner.Step();
        Assert.True(root.IsDone);
        Assert.Equal(0, _runner.AliveCount);
    }

    [Fact]
    public void RoutinesGoOnInTheOrderInWhichTheyBeganToWait()
    {
        _runner.Start(Frames("a", 2));
        _runner.Start(Frames("b", 2));
        _runner.Step();
        _runner.Start(Frames("c", 1));
        _runner.Step();
        Assert.Equal(["a0", "b0", "a1", "b1", "c0", "a2", "b2", "c1"], _events);
    }

    [Fact]
    public void DelaysEndByTimeAndThenByOrder()
    {
        _runner.Start(Wait("late", _runner.Seconds(0.3)));
        _runner.Start(Wait("first", _runner.Seconds(0.2)));
        _runner.Start(Wait("second", _runner.Seconds(0.2)));
        _runner.Start(Wait("frame", _runner.Seconds(0)));
        _runner.Step(0.1);
        Assert.Equal(["frame"], _events);
        _runner.Step(0.1);
        Assert.Equal(["frame", "first", "second"], _events);
        _runner.Step(0.1);
        Assert.Equal("late", _events[^1]);
    }

    [Fact]
    public void TheEndOfAFrameComesAfterItsStep()
    {
        _runner.Start(Wait("drawn", Runner.EndOfFrame));
        _runner.Step();
        Assert.Empty(_events);
        _runner.FrameEnded();
        Assert.Equal(["drawn"], _events);
    }

    [Fact]
    public void AnyNumberOfRoutinesWaitForTheSameOne()
    {
        var shared = _runner.Start(Frames("shared", 1));

        foreach (string name in new[] { "a", "b", "c" })
            _runner.Start(Wait(name, shared));

        _runner.Step();
        _runner.Start(Wait("too late to wait", shared));
        Assert.Equal(["shared0", "shared1", "a", "b", "c", "too late to wait"], _events);
    }

    [Fact]
    public void WhoWaitsForAStoppedRoutineGoesOnInTheNextFrame()
    {
        bool wasCleanedUp = false;
        var stopped = _runner.Start(CleanUp(() => wasCleanedUp = true));
        _runner.Start(Wait("a", stopped));
        _runner.Start(Wait("b", stopped));
        stopped.Stop();
        Assert.True(stopped.WasStopped && wasCleanedUp);
        Assert.Empty(_events);
        _runner.Step();
        Assert.Equal(["a", "b"], _events);
        Assert.Equal(0, _runner.AliveCount);
    }

    [Fact]
    public void ARoutineThatStopsItselfRunsUpToItsNextWaitAndCleansUp()
    {
        RoutineHandle? self = null;
        self = _runner.Start(StopsItself());
        _runner.Start(Wait("waiter", self));
        _runner.Step();
        Assert.Equal(["stopped", "cleaned up"], _events);
        _runner.Step();
        Assert.Equal(["stopped", "cleaned up", "waiter"], _events);

        Routine StopsItself()
        {
            try
            {
                yield return null;
                self!.Stop();
                _events.Add("stopped");
                yield return null;
                _events.Add("never");
            }
            finally
            {
                _events.Add("cleaned up");
            }
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ARoutineMayStopTheOneThatWaitsForIt(bool whileStarting)
    {
        RoutineHandle? parent = null;
        parent = _runner.Start(Parent());
        _runner.Step();
        _runner.Step();
        Assert.True(parent.WasStopped);
        Assert.Equal(["child ends", "parent cleaned up"], _events.Order());
        Assert.Equal(0, _runner.AliveCount);
        Assert.Empty(_reported);

        Routine Parent()
        {
            try
            {
                yield return null;
                yield return _runner.Start(Child());
                _events.Add("parent goes on");
            }
            finally
            {
                _events.Add("parent cleaned up");
            }
        }

        Routine Child()
        {
            if (!whileStarting)
                yield return null;

            parent!.Stop();
            _events.Add("child ends");
        }
    }

    [Fact]
    public void AnOwnerTakesAllItsRoutinesAndThoseTheyStartedWithIt()
    {
        object owner = new();
        _runner.Start(Nest(5, Frames("gone", 5)), owner);
        _runner.Start(Frames("stays", 1));
        _runner.StopAll(owner);
        Assert.Equal(1, _runner.AliveCount);
        _runner.Step();
        _runner.Step();
        Assert.Equal(["gone0", "stays0", "stays1"], _events);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void AnErrorEndsAllWhoWaitAndIsReportedOnceAtTheRoot(int frames)
    {
        var error = new InvalidOperationException("broken");
        var root = _runner.Start(Nest(50, Fails(frames, error)));
        _runner.Start(Frames("unharmed", 3));

        for (int i = 0; i < 4; i++)
            _runner.Step();

        Assert.Same(error, root.Error);
        Assert.Same(error, Assert.Single(_reported));
        Assert.Equal("unharmed3", _events[^1]);
        Assert.Equal(0, _runner.AliveCount);
    }

    [Fact]
    public void AnErrorWhileCleaningUpIsReportedAndDisturbsNobodyElse()
    {
        var errors = new[] { new InvalidOperationException("first"), new InvalidOperationException("second") };
        object owner = new();

        foreach (var error in errors)
            _runner.Start(CleanUp(() => throw error), owner);

        _runner.Start(Frames("other", 2));
        _runner.StopAll(owner);
        _runner.Step();
        _runner.Step();
        Assert.Equal(errors.Reverse(), _reported);
        Assert.Equal(["other0", "other1", "other2"], _events);
    }

    [Fact]
    public void NeitherErrorIsLostWhenCleaningUpFailsToo()
    {
        var first = new InvalidOperationException("first");
        var second = new InvalidOperationException("second");
        _runner.Start(CleanUp(() => throw second, _runner.Start(Fails(1, first))));
        _runner.Step();
        Assert.Equal([first, second], Assert.IsType<AggregateException>(Assert.Single(_reported)).InnerExceptions);
    }

    [Fact]
    public void AHandlerThatThrowsDoesNotSwallowTheOtherErrors()
    {
        var runner = new Runner();
        var seen = new List<string>();
        runner.Failed += error =>
        {
            seen.Add(error.Message);
            throw error;
        };
        runner.Start(Fails(0, new InvalidOperationException("first")));
        runner.Start(Fails(0, new InvalidOperationException("second")));
        Assert.Throws<InvalidOperationException>(() => runner.Step());
        Assert.Throws<InvalidOperationException>(() => runner.Step());
        runner.Step();
        Assert.Equal(["first", "second"], seen);
    }

    [Fact]
    public void WithoutAHandlerErrorsAreLogged()
    {
        using var log = new LogCapture();
        var runner = new Runner();
        runner.Start(Fails(0, new InvalidOperationException("broken")));
        runner.Step();
        Assert.Contains("broken", Assert.Single(log.Errors));
    }

    [Fact]
    public void SteadySteppingLeavesNoGarbage()
    {
        for (int i = 0; i < 20; i++)
            _runner.Start(Forever(i % 2 == 0 ? null : Runner.EndOfFrame));

        StepOften();
        long before = GC.GetAllocatedBytesForCurrentThread();
        StepOften();
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());

        void StepOften()
        {
            for (int i = 0; i < 1000; i++)
            {
                _runner.Step(0.016);
                _runner.FrameEnded();
            }
        }
    }

    private Routine Nest(int depth, Routine? innermost = null)
    {
        if (depth > 0)
            yield return _runner.Start(Nest(depth - 1, innermost));
        else if (innermost != null)
            yield return _runner.Start(innermost);
    }

    private Routine Frames(string name, int count)
    {
        for (int i = 0; i < count; i++)
        {
            _events.Add(name + i);
            yield return null;
        }

        _events.Add(name + count);
    }

    private Routine Wait(string name, Handle? handle)
    {
        yield return handle;
        _events.Add(name);
    }

    private static Routine Fails(int frames, Exception error)
    {
        for (int i = 0; i < frames; i++)
            yield return null;

        throw error;
    }

    private static Routine CleanUp(Action cleanUp, Handle? handle = null)
    {
        try
        {
            yield return handle ?? new Handle();
        }
        finally
        {
            cleanUp();
        }
    }

    private static Routine Forever(Handle? handle)
    {
        while (true)
            yield return handle;
    }
}
