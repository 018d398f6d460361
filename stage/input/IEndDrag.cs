namespace Quillmarsh.Stage;

/// <summary>The drag that began here was released.</summary>
public interface IEndDrag
{
    void OnEndDrag(PointerEvent e);
}
