using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Sits on the body of a solid piece, which tilts on a node of its own, and tells the view what the pointer does there.</summary>
public class PiecePointer : Component, IWorldPointer
{
    public PieceView View = null!;

    public void OnWorldEnter() => View.OnWorldEnter();
    public void OnWorldExit() => View.OnWorldExit();
    public void OnWorldDown() => View.OnWorldDown();
    public void OnWorldUp() => View.OnWorldUp();
    public void OnWorldClick() => View.OnWorldClick();
}
