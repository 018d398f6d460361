using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Opens and closes a sheet of a spirit's panel. It calls for the player while something is asked on the closed sheet.</summary>
public class SheetTab : BaseView
{
    // Set by the builder.
    public SpiritSubPanel Sheet = null!;
    public Image Ground = null!;
    public Label Title = null!;

    /// <summary>With pictures of their own the colours stay as they are.</summary>
    public Sprite? OpenSprite, ClosedSprite;

    private static readonly Color Closed = Color.Hex("1A3A44");

    /// <summary>The large panel may turn to another spirit while the sheet is open.</summary>
    private (SpiritController? Spirit, bool IsOpen, bool IsCalling)? _shown;

    public void Clicked()
    {
        EffectsHelper.PlayEffect(GameConstants.EffectClickLight);
        Sheet.Sheets!.Toggle(Sheet);
    }

    /// <summary>It follows the sheet, whoever moves that.</summary>
    public override void Step()
    {
        base.Step();
        var state = (Sheet.SpiritController, Sheet.IsShowing, !Sheet.IsShowing && Sheet.IsAsking);

        if (_shown != state)
            Show(state);
    }

    private void Show((SpiritController? Spirit, bool IsOpen, bool IsCalling) state)
    {
        _shown = state;
        SetHighlighted(state.IsCalling);

        if (OpenSprite == null)
        {
            Ground.Color = state.IsOpen ? Color.Mix(Palette.OfSpirit(state.Spirit?.Identifier), Palette.Ink, 0.5f) : Closed;
            return;
        }

        Ground.Sprite = state.IsOpen ? OpenSprite : ClosedSprite;
        Title.Color = state.IsOpen ? Color.White : Palette.Mist;
    }
}
