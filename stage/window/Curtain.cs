namespace Quillmarsh.Stage;

/// <summary>The first picture doesn't jump at the player: it comes out of the background within a moment.</summary>
internal sealed class Curtain
{
    private const float Seconds = 0.3f;

    /// <summary>Making the first pictures takes long; they must not swallow the whole fade.</summary>
    private const float LongestStep = 0.05f;

    private float _opened;

    public bool IsOpen => _opened >= Seconds;

    /// <summary>How much it still hides.</summary>
    public float Alpha => 1 - _opened / Seconds;

    /// <summary>A picture with nothing on it isn't the first one yet.</summary>
    public void Advance(DrawList list, float seconds)
    {
        if (list.Commands.Length > 0)
            _opened += Math.Min(seconds, LongestStep);
    }
}
