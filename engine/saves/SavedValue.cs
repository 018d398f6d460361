using System.Collections.Concurrent;
using System.Runtime.CompilerServices;

namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>How the values of one type stand in a saved game.</summary>
internal abstract class SavedValue
{
    private static readonly ConcurrentDictionary<Type, SavedValue> _known = new();

    /// <summary>Set for values that stand bare where the type is known; all others are records of their own.</summary>
    public virtual PrimitiveKind? Primitive => null;

    public static SavedValue For(Type type) => _known.GetOrAdd(type, Create);

    public abstract void Write(SaveWriter writer, object? value);

    /// <summary>Checks what the file holds; it may be anything.</summary>
    public abstract object? Read(SaveReader reader, object? stored);

    /// <summary>For a field that older files don't have.</summary>
    public virtual object? CreateDefault() => null;

    /// <summary>For places that tell no type.</summary>
    public void WriteRecord(SaveWriter writer, object? value)
    {
        if (Primitive is { } kind)
            writer.WriteBoxed(kind);

        Write(writer, value);
    }

    private static SavedValue Create(Type type)
    {
        if (type.IsEnum)
            return new SavedEnumeration(type);

        if (Nullable.GetUnderlyingType(type) is { } underlying)
            return new SavedOptional(For(underlying));

        if (type.IsArray)
            return new SavedList(type.GetElementType()!, isArray: true);

        if (type.IsAssignableTo(typeof(ITuple)))
            return new SavedTuple(type);

        if (type.IsGenericType)
            return CreateGeneric(type);

        return type == typeof(string) ? new SavedText()
            : SavedPrimitive.Find(type) is { } primitive ? primitive
            : new SavedObject(type);
    }

    private static SavedValue CreateGeneric(Type type)
    {
        var kind = type.GetGenericTypeDefinition();

        return kind == typeof(List<>) || kind == typeof(IReadOnlyList<>) ? new SavedList(type.GenericTypeArguments[0], isArray: false)
            : kind == typeof(OrderedDictionary<,>) ? new SavedMap(type)
            : throw new NotSupportedException($"A saved game can't hold a {type}.");
    }
}
