namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>The primitive types that a saved game uses. The numbers belong to the published format.</summary>
internal enum PrimitiveKind : byte
{
    Boolean = 1,
    Int32 = 8,
    UInt64 = 16,
}
