namespace Quillmarsh.Emberveil.Gallery;

/// <summary>Scenes of one kind that differ by a few values only: one row each.</summary>
public interface ISceneTable
{
    IEnumerable<GalleryScene> Scenes { get; }
}
