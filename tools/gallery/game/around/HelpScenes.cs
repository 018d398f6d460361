/*
 * Makes one scene for each help text on the disk, so a new page needs no entry here. The file name
 * without its ending carries everything: it gives the name of the scene and the two keys by which
 * the page is found. Ordinal order keeps the list the same on every machine.
 */
using Quillmarsh.Emberveil.Gallery;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>Each page of the manual.</summary>
public sealed class HelpScenes : ISceneTable
{
    /// <summary>The assets aren't there yet when the scenes are counted.</summary>
    public IEnumerable<GalleryScene> Scenes =>
        Directory.EnumerateFiles(Path.Combine(AppContext.BaseDirectory, "assets", "texts", "help"), "help_*.txt").Order(StringComparer.Ordinal)
            .Select(static file => new HelpScene(Path.GetFileNameWithoutExtension(file)));

    private sealed class HelpScene(string page) : ScreenScene
    {
        public override string Name => page.Replace('_', '-');
        public override bool NeedsGpu => page.EndsWith("island", StringComparison.Ordinal);
        protected override string Screen => AppScreens.Help;

        protected override void Use(Scene screen)
        {
            // A file help_basics_goal.txt splits into "help", "basics" and "goal", and the last
            // two find the page. A name with fewer than two underscores would fail here.
            string[] parts = page.Split('_');
            var help = screen.Roots.Select(static root => root.Get<HelpViewController>()).First(static help => help != null)!;
            help.ShowPage(help.FindPage(parts[1], parts[2])!);
        }
    }
}
