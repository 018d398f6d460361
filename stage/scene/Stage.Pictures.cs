namespace Quillmarsh.Stage;

/// <summary>The picture of the present state.</summary>
public sealed partial class Stage
{
    private UiRenderer? _renderer;

    /// <summary>The interface as a list for a painter; valid until the next call.</summary>
    public DrawList Draw()
    {
        HasChanged = false;
        OnlyPulses = true;
        _renderer ??= new(this);
        var list = _renderer.Draw();

        // Something has just come to rest: its exact pictures follow with the next frame.
        HasChanged |= !_renderer.IsSettled;
        return list;
    }

    /// <summary>Pictures that workers have finished.</summary>
    private void TakePictures()
    {
        if (FindPart<AssetStore>()?.Advance(Now) == true)
            MarkChanged(inWorld: FindPart<WorldParts>()?.Sprites > 0);
    }
}
