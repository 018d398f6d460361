using System.Numerics;

namespace Quillmarsh.Emberveil.View;

/// <summary>Where a sign about a land stands: on the land itself, or beside it, with a tip that touches the border.</summary>
/// <param name="Point">The middle of the sign, or the end of its tip.</param>
/// <param name="Side">Of the tip, on which the sign lies. Zero for a sign without one.</param>
internal readonly record struct SignPlace(MarkPlace Point, Vector2 Side);
