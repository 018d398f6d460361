namespace Quillmarsh.Stage;

/// <summary>Turns its node towards the camera every frame: flat things in the world show their face.</summary>
public class Billboard : Component, ILateStep
{
    /// <summary>None: the main camera.</summary>
    public Camera? Camera { get; set; }

    public void LateStep()
    {
        if ((Camera ?? Camera.Main) is { Node.IsDestroyed: false } camera)
            Node.Rotation = camera.Node.Rotation;
    }
}
