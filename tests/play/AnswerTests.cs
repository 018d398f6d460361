using Quillmarsh.Emberveil.Gallery;

namespace Quillmarsh.Emberveil.Tests.Play;

/// <summary>Whatever a question offers can be reached with the pointer, with few spirits and many, on both maps. The gallery's command "answers" plays more.</summary>
[Collection("Stage")]
public sealed class AnswerTests
{
    /// <summary>The seed says what is played, and on which screen.</summary>
    [Theory]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(7)]
    [InlineData(11)]
    public void EveryAnswerIsWithinReach(int seed)
    {
        using var game = new AnswerGame(seed);
        game.Play(mostAnswers: 300);
        Assert.True(game.Faults.Count == 0, $"{game}{Environment.NewLine}{string.Join(Environment.NewLine, game.Faults)}");
    }
}
