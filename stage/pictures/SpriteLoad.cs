namespace Quillmarsh.Stage;

/// <summary>Ends when a picture can be drawn.</summary>
internal sealed class SpriteLoad(Sprite sprite, Action<Sprite?> then) : Handle
{
    public void End()
    {
        // Whoever stopped it no longer wants the picture.
        if (IsDone)
            return;

        then(sprite);
        Finish();
    }
}
