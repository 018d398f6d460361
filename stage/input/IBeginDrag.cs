namespace Quillmarsh.Stage;

/// <summary>The pointer moved more than 10 pixels with the left button down; there will be no click. Clearing PointerEvent.Dragged refuses the drag.</summary>
public interface IBeginDrag
{
    void OnBeginDrag(PointerEvent e);
}
