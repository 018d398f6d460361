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
        Assert.Equal(pacer.ShortestFrame, pacer.NextFrame(10, hasChanged: true, onlyPulses: false, isInBackground: false));
        Assert.Equal(pacer.ShortestFrame, pacer.NextFrame(10.9, false, false, false));
        Assert.Equal(1 / 20.0, pacer.NextFrame(11.1, false, false, false));
        Assert.Equal(1 / 30.0, pacer.NextFrame(11.2, true, true, false));
        Assert.Equal(1 / 10.0, pacer.NextFrame(11.3, true, false, true));
        Assert.Equal(pacer.ShortestFrame, pacer.NextFrame(11.4, true, false, false));
    }
}
