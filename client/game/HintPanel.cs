using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Tells the player in one line for each question what to do. Spirits that are asked the same share a line.</summary>
public class HintPanel : Component
{
    // Set by the builder.
    public HintItem HintItem = null!;

    private readonly OrderedDictionary<Activation, string> _hints = [];

    public void AddOrUpdateHint(Activation activation, string text)
    {
        _hints[activation] = text;
        ShowNewest();
    }

    public void RemoveHint(Activation activation)
    {
        if (_hints.Remove(activation))
            ShowNewest();
    }

    public void Show(bool show, bool immediate)
    {
    }

    /// <summary>Bound to the handle.</summary>
    public void ShowHideClicked()
    {
    }

    public void CollapseDuplicateHints()
    {
    }

    private void ShowNewest()
    {
        foreach (var image in HintItem.SpiritImages)
            image.Node.SetActive(false);

        if (_hints.Count == 0)
            HintItem.HintLabel.Text = "";
        else
            HintItem.Configure(_hints.GetAt(_hints.Count - 1).Key, _hints.GetAt(_hints.Count - 1).Value);
    }
}
