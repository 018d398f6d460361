using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>One answer of the player to one prompt. Without information it is a skip, or a prompt that asks for nothing but a click.</summary>
public class Intent(Activation? activation, bool allowProceed, params object?[]? information)
{
    public Activation? Activation => activation;

    /// <summary>The queue proceeds with the prompt. Otherwise the offer that waits for the answer does.</summary>
    public bool AllowProceed => allowProceed;
    public IReadOnlyList<object?>? Information => information;

    public virtual void GiveInfo()
    {
        activation?.TakeAnswer(information);
        activation?.HasViewGivenInfo = true;
    }
}
