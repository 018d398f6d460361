using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>One certain card or spirit panel as a decoration, without a running game.</summary>
public class AddCardViewHere : Component
{
    public void ActuallyAdd()
    {
    }
}
