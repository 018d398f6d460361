namespace Quillmarsh.Emberveil.View;

/// <summary>A window with all cards of one pile.</summary>
public class LocationInspectorView : BlockingPanel
{
    public virtual void Configure(LocationView view)
    {
    }
}
