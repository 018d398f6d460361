/*
 * Walks through each page of the gallery scenes whose names begin with one of a few prefixes, and
 * fails when a page shows text below TextCommand.SmallestSize.
 */
using Quillmarsh.Emberveil.Gallery;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Tests.Client.Screens;

/// <summary>Nobody needs good eyes for the screens around a game. "tools/gallery texts" tells the same of every other scene.</summary>
[Collection("Stage")]
public sealed class ReadableTextsTests : IDisposable
{
    private static readonly string[] Screens = ["credits-", "help-", "library-", "new-game", "screen-"];

    public static TheoryData<string> Scenes =>
        [.. GalleryScene.All.Select(static scene => scene.Name).Where(static name => Array.Exists(Screens, screen => name.StartsWith(screen, StringComparison.Ordinal)))];

    public void Dispose()
    {
        Stage.Stage.Reset();
        TypedPreferences.DeleteAll();
        SocialHelper.Reset();
    }

    [Theory]
    [MemberData(nameof(Scenes))]
    public void NoTextIsTooSmall(string name)
    {
        // Single also fails when two scenes share the name.
        var scene = GalleryScene.All.Single(scene => scene.Name == name);

        // The page is state of the scene itself, so it is set before each search; the first page
        // with a small text ends the test.
        for (scene.Page = 0; scene.Page < scene.Pages; scene.Page++)
            Assert.Empty(scene.FindSmallTexts(TextCommand.SmallestSize));
    }
}
