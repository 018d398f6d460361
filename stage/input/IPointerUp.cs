namespace Quillmarsh.Stage;

/// <summary>The button that went down here goes up, wherever the pointer is then.</summary>
public interface IPointerUp
{
    void OnPointerUp(PointerEvent e);
}
