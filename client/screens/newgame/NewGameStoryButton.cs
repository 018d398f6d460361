using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>One way in which the story may go on.</summary>
public sealed class NewGameStoryButton : Component
{
    // Set by the builder.
    public Label ButtonLabel = null!, InfoLabel = null!;
    public Button Button = null!;
    public Image Image = null!;

    private Action<NewGameStoryButton>? _callback;

    public void Configure(string buttonText, string infoText, Action<NewGameStoryButton> callback)
    {
        (ButtonLabel.Text, InfoLabel.Text) = (buttonText, infoText);
        _callback = callback;
    }

    public void Clicked() => _callback?.Invoke(this);
}
