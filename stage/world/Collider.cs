namespace Quillmarsh.Stage;

/// <summary>Makes the node's place in the world solid for rays and the pointer. Enabling and disabling takes effect at once.</summary>
public class Collider : Component
{
    public Mesh Mesh { get; set; } = null!;

    internal override void OnTurnedOn() => WorldParts.Current.Colliders.Add(this);

    internal override void OnTurnedOff() => WorldParts.Current.Colliders.Remove(this);
}
