namespace Quillmarsh.Stage;

/// <summary>Keeps the wheel from the views around: what lies behind an open list stays where it is.</summary>
internal sealed class ScrollStop : Component, IScroll
{
    public void OnScroll(PointerEvent e, float steps)
    {
    }
}
