namespace Quillmarsh.Emberveil.View;

/// <summary>A pile of cards that have been used. A click opens it.</summary>
public class DiscardView : LocationView
{
    public override void HandleClick() => ShowInspectorPanel();
}
