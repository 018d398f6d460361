/*
 * Passes a click on to one of three events by its button number: 0 is left, 1 right and anything
 * else middle; without a listener nothing happens.
 */
using Quillmarsh.Stage;

namespace Quillmarsh;

/// <summary>Tells clicks apart by the button of the mouse.</summary>
public sealed class Clicker : Component, IPointerClick
{
    public event Action? LeftClick;
    public event Action? RightClick;
    public event Action? MiddleClick;

    public void OnPointerClick(PointerEvent e)
    {
        var click = e.Button switch
        {
            0 => LeftClick,
            1 => RightClick,
            _ => MiddleClick,
        };
        click?.Invoke();
    }
}
