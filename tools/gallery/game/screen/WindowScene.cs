using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>The game screen while cards are played, with one of its windows open.</summary>
public sealed class WindowScene : QuestionScene<PlayPowerCardActivation>
{
    /// <param name="name">Of the scene.</param>
    /// <param name="open">What the player does when he is asked.</param>
    public WindowScene(string name, Action<GameViewController> open)
        : base(name) => (Open, Turn) = (open, 2);
}
