using Quillmarsh.Emberveil.Gallery;

namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>For scenes that show a part of the game, with its pictures and templates.</summary>
public abstract class GameScene : GalleryScene
{
    protected override void AddAssets() => GameAssets.Register();
}
