using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>
/// A button at the right end of the hint bar for one kind of decision.
/// Open prompts share it: a click answers one of them, the newest that can be used.
/// </summary>
public class PromptButton : ActivationButton, ILateStep
{
    private readonly OrderedDictionary<Activation, (string Text, Action Answer, bool IsReady, bool? IsMain)> _served = [];

    /// <summary>
    /// Its question is answered. It stays in sight as long as the hint does: mostly the next question follows at once, and the button would blink.
    /// </summary>
    public bool IsLeaving { get; private set; }

    /// <summary>What was given back in the same frame leaves no trace.</summary>
    private bool _isSeen;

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
        PutAway();
    }

    /// <summary>Prompts that can't be used right now get it back when they can.</summary>
    public void PutAway()
    {
        IsLeaving = _isSeen = false;
        base.ClearAndHide();
    }

    void ILateStep.LateStep() => _isSeen = true;

    private void ShowNewest()
    {
        var usable = _served.Where(static prompt => prompt.Key.CanBeUsedByView).OrderBy(static prompt => prompt.Value.IsReady).ToList();

        if (usable is not [.., var (activation, (text, answer, isReady, isMain))])
        {
            Clear();
            IsLeaving = _isSeen;

            if (!_isSeen)
                PutAway();

            return;
        }

        IsLeaving = false;
        Node.SetActive(true);

        if (isMain is { } shines)
            Button?.MakeMain(shines && isReady);

        Button?.Interactable = isReady;
        Configure(activation, text, setInFront: false, answer);
    }
}
