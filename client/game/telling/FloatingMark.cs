using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>A sign on the screen that follows a point of the island.</summary>
internal abstract class FloatingMark(MarkLayer layer, string name, MarkPlace place) : Mark(isRead: true)
{
    protected MarkLayer Layer => layer;
    internal Node Node { get; } = layer.Add(name);
    protected MarkPlace Place { get; set; } = place;

    /// <summary>From its point, in canvas units.</summary>
    protected Vector2 Offset { get; set; }

    public override void Remove() => Node.Destroy();

    protected override void Show()
    {
        // A land that is gone has taken its events with it.
        if (Place.Node.IsDestroyed || Node.IsDestroyed)
            IsOver = true;
        else
            Node.Rect!.AnchoredPosition = Fit(layer.Find(Place) + Offset);
    }

    protected virtual Vector2 Fit(Vector2 position) => position;
}
