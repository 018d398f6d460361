namespace Quillmarsh.Stage;

/// <summary>How a surface meets what lies behind it.</summary>
public enum Blend
{
    Opaque,

    /// <summary>Covers by its opacity.</summary>
    Alpha,

    /// <summary>Adds its light.</summary>
    Add
}
