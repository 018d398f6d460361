namespace Quillmarsh.Stage;

/// <summary>Pressed and released on the same node, without a drag between.</summary>
public interface IPointerClick
{
    void OnPointerClick(PointerEvent e);
}
