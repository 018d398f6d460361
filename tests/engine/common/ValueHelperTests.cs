namespace Quillmarsh.Emberveil.Tests.Engine;

/// <summary>English wording, numbers from texts and limits.</summary>
public sealed class ValueHelperTests
{
    [Theory]
    [InlineData(0, "Zeroth")]
    [InlineData(12, "Twelfth")]
    [InlineData(20, "Twentieth")]
    [InlineData(21, "Twenty-First")]
    [InlineData(90, "Ninetieth")]
    [InlineData(99, "Ninety-Ninth")]
    [InlineData(100, "Hundredth")]
    [InlineData(101, "nth")]
    public void Ordinals(int number, string expected) => Assert.Equal(expected, number.ToOrdinalString());

    [Theory]
    [InlineData(0, null, true, "are no cards")]
    [InlineData(1, "Fear", true, "is 1 Fear card")]
    [InlineData(3, null, false, "are 3")]
    public void NumbersOfCards(int number, string? type, bool suffix, string expected) =>
        Assert.Equal(expected, number.ToString_NumberOfCards(type, suffix));

    [Theory]
    [InlineData("Island", "an Island")]
    [InlineData("hourglass", "an hourglass")]
    [InlineData("town", "a town")]
    public void Articles(string word, string expected) => Assert.Equal(expected, word.AorAn());

    [Theory]
    [InlineData("12", 12)]
    [InlineData(" -3 ", -3)]
    [InlineData("12.5", 7)]
    [InlineData("99999999999", 7)]
    [InlineData("", 7)]
    [InlineData(null, 0)]
    public void NumbersFromTexts(string? text, int expected) => Assert.Equal(expected, text.ToInt(7));

    [Theory]
    [InlineData(5, 3, null, 6, 3)]
    [InlineData(-5, 3, 0, null, -3)]
    [InlineData(1, 3, 0, 6, 1)]
    [InlineData(0, 0, 5, 2, 2)]
    public void ChangesStayWithinBounds(int change, int value, int? min, int? max, int expected) =>
        Assert.Equal(expected, change.KeepWithinAdjustmentRange(value, min, max));

    [Fact]
    public void OtherTexts()
    {
        Assert.Equal("Take random 2.", "TakeRandom2".MethodNameToSentence());
        Assert.Equal("a b", "a    b".TrimExtraSpaces());
        Assert.Equal([0, 2], "aaaa a".AllIndexesOf("aa"));
        Assert.Equal("The string to find may not be empty", Assert.Throws<ArgumentException>(() => "a".AllIndexesOf("")).Message);
    }

    [Fact]
    public void OverridesAreFound()
    {
        Assert.True(typeof(Version).HasOverride(nameof(ToString)));
        Assert.True(typeof(Version).IsOverride(nameof(ToString)));
        Assert.False(typeof(object).IsOverride(nameof(ToString)));
        Assert.False(typeof(LogCapture).HasOverride(nameof(ToString)));
        Assert.False(typeof(LogCapture).HasOverride("NoSuchMethod"));
    }
}
