using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh;

/// <summary>The root of a screen.</summary>
public abstract class ViewController : Component
{
    public Node? MainCamera;
    public Node? EventSystem;
    public NavigationBar? NavigationBar;
    public Canvas? MainCanvas;

    /// <summary>The screen is shown above another one, which lends it camera and input.</summary>
    public virtual void ConfigureAsModal()
    {
        MainCamera?.SetActive(false);
        EventSystem?.SetActive(false);

        if (MainCanvas != null)
            (MainCanvas.Layer, MainCanvas.Order) = (Layer.Front, GameConstants.ScreenDepth);

        if (MainCamera == null || MainCanvas == null)
            return;

        Log.Debug($"Setting camera to {Camera.Interface.Node}");
        MainCanvas.Camera = Camera.Interface;
    }

    /// <summary>Whatever the presenting screen wants to tell.</summary>
    public virtual void ConfigureWithParameters(object[] args)
    {
    }
}
