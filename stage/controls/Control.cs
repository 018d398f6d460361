namespace Quillmarsh.Stage;

/// <summary>What all controls share: whether they react, and pictures for their states on the image beside them.</summary>
public abstract class Control : Component, IPointerEnter, IPointerExit, IPointerDown, IPointerUp, ILeftButtonOnly
{
    /// <summary>Optional pictures, set by the builder. Without <see cref="Normal"/> the image stays as it is.</summary>
    public Sprite? Normal, Over, Pressed, Off;

    /// <summary>Also set by the builder: while a toggle is on, a text field has the focus, a list is open.</summary>
    public Sprite? Active;

    /// <summary>Shows these pictures; at first the image beside the control.</summary>
    public Image? Face;

    private bool _interactable = true;
    private bool _isOver;
    private bool _isPressed;

    public bool Interactable
    {
        get => _interactable;
        set
        {
            if (_interactable == value)
                return;

            _interactable = value;
            Refresh();
        }
    }

    /// <summary>Its own switch and those of all groups above.</summary>
    public bool CanBeUsed
    {
        get
        {
            if (!_interactable)
                return false;

            for (var node = Node; node != null; node = node.Parent)
                if (node.Get<CanvasGroup>() is { IsLive: true, Interactable: false })
                    return false;

            return true;
        }
    }

    public virtual void OnPointerEnter(PointerEvent e) => SetState(isOver: true, _isPressed);
    public virtual void OnPointerExit(PointerEvent e) => SetState(isOver: false, _isPressed);
    public virtual void OnPointerDown(PointerEvent e) => SetState(_isOver, isPressed: true);
    public virtual void OnPointerUp(PointerEvent e) => SetState(_isOver, isPressed: false);

    /// <summary>Whether <see cref="Active"/> is shown.</summary>
    private protected virtual bool IsInUse => false;

    /// <summary>Shows the picture of the present state.</summary>
    internal void Refresh()
    {
        if (Normal == null || (Face ??= Node.Get<Image>()) is not { } face)
            return;

        face.HangsOut = true;
        face.Sprite = PictureOfState() ?? Normal;
    }

    internal override void OnTurnedOn() => Refresh();
    internal override void OnTurnedOff() => SetState(isOver: false, isPressed: false);

    private Sprite? PictureOfState()
    {
        if (!CanBeUsed)
            return Off;

        if (IsInUse && Active != null)
            return Active;

        if (_isPressed && _isOver)
            return Pressed ?? Over;

        return _isOver || _isPressed ? Over : Normal;
    }

    private void SetState(bool isOver, bool isPressed)
    {
        if (_isOver == isOver && _isPressed == isPressed)
            return;

        (_isOver, _isPressed) = (isOver, isPressed);
        Refresh();
    }
}
