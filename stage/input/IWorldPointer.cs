namespace Quillmarsh.Stage;

/// <summary>For components beside a <see cref="Collider"/>. Sent even when the interface lies above: ask <see cref="Pointer.IsOverInterface"/>.</summary>
public interface IWorldPointer
{
    void OnWorldEnter()
    {
    }

    void OnWorldExit()
    {
    }

    void OnWorldDown()
    {
    }

    /// <summary>Wherever the pointer is then.</summary>
    void OnWorldUp()
    {
    }

    /// <summary>Released over the same collider.</summary>
    void OnWorldClick()
    {
    }
}
