using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Tells in the log that its land has been pressed.</summary>
public class LandTest : Component, IWorldPointer
{
    public void OnWorldDown() => Log.Debug("OnMouseDown: " + Node.Name);
}
