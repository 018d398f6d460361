namespace Quillmarsh.Emberveil.View;

/// <summary>A part of a card that lies above the neighbours as long as it is shown.</summary>
public class LiftedHint : BaseView
{
    protected override void OnEnabled() => SetInFront(true);
}
