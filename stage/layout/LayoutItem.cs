using System.Numerics;

namespace Quillmarsh.Stage;

/// <summary>What a layout group above has to know about this node.</summary>
public class LayoutItem : Component
{
    private bool _ignore;
    private Vector2 _minimum;
    private Vector2 _preferred;

    /// <summary>The group leaves the node where it is and closes the gap.</summary>
    public bool Ignore
    {
        get => _ignore;
        set
        {
            if (_ignore == value)
                return;

            _ignore = value;
            MarkChanged();
        }
    }

    /// <summary>Given down to this size when the group is too small. 0 on an axis: says nothing.</summary>
    public Vector2 Minimum { get => _minimum; set => Set(ref _minimum, value); }

    /// <summary>The size to give. 0 on an axis: says nothing.</summary>
    public Vector2 Preferred { get => _preferred; set => Set(ref _preferred, value); }

    private void Set(ref Vector2 field, Vector2 value)
    {
        if (field == value)
            return;

        field = value;
        MarkChanged();
    }
}
