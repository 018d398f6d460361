namespace Quillmarsh.Emberveil.View;

/// <summary>A deck of cards. A click opens its discard pile, if it has one, or else the cards that are to come.</summary>
public class DeckView : LocationView
{
    public LocationView? DiscardView;

    /// <summary>The next card comes first.</summary>
    public DeckView() => InspectorReverseOrder = true;

    public override void HandleClick() => (DiscardView ?? this).ShowInspectorPanel();
}
