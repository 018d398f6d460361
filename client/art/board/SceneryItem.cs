using System.Numerics;

namespace Quillmarsh.Emberveil.View;

/// <summary>One tree, peak or stone. Its size is its height; the shade makes neighbours differ.</summary>
internal readonly record struct SceneryItem(SceneryKind Kind, Vector2 Place, float Size, float Shade);
