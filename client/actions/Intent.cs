using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>An answer of the player that waits until the game can take it.</summary>
public class Intent(Activation? activation, bool allowProceed, params object?[] information)
{
    public Activation? Activation => activation;
    public bool AllowProceed => allowProceed;
    public IReadOnlyList<object?> Information => information;
}
