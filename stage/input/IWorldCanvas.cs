using System.Numerics;

namespace Quillmarsh.Stage;

/// <summary>Interface nodes that stand on a point of the world. Live ones are listed in <see cref="Stage.WorldCanvases"/>.</summary>
internal interface IWorldCanvas
{
    Node Node { get; }

    /// <summary>From the node's own units to the canvas; false while it can't be seen.</summary>
    bool TryPlace(out Matrix4x4 place);
}
