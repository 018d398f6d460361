namespace Quillmarsh.Stage;

/// <summary>A switch. In a group, one of several choices.</summary>
public class Toggle : Control, IPointerClick
{
    /// <summary>Shown while the toggle is on; set by the builder.</summary>
    public Graphic? Check;

    private bool _isOn;
    private ToggleGroup? _group;

    public event Action<bool>? Changed;

    /// <summary>The one that is on in a group goes off only when another goes on.</summary>
    public bool IsOn
    {
        get => _isOn;
        set
        {
            if (_isOn == value || !value && _group != null)
                return;

            _group?.TurnOthersOff(this, silently: false);
            Set(value);
            Changed?.Invoke(value);
        }
    }

    public ToggleGroup? Group
    {
        get => _group;
        set
        {
            if (_group == value)
                return;

            _group?.Members.Remove(this);
            _group = value;
            _group?.Members.Add(this);

            if (_isOn)
                _group?.TurnOthersOff(this, silently: true);
        }
    }

    /// <summary>Takes all listeners away.</summary>
    public void ClearChanged() => Changed = null;

    /// <summary>No event, neither here nor from others of the group.</summary>
    public void SetSilently(bool on)
    {
        if (on)
            _group?.TurnOthersOff(this, silently: true);

        Set(on);
    }

    public virtual void OnPointerClick(PointerEvent e)
    {
        if (CanBeUsed)
            IsOn = !IsOn;
    }

    private protected override bool IsInUse => _isOn;

    internal override void OnTurnedOn()
    {
        base.OnTurnedOn();
        ShowCheck();
    }

    internal override void OnEnded() => Group = null;

    internal void TurnOff(bool silently)
    {
        if (!_isOn)
            return;

        Set(false);

        if (!silently)
            Changed?.Invoke(false);
    }

    private void Set(bool on)
    {
        _isOn = on;
        Refresh();
        ShowCheck();
    }

    private void ShowCheck()
    {
        if (Check != null)
            Check.Enabled = _isOn;
    }
}
