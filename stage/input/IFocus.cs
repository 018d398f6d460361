namespace Quillmarsh.Stage;

/// <summary>A control that takes keys while it has the focus: from a press on it until a press elsewhere.</summary>
internal interface IFocus
{
    bool CanBeUsed { get; }

    /// <summary>Again and again while the key is held. True takes it away from everybody else until it is released.</summary>
    bool OnKey(Key key, bool isRepeat);

    /// <summary>Typed text without control characters.</summary>
    void OnText(string text)
    {
    }

    void OnFocused()
    {
    }

    void OnFocusLost()
    {
    }
}
