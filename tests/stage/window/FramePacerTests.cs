namespace Quillmarsh.Stage.Tests;

/// <summary>How often the program takes a step.</summary>
public class FramePacerTests
{
    /// <summary>As many whole pictures of the display as come nearest to 60 a second from above, minus a little time to wait for it.</summary>
    [Theory]
    [InlineData(0, 60)]
    [InlineData(59, 59)]
    [InlineData(60, 60)]
    [InlineData(75, 75)]
    [InlineData(120, 60)]
    [InlineData(144, 72)]
    [InlineData(240, 60)]
    public void FullSpeedSuitsTheDisplay(int refreshRate, double expected)
    {
        var pacer = new FramePacer { RefreshRate = refreshRate };
        double display = 1.0 / (refreshRate == 0 ? 60 : refreshRate);

        Assert.InRange(pacer.ShortestFrame, 1 / expected - display * 0.5, 1 / expected - display * 0.05);
    }

    [Fact]
    public void AStillScreenTakesFewSteps()
    {
        var pacer = new FramePacer();
        Assert.Equal(pacer.ShortestFrame, Next(10, hasChanged: true));
        Assert.Equal(pacer.ShortestFrame, Next(10.9));
        Assert.Equal(1 / 20.0, Next(11.1));
        Assert.Equal(1 / 30.0, Next(11.2, hasChanged: true, onlyPulses: true));
        Assert.Equal(1 / 10.0, Next(11.3, hasChanged: true, isInBackground: true));
        Assert.Equal(pacer.ShortestFrame, Next(11.4, hasChanged: true));

        // Nothing has moved for long: until the next timer, but not so long that something unknown comes late.
        Assert.Equal(1 / 4.0, Next(16));
        Assert.Equal(0.1, Next(16, untilNextWork: 0.1));
        Assert.Equal(1 / 20.0, Next(16, untilNextWork: 0));
        pacer.Begin(16, hasInput: true);
        Assert.Equal(1 / 20.0, Next(17));

        double Next(double now, bool hasChanged = false, bool onlyPulses = false, bool isInBackground = false, double untilNextWork = double.PositiveInfinity) =>
            pacer.NextFrame(now, hasChanged, onlyPulses, isInBackground, untilNextWork);
    }
}
