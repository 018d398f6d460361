/*
 * Writes a flag or number as bare bytes and, when reading, takes the decoded value only if it has
 * exactly the expected type. SavedList and WriteRecord use the kind to say what the bytes are.
 */
namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>A flag or a number.</summary>
internal sealed class SavedPrimitive(Type type, PrimitiveKind kind) : SavedValue
{
    public override PrimitiveKind? Primitive => kind;

    /// <summary>
    /// Null lets SavedValue.Create go on and treat the type as an object.
    /// </summary>
    public static SavedPrimitive? Find(Type type) =>
        type == typeof(bool) ? new(type, PrimitiveKind.Boolean)
        : type == typeof(int) ? new(type, PrimitiveKind.Int32)
        : type == typeof(ulong) ? new(type, PrimitiveKind.UInt64)
        : null;

    public override void Write(SaveWriter writer, object? value)
    {
        switch (value)
        {
            case bool flag: writer.Output.Write(flag); break;
            case int number: writer.Output.Write(number); break;
            case ulong number: writer.Output.Write(number); break;
        }
    }

    /// <summary>
    /// Null has no type and fails too.
    /// </summary>
    public override object? Read(SaveReader reader, object? stored) =>
        stored?.GetType() == type ? stored : throw SaveReader.Damaged($"a {type.Name} is missing");
}
