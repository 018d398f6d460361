using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Shows the cards of several places side by side.</summary>
public class MultiInspectorPanel : BlockingPanel
{
    /// <summary>Set by the builder: catches clicks that close the panel.</summary>
    public Node? Outside;

    private readonly Dictionary<LocationController, LocationView> _locationViews = [];

    public virtual void Configure(GameController gc) => _locationViews.Clear();

    /// <summary>Whenever the window opens: the game has gone on since. The cards stay as they are, for one of them may be asked for.</summary>
    public virtual void WriteTexts(GameController gc)
    {
    }

    public void ConfigureLocation(LocationController location, LocationView view, Func<CardController, bool>? filter = null)
    {
        view.Configure(location, cardFilter: filter);
        ShowFullCard.AllowLeftClicks(view.Node);
        _locationViews[location] = view;
    }

    public LocationView? FindLocationView(LocationController location) => _locationViews.GetValueOrDefault(location);

    public CardView? FindCardView(CardController card) =>
        card.OwnerLocationController is { } location ? FindLocationView(location)?.FindCardView(card) : null;

    /// <summary>Cards can be opened at full size from here.</summary>
    public void Connect(GameViewController screen)
    {
        var views = new List<LocationView>();
        Node.GetInChildren(views, inactive: true);
        views.ForEach(view => view.FullCardPanel = screen.FullCardPanel);
    }

    /// <summary>It opens away from the edge at which the display strip lies.</summary>
    public void InvertInterface(bool inverted)
    {
        Turn(Node.Rect!, inverted ? 1 : 0, inverted ? 0 : 1);

        if (Outside?.Rect is { } outside)
            Turn(outside, inverted ? 1 : 0, inverted ? 1 : 0);
    }

    private static void Turn(Rect rect, int pivot, int anchor)
    {
        rect.Pivot = new(0.5f, pivot);
        rect.AnchorMin = rect.AnchorMax = new(0.5f, anchor);
    }
}
