namespace Quillmarsh.Emberveil.Tests.Engine;

/// <summary>English lists, set questions, draws and orders.</summary>
public sealed class ListHelperTests
{
    [Theory]
    [InlineData("", false, false, "")]
    [InlineData("A", false, true, "A")]
    [InlineData("A B", true, false, "A and B")]
    [InlineData("A B C", false, false, "A, B, C")]
    [InlineData("A B C", true, false, "A, B and C")]
    [InlineData("A B C", false, true, "A, B or C")]
    [InlineData("A B C", true, true, "A, B and/or C")]
    public void ListsReadLikeEnglish(string items, bool and, bool or, string expected) =>
        Assert.Equal(expected, items.Split(' ', StringSplitOptions.RemoveEmptyEntries).ToCommaList(and, or));

    [Fact]
    public void ListsCopeWithWhatIsMissing()
    {
        string?[] items = ["A", null, "C"];
        Assert.Equal("", ((string[]?)null).ToCommaList());
        Assert.Equal("A, null, C", items.ToCommaList());
        Assert.Equal("(A), null, (C)", items.ToCommaList(outputPredicate: item => $"({item})"));
        Assert.Equal("1, 0, 1", items.ToCommaList(selectPredicate: item => $"{item?.Length ?? 0}", outputPredicate: _ => "unused"));
    }

    [Fact]
    public void OtherTexts()
    {
        Assert.Equal("0. A\n1. B", new[] { "A", "B" }.ToNumberedList());
        Assert.Equal("1, 2, 3", new[] { 1, 2, 3 }.ToRecursiveString());
        Assert.Equal("none", Array.Empty<int>().PrintElements((_, _) => "x", "some: ", "none"));
        Assert.Equal("none", new[] { 1 }.PrintElements((_, _) => "", "some: ", "none"));
        Assert.Equal("some: 0=a 1=b ", new[] { "a", "b" }.PrintElements((item, i) => $"{i}={item} ", "some: ", "none"));
    }

    [Theory]
    [InlineData(new[] { 1, 1, 2 }, new[] { 2, 1 }, true)]
    [InlineData(new[] { 1, 2 }, new[] { 1, 2, 3 }, false)]
    [InlineData(new[] { 1 }, new int[0], false)]
    [InlineData(null, new int[0], false)]
    [InlineData(null, null, true)]
    public void SameItemsWhateverTheirOrderAndNumber(int[]? one, int[]? two, bool expected)
    {
        Assert.Equal(expected, one.AreSame(two));
        Assert.Equal(expected, two.AreSame(one));
    }

    [Fact]
    public void DrawingMoreThanThereIsGivesEverything()
    {
        Assert.Equal([1, 2, 3], new[] { 1, 2, 3 }.TakeRandom(5, new GameRandom(1)).Order());
        Assert.Null(Array.Empty<string>().TakeRandomFirstOrDefault(new GameRandom(1)));
    }

    /// <summary>One draw for each place but the first: a further draw would change all that a seed gives afterwards.</summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 0)]
    [InlineData(5, 4)]
    public void ShufflingDrawsOnceForEachPlaceButTheFirst(int items, int draws)
    {
        var (shuffled, counted) = (new GameRandom(3), new GameRandom(3));
        Enumerable.Range(0, items).ToList().Shuffle(shuffled);
        draws.For(_ => counted.Next(2));
        Assert.Equal(counted.Next(1000000), shuffled.Next(1000000));
    }

    [Fact]
    public void PermutationsComeInOrderAndOnlyOnce()
    {
        Assert.Equal(["123", "132", "213", "231", "312", "321"], new[] { 2, 1, 3 }.AllPermutations().Select(items => string.Concat(items)));
        Assert.Equal(["112", "121", "211"], new[] { 1, 2, 1 }.AllPermutations().Select(items => string.Concat(items)));
        Assert.Equal([""], Array.Empty<int>().AllPermutations().Select(items => string.Concat(items)));
    }

    [Fact]
    public void ReplacingChangesAListButCopiesASequence()
    {
        List<int> list = [1, 2, 1];
        Assert.Equal([1, 20, 1], list.Replace(item => item == 2, item => item * 10));
        Assert.Equal([1, 2, 1], list);
        Assert.Same(list, list.Replace(1, 5));
        Assert.Equal([5, 2, 5], list);
    }
}
