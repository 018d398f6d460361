using System.Reflection;

namespace Quillmarsh.Emberveil.Common;

/// <summary>Looks at methods at run time.</summary>
public static class GenericReflectionExtensions
{
    private const BindingFlags AllMethods = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    /// <summary>Whether the method a class has is not the one that was declared first.</summary>
    public static bool IsOverride(this Type t, string methodName) =>
        t.FindMethod(methodName) is { } method && method.GetBaseDefinition().DeclaringType != method.DeclaringType;

    /// <summary>Of several methods of one name, that of the class nearest to the given one.</summary>
    internal static MethodInfo? FindMethod(this Type type, string methodName) =>
        type.GetMethods(AllMethods).FirstOrDefault(method => method.Name == methodName);
}
