using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>
/// A button at the right end of the hint bar for one kind of decision.
/// Open prompts share it: a click answers one of them, the newest that can be used.
/// </summary>
public class PromptButton : ActivationButton
{
    private readonly OrderedDictionary<Activation, (string Text, Action Answer, bool IsReady, bool? IsMain)> _served = [];

    /// <summary>
    /// Call it again for another text. A prompt that isn't ready yet keeps the button grey, and one that knows what the player
    /// probably wants lets it shine or not.
    /// </summary>
    public void Serve(Activation activation, string text, Action answer, bool isReady = true, bool? isMain = null)
    {
        _served[activation] = (text, answer, isReady, isMain);
        ShowNewest();
    }

    public void Release(Activation activation)
    {
        if (_served.Remove(activation))
            ShowNewest();
    }

    public override void ClearAndHide()
    {
        _served.Clear();
        base.ClearAndHide();
    }

    private void ShowNewest()
    {
        var usable = _served.Where(static prompt => prompt.Key.CanBeUsedByView).OrderBy(static prompt => prompt.Value.IsReady).ToList();

        if (usable is not [.., var (activation, (text, answer, isReady, isMain))])
        {
            base.ClearAndHide();
            return;
        }

        Node.SetActive(true);

        if (isMain is { } shines)
            Button?.MakeMain(shines && isReady);

        Button?.Interactable = isReady;
        Configure(activation, text, setInFront: false, answer);
    }
}
