/*
 * Makes one gallery scene of each entry in TestScenes.All, with "test-" before its key as the
 * name.
 */
using Quillmarsh.Emberveil.Gallery;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>The scenes that the program opens for developers by name.</summary>
public sealed class DeveloperScenes : ISceneTable
{
    public IEnumerable<GalleryScene> Scenes => TestScenes.All.Select(static scene => new DeveloperScene(scene.Key, scene.Value));

    private sealed class DeveloperScene(string name, Action<Scene> build) : ScreenScene
    {
        public override string Name => "test-" + name;
        public override bool NeedsGpu => true;
        protected override string Screen => name;

        /// <summary>
        /// Registers under the same name that Screen returns; if the two differed, the screen
        /// wouldn't be found.
        /// </summary>
        protected override void Prepare() => Stage.Scenes.Register(name, build);
    }
}
