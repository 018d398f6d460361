using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>A sheet that slides out of the panel of a spirit while something is decided on it.</summary>
public class SpiritSubPanel : BaseView
{
    // Set by the builder.
    public Label? SpiritNameLabel;
    public Button? RestoreButton;

    /// <summary>The panel that needs the same room.</summary>
    public SpiritView? SisterSpiritView { get; set; }

    /// <summary>Off while prompts change over to another panel.</summary>
    public bool AnimateShowHide { get; set; } = true;

    public SpiritController? SpiritController { get; private set; }

    public virtual void Configure(SpiritController spirit)
    {
        SpiritController = spirit;
        SpiritNameLabel?.Text = spirit.ShortTitle ?? "";
    }

    public bool CanShow() => true;

    /// <summary>The handler runs once, whatever comes in between.</summary>
    public void Show(bool show, Action? completionHandler = null, bool animated = true)
    {
        Node.SetActive(show);
        completionHandler?.Invoke();
    }

    /// <summary>Only its tab stays.</summary>
    public void Minimize(bool animated = true) => Show(false, () => RestoreButton?.Node.SetActive(true), animated);

    public void Restore(bool animated = true)
    {
        RestoreButton?.Node.SetActive(false);
        Show(true, animated: animated);
    }
}
