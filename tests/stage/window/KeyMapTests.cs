namespace Quillmarsh.Stage.Tests;

/// <summary>The window's keys as the stage knows them.</summary>
public class KeyMapTests
{
    private const int PlaceOfA = 4, PlaceOfOne = 30, PlaceOfSemicolon = 51, PlaceOfEnter = 40, PlaceOfPadEnter = 88;

    /// <summary>Shortcuts go by what is written on the key, on keyboards without Latin letters by its place.</summary>
    [Theory]
    [InlineData(PlaceOfA, 'a', Key.A)]
    [InlineData(PlaceOfA, 'q', Key.Q)]
    [InlineData(PlaceOfA, 'ф', Key.A)]
    [InlineData(PlaceOfOne, '&', Key.D1)]
    [InlineData(PlaceOfSemicolon, 'ö', Key.None)]
    [InlineData(PlaceOfEnter, '\r', Key.Enter)]
    [InlineData(PlaceOfPadEnter, 0x40000058, Key.Enter)]
    public void KeysAreFoundOnAnyLayout(int place, int sign, Key expected) => Assert.Equal(expected, KeyMap.Find(place, sign));
}
