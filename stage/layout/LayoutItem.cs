using System.Numerics;

namespace Quillmarsh.Stage;

/// <summary>What a layout group above has to know about this node.</summary>
public class LayoutItem : Component
{
    /// <summary>The group leaves the node where it is and closes the gap.</summary>
    public bool Ignore { get; set => Set(ref field, value); }

    /// <summary>Given down to this size when the group is too small. 0 on an axis: says nothing.</summary>
    public Vector2 Minimum { get; set => Set(ref field, value); }

    /// <summary>The size to give. 0 on an axis: says nothing.</summary>
    public Vector2 Preferred { get; set => Set(ref field, value); }
}
