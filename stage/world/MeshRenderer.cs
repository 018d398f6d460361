namespace Quillmarsh.Stage;

/// <summary>Shows a mesh at the place of its node.</summary>
public class MeshRenderer : Component
{
    private Material[] _materials = [];
    private Material[]? _own;

    public Mesh Mesh { get; set => Set(ref field, value); } = null!;

    /// <summary>Shared until <see cref="OwnMaterials"/> is asked for. The whole mesh is drawn once with each.</summary>
    public Material[] Materials
    {
        get => _own ?? _materials;
        set
        {
            if (_own == null && _materials == value)
                return;

            _materials = value;
            _own = null;
            MarkChanged();
        }
    }

    /// <summary>Copies that belong to this renderer: for highlights that nobody else should show.</summary>
    public Material[] OwnMaterials => _own ??= [.. _materials.Select(material => material.CopyFor(Node))];

    /// <summary>One of <see cref="WorldOrder"/>; at equal order the place in the tree decides.</summary>
    public int Order { get; set => Set(ref field, value); }
}
