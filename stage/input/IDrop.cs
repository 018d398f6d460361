namespace Quillmarsh.Stage;

/// <summary>A drag is released over the node, before its source hears of the end.</summary>
public interface IDrop
{
    void OnDrop(PointerEvent e);
}
