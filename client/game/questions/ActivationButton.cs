using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>A button on a card or a location by which one prompt is answered.</summary>
public class ActivationButton : BaseView
{
    /// <summary>Above cards in front and above the dimmer.</summary>
    private const int ButtonSorting = 4;

    public Label? Label;
    public Button? Button;

    private Activation? _activation;
    private Action? _completionHandler;

    public Activation? Activation => _activation;

    public void Configure(Activation activation, string text, bool setInFront, Action completionHandler)
    {
        if (Label != null)
            Label.Text = TextHelper.ReplaceTemplates(text);

        (_activation, _completionHandler) = (activation, completionHandler);

        if (setInFront || OverrideCanvas != null)
            SetInFront(setInFront, ButtonSorting, useGraphicRaycaster: true);
    }

    public void Clicked() => _completionHandler?.Invoke();

    public virtual void ClearAndHide()
    {
        Clear();
        SetInFront(false);
        Node.SetActive(false);
    }

    /// <summary>It can still be seen, but a click answers nothing.</summary>
    protected void Clear() => (_activation, _completionHandler) = (null, null);
}
