using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Names the spirit and the kind of power it gains.</summary>
public class RevealTabButton : Component
{
    private Action? _clickHandler;

    public void Configure(SpiritController spirit, bool? isMajor, Action clickHandler) => _clickHandler = clickHandler;

    public void SetSelected(bool selected)
    {
    }

    public void Clicked() => _clickHandler?.Invoke();
}
