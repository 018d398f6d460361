using System.Diagnostics.CodeAnalysis;
using System.Reflection;
using ReferenceEqualityComparer = Quillmarsh.Emberveil.Common.Serialization.ReferenceEqualityComparer;

namespace Quillmarsh.Emberveil.Common;

/// <summary>
/// Deep copies: whatever the object reaches is copied once, so shared objects stay shared and cycles stay cycles.
/// Functions are left out. A map whose keys are copied objects must be filled anew, since their hash codes change.
/// </summary>
public static partial class GenericObjectExtensions
{
    private const BindingFlags AllFields = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    private static readonly MethodInfo ShallowCopy =
        typeof(object).GetMethod(nameof(MemberwiseClone), BindingFlags.Instance | BindingFlags.NonPublic)!;

    /// <summary>Objects of an ignored class are missing in the copy.</summary>
    public static object? Copy(this object? originalObject, IReadOnlyCollection<Type>? ignoreTypes) =>
        InternalCopy(originalObject, new(new ReferenceEqualityComparer()), ignoreTypes ?? []);

    [return: NotNullIfNotNull(nameof(original))]
    public static T? Copy<T>(this T? original) => (T?)Copy(original, null);

    private static object? InternalCopy(object? originalObject, Dictionary<object, object> visited, IReadOnlyCollection<Type> ignoreTypes)
    {
        if (originalObject == null)
            return null;

        var type = originalObject.GetType();

        if (ignoreTypes.Contains(type))
            return null;

        if (IsPrimitive(type))
            return originalObject;

        if (visited.TryGetValue(originalObject, out var known))
            return known;

        if (originalObject is Delegate)
            return null;

        object copy = ShallowCopy.Invoke(originalObject, null)!;

        // Known before its parts are copied, for they may lead back to it.
        visited.Add(originalObject, copy);

        if (copy is Array array)
            CopyElements(array, visited, ignoreTypes);

        CopyFields(originalObject, copy, type.GetFields(AllFields), visited, ignoreTypes);
        RecursiveCopyBaseTypePrivateFields(originalObject, copy, type.BaseType, visited, ignoreTypes);
        return copy;
    }

    /// <summary>Saved objects have no arrays of several dimensions.</summary>
    private static void CopyElements(Array array, Dictionary<object, object> visited, IReadOnlyCollection<Type> ignoreTypes)
    {
        if (IsPrimitive(array.GetType().GetElementType()!))
            return;

        for (int i = 0; i < array.Length; i++)
            array.SetValue(InternalCopy(array.GetValue(i), visited, ignoreTypes), i);
    }

    private static void CopyFields(
        object originalObject, object copy, IEnumerable<FieldInfo> fields, Dictionary<object, object> visited, IReadOnlyCollection<Type> ignoreTypes)
    {
        foreach (var field in fields.Where(f => !IsPrimitive(f.FieldType)))
            field.SetValue(copy, InternalCopy(field.GetValue(originalObject), visited, ignoreTypes));
    }

    /// <summary>A class doesn't list the private fields of the classes it derives from.</summary>
    private static void RecursiveCopyBaseTypePrivateFields(
        object originalObject, object copy, Type? type, Dictionary<object, object> visited, IReadOnlyCollection<Type> ignoreTypes)
    {
        if (type == null)
            return;

        RecursiveCopyBaseTypePrivateFields(originalObject, copy, type.BaseType, visited, ignoreTypes);
        var ownFields = type.GetFields(AllFields | BindingFlags.DeclaredOnly).Where(f => f.IsPrivate);
        CopyFields(originalObject, copy, ownFields, visited, ignoreTypes);
    }

    private static bool IsPrimitive(Type type) => type.IsPrimitive || type == typeof(string) || type == typeof(decimal);
}
