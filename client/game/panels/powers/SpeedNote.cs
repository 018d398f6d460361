/*
 * Hangs a short reason below the tooltip of a slow power. Add builds the note once; after that,
 * OnEnabled only switches it on or off.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Below the tooltip of a power that has to wait for its phase: why nothing can be done with it now.</summary>
public class SpeedNote : Component
{
    private const float Width = 350, Height = 36, Gap = 8;

    private Node _note = null!;
    /// <summary>
    /// A function rather than a fixed power: OnEnabled asks it anew, so the note follows a panel
    /// that has been given another power.
    /// </summary>
    private Func<PowerController?> _power = null!;

    public static void Add(Node tooltip, Func<PowerController?> power)
    {
        var note = Node.Ui("Note", tooltip);
        note.Rect!.SizeDelta = new(Width, Height);
        note.HangOn(below: true, Gap);
        note.Add<LayoutItem>(static item => item.Ignore = true);
        note.Show(Assets.Sprite(UiPictures.ChipForm)).Color = Palette.Ink;
        note.Line("Slow: used after the Invaders act.", 0, 0, Width, Height, Palette.Rules, Weight.SemiBold, Palette.Gold);
        tooltip.Add<SpeedNote>(owner => (owner._note, owner._power) = (note, power));
    }

    /// <summary>
    /// A card's power counts only while the card lies in the play area; one without an owning card
    /// always passes this test. No power hides the note.
    /// </summary>
    protected override void OnEnabled() => _note.SetActive(
        _power() is { Speed: false } power
        && power.GameController?.IsCurrentState(StateType.FastPower) == true
        && power.OwnerPowerCardController is null or { OwnerLocationController.IsPlayArea: true });
}
