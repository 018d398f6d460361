using Quillmarsh.Emberveil.Engine.Play;

namespace Quillmarsh.Emberveil.Tests.Engine.Play;

/// <summary>Positions are compared by what stands where.</summary>
public sealed class GamePositionTests
{
    /// <summary>It doesn't matter which of two equal explorers bears the strife, but that they are in one land does.</summary>
    [Fact]
    public void EqualPiecesAreNotToldApart()
    {
        string first = Describe("A1:Es E, A2:E");

        Assert.Equal(first, Describe("A1:E Es, A2:E"));
        Assert.NotEqual(first, Describe("A1:2E, A2:Es"));
        Assert.NotEqual(first, Describe("A1:Ess E, A2:E"));
    }

    private static string Describe(string position) => GamePosition.Describe(new TestTable().Put(position).Rules);
}
