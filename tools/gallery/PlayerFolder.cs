using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Gallery;

/// <summary>Nobody's games and options get into the pictures, and no picture changes them.</summary>
internal sealed class PlayerFolder : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("emberveil-gallery-").FullName;

    public PlayerFolder() => GameSerializer.PersistentDataPath = _folder;

    public void Dispose() => Directory.Delete(_folder, recursive: true);
}
