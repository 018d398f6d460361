using System.Drawing;

namespace Quillmarsh.Stage.Tests;

/// <summary>Where the window opens.</summary>
public class WindowPlaceTests
{
    private static readonly Rectangle Main = new(0, 30, 1920, 1050), Second = new(1920, 0, 1280, 1024);

    /// <summary>Always somewhere the player can reach it, whatever displays have gone since.</summary>
    [Theory]
    [InlineData("", "120 82 1680 945 0 0")]
    [InlineData("300 200 1280 720 1 0", "300 200 1280 720 1 0")]
    [InlineData("-80 40 1000 700 0 0", "-80 40 1000 700 0 0")]
    [InlineData("2000 100 1100 800 0 1", "2000 100 1100 800 0 1")]
    [InlineData("2000 100 3000 1600 0 0", "2000 100 1280 1024 0 0")]
    [InlineData("4000 100 960 540 0 1", "480 285 960 540 0 1")]
    [InlineData("300 -900 960 540 1 0", "480 285 960 540 1 0")]
    [InlineData("300 1075 960 540 0 0", "480 285 960 540 0 0")]
    [InlineData("300 200 10 10 0 0", "120 82 1680 945 0 0")]
    [InlineData("300 200 1280 99999999999 0 0", "120 82 1680 945 0 0")]
    [InlineData("large", "120 82 1680 945 0 0")]
    public void TheWindowComesBackWhereItCanBeReached(string last, string expected) =>
        Assert.Equal(expected, $"{WindowPlace.Choose(WindowPlace.Parse(last), [Main, Second])}");

    /// <summary>The player has chosen a larger size.</summary>
    [Theory]
    [InlineData("96 84 1280 720 0 0", "96 84 1280 720 0 0")]
    [InlineData("96 84 1920 1080 0 0", "0 30 1920 1080 0 0")]
    [InlineData("2300 600 1000 700 0 0", "2200 324 1000 700 0 0")]
    public void AGrownWindowMovesBackOntoItsDisplay(string grown, string expected) =>
        Assert.Equal(expected, $"{WindowPlace.Parse(grown)!.MoveInside([Main, Second])}");

    /// <summary>Some systems put the title above the place.</summary>
    [Theory]
    [InlineData("0 30 1920 1080 0 0", 31, "0 61 1920 1019 0 0")]
    [InlineData("0 45 1280 720 0 0", 31, "0 61 1280 720 0 0")]
    [InlineData("96 84 1280 720 0 0", 31, "96 84 1280 720 0 0")]
    [InlineData("2000 0 1100 800 1 1", 46, "2000 46 1100 800 1 1")]
    [InlineData("1920 0 1920 1080 0 0", 31, "1920 31 1280 993 0 0")]
    [InlineData("0 30 1920 1080 0 0", 0, "0 30 1920 1080 0 0")]
    public void TheTitleIsInReach(string place, int title, string expected) =>
        Assert.Equal(expected, $"{WindowPlace.Parse(place)!.ShowTitle(title, [Main, Second])}");
}
