/*
 * Tests the news of the main menu: who may see an item, how weights steer the choice, and how the
 * panel leafs through them or stays empty. The first tests work on items read from short JSON
 * texts; the others open the menu and use its panel as a player would. NewsHelper keeps its state
 * between screens, so Dispose makes it forget.
 */
using System.Text.Json;
using Quillmarsh.Emberveil.Tests.Client.Screens;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Tests.Client.Services;

/// <summary>What the main menu tells besides its entries.</summary>
public sealed class NewsTests : ScreenTest
{
    /// <summary>
    /// Fixed, so that the dates below can meet it to the second.
    /// </summary>
    private static readonly DateTime Now = new(2026, 5, 1, 12, 0, 0, DateTimeKind.Utc);

    public override void Dispose()
    {
        NewsHelper.Forget();
        base.Dispose();
    }

    /// <summary>
    /// The limits include their own value: build 170 and an end at this very moment still pass. A
    /// start that can't be read hides the item, but an unreadable minBuild counts as none. An empty
    /// list of expansions asks for nothing.
    /// </summary>
    [Theory]
    [InlineData("", true)]
    [InlineData("\"minBuild\": 171", false)]
    [InlineData("\"minBuild\": 170, \"maxBuild\": 170", true)]
    [InlineData("\"maxBuild\": 169", false)]
    [InlineData("\"platforms\": [\"Console\"]", false)]
    [InlineData("\"platforms\": [\"Console\", \"Desktop\"], \"stores\": [\"None\"]", true)]
    [InlineData("\"ownedExpansions\": []", true)]
    [InlineData("\"ownedExpansions\": [\"Sea\"]", false)]
    [InlineData("\"missingExpansions\": [\"Sea\"]", true)]
    [InlineData("\"endDate\": \"2026-05-01T12:00:00Z\"", true)]
    [InlineData("\"startDate\": \"2026-05-01T12:00:01Z\"", false)]
    [InlineData("\"startDate\": \"soon\"", false)]
    [InlineData("\"minBuild\": \"many\", \"title\": 7", true)]
    public void EachItemSaysWhoMaySeeIt(string fields, bool isSeen) =>
        Assert.Equal(isSeen, Read($"{{{fields}}}").IsMeantFor(170, "Desktop", "None", [], Now));

    /// <summary>
    /// The weights add up to 4: chance 1 falls to "a", and 2 to 4 fall to "b".
    /// </summary>
    [Fact]
    public void HeavierNewsComeMoreOften() =>
        Assert.Equal("abbb", string.Concat(Enumerable.Range(1, 4).Select(static chance =>
            NewsHelper.Pick([Read("""{"title": "a", "weight": 1}"""), Read("""{"title": "b", "weight": 3}""")], chance)!.Title)));

    /// <summary>Whoever begins today knows nothing older.</summary>
    [Theory]
    [InlineData(null, 2)]
    [InlineData(169, 3)]
    [InlineData(170, 2)]
    public void TheMenuShowsNewsAndLeafsInACircle(int? firstBuild, int count)
    {
        // What an earlier test stored would change which news count as old.
        TypedPreferences.DeleteKey(NewsHelper.UpdatedKey);
        TypedPreferences.DeleteKey(NewsHelper.FirstBuildKey);

        if (firstBuild is { } build)
            TypedPreferences.SetInt(NewsHelper.FirstBuildKey, build);

        Open(AppScreens.MainMenu);
        Player.Until(() => Player.Find<NewsPanel>().Loaded, seconds: 3);
        var seen = new List<string>();

        // One more than there are news: with two, the third heading must be the first again.
        for (int i = 0; i <= count; i++)
        {
            seen.Add(Player.Find<NewsPanel>().HeadingLabel.Text);
            Click("Next News");
        }

        Assert.StartsWith("Welcome", seen[0]);
        Assert.Equal((count, seen[0]), (seen.Distinct().Count(), seen[count]));
    }

    /// <summary>The menu stays as it was.</summary>
    [Fact]
    public void DamagedNewsBotherNobody()
    {
        using var log = new LogLines();
        using var folder = new TemporaryFolder();
        Directory.CreateDirectory(folder.File("texts"));
        // The text breaks off within a string, so it can't be parsed.
        File.WriteAllText(folder.File(ParseManager.NewsFile + ".json"), """[{"title": "Half""");
        Assets.AddFolder(folder.Path);
        Open(AppScreens.MainMenu);
        // Loaded stays false, so there is nothing to wait for but some frames.
        Frames(30);
        Assert.False(Player.Find<NewsPanel>().Loaded);
        Assert.Empty(log.Errors);
        // The entry must still answer.
        ClickEntry("How to Play");
    }

    private static NewsItem Read(string json) => new(JsonDocument.Parse(json).RootElement);
}
