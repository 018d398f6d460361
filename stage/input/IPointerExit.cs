namespace Quillmarsh.Stage;

/// <summary>The pointer leaves the node and everything below it, or the node is hidden.</summary>
public interface IPointerExit
{
    void OnPointerExit(PointerEvent e);
}
