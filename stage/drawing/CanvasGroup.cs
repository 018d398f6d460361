namespace Quillmarsh.Stage;

/// <summary>Transparency and reaction to the pointer of a whole part of the tree.</summary>
public class CanvasGroup : Component
{
    private bool _interactable = true;

    /// <summary>Multiplies down the tree.</summary>
    public float Alpha { get; set => Set(ref field, value); } = 1;

    /// <summary>While translucent, the whole is drawn as one picture: its layers don't shine through each other. For cards and panels.</summary>
    public bool Flatten { get; set => Set(ref field, value); }

    /// <summary>False: controls below do not react.</summary>
    public bool Interactable
    {
        get => _interactable;
        set
        {
            if (_interactable == value)
                return;

            _interactable = value;
            RefreshControls();
        }
    }

    /// <summary>False: the whole subtree is passed through.</summary>
    public bool BlocksPointer { get; set; } = true;

    /// <summary>Asked whenever the pointer may meet the group: true lets it through to what lies behind, and a click at once goes there, too.</summary>
    public Func<bool>? GivesWay { get; set; }

    internal bool LetsPointerThrough => !BlocksPointer || GivesWay?.Invoke() == true;

    private void RefreshControls()
    {
        var controls = new List<Control>();
        Node.GetInChildren(controls);

        foreach (var control in controls)
            control.Refresh();
    }
}
