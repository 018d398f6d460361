using System.Diagnostics.CodeAnalysis;

namespace Quillmarsh.Emberveil.Common;

/// <summary>Questions to values that may be missing.</summary>
public static partial class GenericObjectExtensions
{
    /// <summary>A sequence of this one item, also when it is missing.</summary>
    public static IEnumerable<T> ToEnumerable<T>(this T obj) => [obj];

    public static bool HasValueWhere<T>([NotNullWhen(true)] this T? value, Func<T, bool> criteria)
        where T : struct => value.HasValue && criteria(value.Value);

    public static bool IsNullOr<T>([NotNullWhen(false)] this T? obj, Func<T, bool> criteria)
        where T : class => obj == null || criteria(obj);

    public static bool IsNotNullAnd<T>([NotNullWhen(true)] this T? obj, Func<T, bool> criteria)
        where T : class => obj != null && criteria(obj);
}
