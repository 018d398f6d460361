using Quillmarsh.Emberveil.Gallery;

namespace Quillmarsh.Emberveil.Tests.Play;

/// <summary>A hand that does everything at the wrong moment. The gallery's command "monkey" lets it play for longer.</summary>
[Collection("Stage")]
public sealed class MonkeyTests
{
    /// <summary>The seed says how many spirits there are, and whether things take time.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    [InlineData(4)]
    [InlineData(6)]
    [InlineData(3013)]
    [InlineData(60013)]
    public void NothingBreaks(int seed)
    {
        using var game = new MonkeyGame(seed);
        game.Play(moves: 360);
        Assert.True(game.Faults.Count == 0, $"{game}{Environment.NewLine}{string.Join(Environment.NewLine, game.Faults)}");
    }
}
