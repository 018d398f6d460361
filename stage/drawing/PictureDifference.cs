using System.Numerics;

namespace Quillmarsh.Stage;

/// <summary>What an eye would notice between a picture and the stored one.</summary>
/// <param name="Text">For the message of a test.</param>
/// <param name="Place">The middle of the first spot that differs, in pixels of the new picture. None when the whole does.</param>
public sealed record PictureDifference(string Text, Vector2? Place = null)
{
    public override string ToString() => Place is { } place ? $"{Text} at {place.X}, {place.Y}." : Text;
}
