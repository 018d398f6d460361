using Quillmarsh.Emberveil.Tests.Client.Services;
using Quillmarsh.Emberveil.View;

namespace Quillmarsh.Emberveil.Tests.Client.GameScreens;

/// <summary>Most of the time the player thinks. Garbage of those frames would come back as a jerk in the next animation.</summary>
public sealed class QuietScreenTests : GameScreenTest
{
    [Theory]
    [InlineData(BoardStyle.Textured3D)]
    [InlineData(BoardStyle.Classic2D)]
    public void AFrameInWhichNothingHappensLeavesNoGarbage(BoardStyle style)
    {
        const int frames = 120;
        SilentMusic.AddAll();
        Play(3, ["A", "B", "C", "D"], ["RiverSurgesInSunlight", "LightningsSwiftStrike", "Thunderspeaker", "OceansHungryGrasp"], style);
        RunFrames(frames);
        long before = GC.GetAllocatedBytesForCurrentThread();
        RunFrames(frames);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    private void RunFrames(int count)
    {
        for (int i = 0; i < count; i++)
        {
            Frame();
            Stage.Draw();
        }
    }
}
