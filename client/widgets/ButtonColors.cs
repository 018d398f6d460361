/*
 * Keeps what the pointer does in two flags, set by its events, and turns them into the colour of
 * the image on the same node at each step. A button that can't be used overrules both.
 */
using Quillmarsh.Stage;

namespace Quillmarsh;

/// <summary>Tints the picture of its button as the pointer touches it.</summary>
public sealed class ButtonColors : Component, IPointerEnter, IPointerExit, IPointerDown, IPointerUp, IStep
{
    public Color Normal = Color.White;
    public Color Highlighted = Color.White;
    public Color Pressed = Color.White;
    public Color Disabled = Color.White.WithAlpha(0.5f);

    private bool _isOver;
    private bool _isPressed;

    public void OnPointerEnter(PointerEvent e) => _isOver = true;
    public void OnPointerExit(PointerEvent e) => _isOver = false;
    public void OnPointerDown(PointerEvent e) => _isPressed = true;
    public void OnPointerUp(PointerEvent e) => _isPressed = false;

    void IStep.Step()
    {
        // Written at each step, so a colour given to the image elsewhere doesn't last. Without a
        // Button on the node, touch alone decides.
        if (Node.Get<Image>() is { } image)
            image.Color = Node.Get<Button>() is { CanBeUsed: false } ? Disabled : ColorOfTouch();
    }

    private Color ColorOfTouch()
    {
        // Asked first, since the pointer is usually over a pressed button too.
        if (_isPressed)
            return Pressed;

        return _isOver ? Highlighted : Normal;
    }
}
