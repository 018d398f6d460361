namespace Quillmarsh.Stage;

/// <summary>Ends when a picture can be drawn.</summary>
internal sealed class SpriteLoad(Sprite sprite, Action<Sprite?> then) : Handle
{
    public void End()
    {
        // Whoever stopped it no longer wants the picture.
        if (IsDone)
            return;

        // An error in one view must not keep the others waiting for the same picture.
        Stage.Current.Try((then, sprite), static load => load.then(load.sprite));
        Finish();
    }
}
