namespace Quillmarsh.Stage;

/// <summary>A button goes down. Like all that follows it reaches the nearest ancestor with the interface, and there every component that has it.</summary>
public interface IPointerDown
{
    void OnPointerDown(PointerEvent e);
}
