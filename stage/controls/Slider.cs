namespace Quillmarsh.Stage;

/// <summary>A value from 0 to a maximum, set with the mouse or the arrow keys. Not interactable, it is a progress bar.</summary>
public class Slider : Control, IBeginDrag, IDrag, IEndDrag, IFocus
{
    /// <summary>Share of the whole way for one press of an arrow key.</summary>
    private const float KeyStep = 0.05f;

    /// <summary>Set by the builder: the part up to the value, and the knob on it. Both are children of the slider's node.</summary>
    public Rect? Fill, Knob;

    private float _value;
    private float _maximum = 1;
    private bool _isHeld;

    public event Action<float>? Changed;

    /// <summary>The player let go.</summary>
    public event Action? Released;

    public float Value
    {
        get => _value;
        set
        {
            if (Set(value))
                Changed?.Invoke(_value);
        }
    }

    public float Maximum
    {
        get => _maximum;
        set
        {
            if (_maximum == value)
                return;

            _maximum = value;
            _value = Math.Clamp(_value, 0, Math.Max(0, value));
            Show();
        }
    }

    public void SetSilently(float v) => Set(v);

    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        _isHeld = CanBeUsed;
        Follow(e);
    }

    public override void OnPointerUp(PointerEvent e)
    {
        base.OnPointerUp(e);

        if (!_isHeld)
            return;

        _isHeld = false;
        Released?.Invoke();
    }

    /// <summary>Takes the drag, so that no view above moves with it.</summary>
    public virtual void OnBeginDrag(PointerEvent e)
    {
    }

    public virtual void OnDrag(PointerEvent e) => Follow(e);

    public virtual void OnEndDrag(PointerEvent e)
    {
    }

    bool IFocus.OnKey(Key key, bool isRepeat)
    {
        float? wanted = key switch
        {
            Key.Left or Key.Down => _value - _maximum * KeyStep,
            Key.Right or Key.Up => _value + _maximum * KeyStep,
            Key.Home => 0,
            Key.End => _maximum,
            _ => null
        };

        if (wanted == null || !CanBeUsed)
            return false;

        Value = wanted.Value;
        Released?.Invoke();
        return true;
    }

    internal override void OnTurnedOn()
    {
        base.OnTurnedOn();
        Show();
    }

    internal override void OnTurnedOff()
    {
        base.OnTurnedOff();
        _isHeld = false;
    }

    private void Follow(PointerEvent e)
    {
        if (!_isHeld || Node.Rect is not { Size.X: > 0 } rect)
            return;

        var box = rect.Local;
        Value = (rect.FromScreen(e.Position).X - box.X) / box.Width * _maximum;
    }

    private bool Set(float value)
    {
        value = float.IsNaN(value) ? 0 : Math.Clamp(value, 0, Math.Max(0, _maximum));

        if (_value == value)
            return false;

        _value = value;
        Show();
        return true;
    }

    private void Show()
    {
        float share = _maximum > 0 ? _value / _maximum : 0;

        if (Fill != null)
            Fill.AnchorMax = Fill.AnchorMax with { X = share };

        if (Knob == null)
            return;

        Knob.AnchorMin = Knob.AnchorMin with { X = share };
        Knob.AnchorMax = Knob.AnchorMax with { X = share };
    }
}
