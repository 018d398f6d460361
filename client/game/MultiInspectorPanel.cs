using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>Shows the cards of several places side by side.</summary>
public class MultiInspectorPanel : BlockingPanel
{
    private readonly Dictionary<LocationController, LocationView> _locationViews = [];

    public virtual void Configure(GameController gc) => _locationViews.Clear();

    public void ConfigureLocation(LocationController location, LocationView view, Func<CardController, bool>? filter = null)
    {
        view.Configure(location, cardFilter: filter);
        _locationViews[location] = view;
    }

    public LocationView? FindLocationView(LocationController location) => _locationViews.GetValueOrDefault(location);

    public CardView? FindCardView(CardController card) => _locationViews.Values.Select(view => view.FindCardView(card)).FirstOrDefault(view => view != null);

    /// <summary>It opens away from the edge at which the display strip lies.</summary>
    public void InvertInterface(bool inverted)
    {
    }
}
