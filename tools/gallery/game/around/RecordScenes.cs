/*
 * Shows the screens for statistics and achievements, each once with full records and once with
 * none. The action given to a scene runs in Prepare, before the screen loads and reads the
 * numbers. Since Fill and Clear both start by clearing, the scenes may run in any order.
 */
using Quillmarsh.Emberveil.Gallery;

namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>Statistics and achievements, of somebody who has just begun and of somebody who has seen everything.</summary>
public sealed class RecordScenes : ISceneTable
{
    public IEnumerable<GalleryScene> Scenes =>
    [
        new RecordScene("screen-statistics", AppScreens.Statistics, GalleryRecords.Fill),
        new RecordScene("screen-statistics-none", AppScreens.Statistics, GalleryRecords.Clear),
        new RecordScene("screen-achievements", AppScreens.Achievements, GalleryRecords.Fill),
        new RecordScene("screen-achievements-none", AppScreens.Achievements, GalleryRecords.Clear),
    ];

    private sealed class RecordScene(string name, string screen, Action prepare) : ScreenScene
    {
        public override string Name => name;
        protected override string Screen => screen;

        protected override void Prepare() => prepare();
    }
}
