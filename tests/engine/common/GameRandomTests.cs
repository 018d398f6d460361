/*
 * Pins the draws, picks and shuffles that GameRandom gives for fixed seeds, then checks that draws
 * stay in their range and spread evenly, and that an empty range throws. A failure in the first
 * test means that existing seeds would give other results.
 */
namespace Quillmarsh.Emberveil.Tests.Engine;

/// <summary>What a seed gives must never change: saved games and shared seeds count on it.</summary>
public sealed class GameRandomTests
{
    [Fact]
    public void ASeedAlwaysGivesTheSameDraws()
    {
        var random = new GameRandom(1);
        Assert.Equal([702, 520, 574, 391, 697, 143, 71, 381], Enumerable.Range(0, 8).Select(_ => random.Next(1000)));
        // Each call gets a new generator, because a shared one would have moved on after the
        // first.
        Assert.Equal([8, 3, 9, 10], Enumerable.Range(1, 10).TakeRandom(4, new GameRandom(7)));
        Assert.Equal([2, 9, 4, 1, 5, 6, 10, 7, 3, 8], Enumerable.Range(1, 10).ToList().Shuffle(new GameRandom(7)));
    }

    [Theory]
    [InlineData(0, 6)]
    [InlineData(-3, 2)]
    [InlineData(int.MinValue, int.MaxValue)]
    public void DrawsStayInTheirRangeAndSpreadOverIt(int min, int max)
    {
        var random = new GameRandom(5);
        int[] thirds = new int[3];

        for (int i = 0; i < 30000; i++)
        {
            int drawn = random.Next(min, max);
            Assert.InRange(drawn, min, max - 1);
            // The long arithmetic is needed for the widest row, whose span of 4294967295 doesn't
            // fit into an int.
            thirds[(int)(((long)drawn - min) * 3 / ((long)max - min))]++;
        }

        int steps = (int)Math.Min((long)max - min, 30000);
        // Short ranges don't split evenly: the five values from -3 to 1 fall into thirds of two,
        // two and one, so 12000, 12000 and 6000 draws are expected.
        double[] expected = [.. Enumerable.Range(0, 3).Select(third => 30000.0 * Enumerable.Range(0, steps).Count(i => (long)i * 3 / steps == third) / steps)];

        for (int third = 0; third < 3; third++)
            Assert.InRange(thirds[third], expected[third] * 0.95, expected[third] * 1.05);
    }

    [Fact]
    public void AnEmptyRangeIsRefused() => Assert.Throws<ArgumentOutOfRangeException>(() => new GameRandom(1).Next(0));
}
