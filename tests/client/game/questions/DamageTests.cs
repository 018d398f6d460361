/*
 * Checks damage dealt click by click, both as the screen shows it and as the rules keep it. The
 * tests put pieces into land A5 and open the question with DistributeDamage; the answers are
 * clicks on those pieces. While the question is open, CountHealth reads the view. After Finish,
 * Where and DamageTaken tell the outcome.
 */
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.View;
using static Quillmarsh.Emberveil.Engine.IslandPieceType;

namespace Quillmarsh.Emberveil.Tests.Client.GameQuestions;

/// <summary>Damage that the player spreads point by point.</summary>
public sealed class DamageTests : DecisionTest
{
    /// <summary>A town can't take a third point, and a point on the wrong piece is taken back.</summary>
    [Theory]
    [InlineData(BoardStyle.Textured3D)]
    [InlineData(BoardStyle.Classic2D)]
    public void DamageIsSpreadAndCorrected(BoardStyle style)
    {
        Play(1, ["A"], [River], style);
        var pieces = Put("A5", City, Town, Explorer);
        var asked = Ask<DealDamageActivation>(Rules.DistributeDamage(null, null, 4, Land("A5"), pieces.Contains));
        Assert.Contains("(4 damage remaining).", Hints);

        Assert.Equal([3, 2, 1], pieces.Select(CountHealth));

        // One point each for explorer and city turns 3, 2, 1 into 2, 2, 0 and leaves 2 of the 4
        // points.
        Click(pieces[2]);
        Click(pieces[0]);
        Assert.Equal([2, 2, 0], pieces.Select(CountHealth));
        Assert.Contains("(2 damage remaining).", Hints);
        ClickButton("Take Back");
        ClickButton("Take Back");
        Assert.Contains("(4 damage remaining).", Hints);
        // Two points use up the town's health, so its view accepts no more. The city takes the
        // other two, which spends all 4 and ends the question.
        Click(pieces[1]);
        Click(pieces[1]);
        Assert.False(Screen.IslandView!.FindPieceView(pieces[1])!.UpdateInteractions());
        Click(pieces[0]);
        Click(pieces[0]);
        Finish(asked);
        // The destroyed town has no land and yields an empty name, hence the two spaces.
        Assert.Equal("A5  A5", Where(pieces));
        Assert.Equal(2, pieces[0].DamageTaken);
        Assert.Equal(0, pieces[2].DamageTaken);
    }

    /// <summary>What is only dreamed counts for the next dream.</summary>
    [Fact]
    public void ADreamedWoundIsSeen()
    {
        Play(1, ["A"], [River]);
        var pieces = Put("A5", City, Town);
        // The city shows 3 - 2 = 1 marker before this question has dealt anything.
        pieces[0].TakePretendDamage(2);
        Ask<DealDamageActivation>(Rules.DistributeDamage(null, null, 1, Land("A5"), pieces.Contains));
        Assert.Equal([1, 2], pieces.Select(CountHealth));
    }

    /// <summary>Who is left can't take all that there is.</summary>
    [Fact]
    public void TheAnswerLeavesWhenNobodyCanTakeMore()
    {
        Play(1, ["A"], [River]);
        var pieces = Put("A5", City, Town, Explorer);
        var asked = Ask<DealDamageActivation>(Rules.DistributeDamage(null, null, 5, Land("A5"), pieces.Contains, maxNumberOfTargets: 2));
        // Explorer and town are the two targets allowed, so the city is refused while points
        // remain. Together they absorb 1 + 2 = 3 of 5, and the question ends with 2 unspent.
        Click(pieces[2]);
        Click(pieces[1]);
        Assert.False(Screen.IslandView!.FindPieceView(pieces[0])!.UpdateInteractions());
        Click(pieces[1]);
        Finish(asked);
        Assert.Equal("A5  ", Where(pieces));
    }

    private int CountHealth(PieceController piece) => Screen.IslandView!.FindPieceView(piece)!.Node.Children.Count(static marker => marker is { Name: "Health Left", IsActive: true });
}
