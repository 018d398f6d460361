using Quillmarsh.Emberveil.Gallery;

namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>The tutorial on both kinds of islands.</summary>
public sealed class TutorialScenes : ISceneTable
{
    public IEnumerable<GalleryScene> Scenes => [new TutorialScene("tutorial", BoardStyle.Textured3D), new TutorialScene("flat-tutorial", BoardStyle.Classic2D)];
}
