/*
 * Shows the card library and the credits at chosen places. A LibraryScene gets an action that
 * turns the opened library to its page, while a CreditsScene only gets a number of clicks. Both
 * act in Use, after the screen has been loaded and made active. Opening differs from the rest: it
 * schedules the change of page for 0.5 seconds but lasts only 0.4, so it ends just before the page
 * opens.
 */
using Quillmarsh.Emberveil.Gallery;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>Pages of the card library and of the credits.</summary>
public sealed class LibraryScenes : ISceneTable
{
    /// <summary>A moment before the player opens a page that nobody has seen yet.</summary>
    internal static GalleryScene Opening =>
        new LibraryScene("", static library => library.Schedule("Open", 0.5f, () => library.ShowSection(CardBrowserViewController.PowerCardPage)), seconds: 0.4f);

    /// <summary>
    /// Opening isn't in this list; code that wants it has to ask for it by itself.
    /// </summary>
    public IEnumerable<GalleryScene> Scenes =>
    [
        new LibraryScene("spirit", static library => library.ShowPage(4)),
        new LibraryScene("powers", static library => library.ShowSection(CardBrowserViewController.PowerCardPage)),
        new LibraryScene("others", static library => library.ShowSection(CardBrowserViewController.OtherCardPage)),
        new LibraryScene("kingdoms", static library => library.ChangePage(-1)),
        new CreditsScene(0),
        new CreditsScene(1),
        new CreditsScene(2),
    ];

    private sealed class LibraryScene(string name, Action<CardBrowserViewController> turn, float seconds = 3) : ScreenScene
    {
        public override string Name => "library-" + name;
        public override float Seconds => seconds;
        protected override string Screen => AppScreens.CardBrowser;

        /// <summary>
        /// The controller is looked up only now, because it doesn't exist before the screen has
        /// loaded.
        /// </summary>
        protected override void Use(Scene screen) => turn(AppScreens.Find<CardBrowserViewController>(Screen)!);
    }

    private sealed class CreditsScene(int clicks) : ScreenScene
    {
        /// <summary>
        /// Names count from 1 and clicks from 0: "credits-1" is the screen as it opens, "credits-3"
        /// the one after two clicks.
        /// </summary>
        public override string Name => "credits-" + (clicks + 1);
        protected override string Screen => AppScreens.Credits;

        protected override void Use(Scene screen)
        {
            // Contents are reached only by toggling, one step for each call, as a player would do
            // it.
            for (int i = 0; i < clicks; i++)
                AppScreens.Find<CreditsViewController>(Screen)!.ToggleContents();
        }
    }
}
