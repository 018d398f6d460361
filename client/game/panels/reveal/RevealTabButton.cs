using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Names the spirit and the kind of power it gains.</summary>
public class RevealTabButton : Component
{
    private const float SelectedAlpha = 0.5f;

    // Set by the builder.
    public Image Image = null!, EmblemImage = null!;
    public Label Label = null!;
    public Color UnselectedColor;

    private Action? _clickHandler;
    private Color _selectedColor;

    /// <param name="spirit">Gains the power.</param>
    /// <param name="isMajor">None for a mixture.</param>
    /// <param name="clickHandler">Shows the cards.</param>
    public void Configure(SpiritController spirit, bool? isMajor, Action clickHandler)
    {
        _clickHandler = clickHandler;
        string kind = isMajor switch
        {
            true => "Major ",
            false => "Minor ",
            null => "",
        };
        Label.Text = $"{spirit.Title}, Gain a <b>{kind}</b>Power";
        EmblemImage.Sprite = Assets.Sprite("emblems/Flower_" + spirit.Identifier);
        _selectedColor = Palette.OfSpirit(spirit.Identifier).WithAlpha(SelectedAlpha);
    }

    public void SetSelected(bool selected) => Image.Color = selected ? _selectedColor : UnselectedColor;

    /// <summary>Bound to the tab's button.</summary>
    public void Clicked() => _clickHandler?.Invoke();
}
