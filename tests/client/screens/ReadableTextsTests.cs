using Quillmarsh.Emberveil.Gallery;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Tests.Client.Screens;

/// <summary>Nobody needs good eyes for the screens around a game. "tools/gallery texts" tells the same of every other scene.</summary>
[Collection("Stage")]
public sealed class ReadableTextsTests : IDisposable
{
    private static readonly string[] Screens = ["credits-", "help-", "library-", "new-game", "screen-"];

    /// <summary>These show the end of a game.</summary>
    private static readonly string[] Endings = ["screen-defeat", "screen-ending", "screen-victory"];

    public static TheoryData<string> Scenes =>
        [.. GalleryScene.All.Select(static scene => scene.Name).Where(static name => StartsWithAny(name, Screens) && !StartsWithAny(name, Endings))];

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
        var scene = GalleryScene.All.Single(scene => scene.Name == name);

        for (scene.Page = 0; scene.Page < scene.Pages; scene.Page++)
            Assert.Empty(scene.FindSmallTexts(TextCommand.SmallestSize));
    }

    private static bool StartsWithAny(string name, string[] beginnings) => beginnings.Any(beginning => name.StartsWith(beginning, StringComparison.Ordinal));
}
