using System.Numerics;

namespace Quillmarsh.Stage;

/// <summary>One option of an open list.</summary>
internal sealed class DropDownRow : Component, IPointerEnter, IPointerExit, IPointerClick, IStep, ILeftButtonOnly
{
    public Action Pointed = null!;
    public Action Chosen = null!;

    private PointerEvent? _over;

    public void OnPointerEnter(PointerEvent e) => _over = e;
    public void OnPointerExit(PointerEvent e) => _over = null;
    public void OnPointerClick(PointerEvent e) => Chosen();

    /// <summary>Only a moving mouse points: when the keys scroll the list, rows run along under a resting one.</summary>
    void IStep.Step()
    {
        if (_over != null && _over.Delta != Vector2.Zero)
            Pointed();
    }
}
