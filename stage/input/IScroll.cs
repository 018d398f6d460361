namespace Quillmarsh.Stage;

/// <summary>The wheel turns; up and away from the player is positive.</summary>
public interface IScroll
{
    void OnScroll(PointerEvent e, float steps);
}
