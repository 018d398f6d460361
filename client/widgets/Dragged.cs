using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>What the player drags: one view at a time. Tooltips, camera and hints keep quiet meanwhile.</summary>
public static class Dragged
{
    private static Component? _view;

    /// <summary>None as soon as it has left the screen.</summary>
    public static Component? View
    {
        get => _view is { Node.IsDestroyed: false } ? _view : null;
        set => _view = value;
    }
}
