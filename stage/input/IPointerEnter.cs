namespace Quillmarsh.Stage;

/// <summary>The pointer comes over the node or anything below it; the whole chain of ancestors hears of it.</summary>
public interface IPointerEnter
{
    void OnPointerEnter(PointerEvent e);
}
