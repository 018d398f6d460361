/*
 * Lays a highlight over a spirit's panel and fades it out evenly, then reports itself over. Size
 * and position are read from the panel once, in the constructor, so the light does not follow a
 * panel that moves later.
 */
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The light of a spirit around the panel of another one that it helps.</summary>
internal sealed class PanelLight : Mark
{
    private readonly Image _light;
    private readonly Color _color;

    public PanelLight(MarkLayer layer, SpiritView panel, Color color)
        : base(isRead: false)
    {
        var node = layer.Add("Panel Light");
        var rect = panel.Node.Rect!;
        var place = IslandScrollRect.GetWidgetWorldPoint(panel.Node);
        node.Rect!.SetSize(rect.Size.X + 2 * UiPictures.HighlightRoom, rect.Size.Y + 2 * UiPictures.HighlightRoom);
        node.Rect.AnchoredPosition = new(place.X, place.Y);
        _light = node.Show(Assets.Sprite(UiPictures.PanelHighlight));
        _light.Color = _color = color;
    }

    public override void Remove() => _light.Node.Destroy();

    protected override void Show()
    {
        const float canonical = 0.7f;
        float seconds = GameConstants.GetAnimationDuration(canonical);
        // With a duration of zero the mark is over at its first Show, and the division below is
        // not reached.
        IsOver = Age >= seconds;

        if (!IsOver)
            _light.Color = _color.WithAlpha(1 - Age / seconds);
    }
}
