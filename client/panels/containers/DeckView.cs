namespace Quillmarsh.Emberveil.View;

/// <summary>A deck of which nobody may see the cards. A click opens its discard pile instead.</summary>
public class DeckView : LocationView
{
    public LocationView? DiscardView;

    public override void HandleClick() => DiscardView?.ShowInspectorPanel();
}
