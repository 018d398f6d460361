namespace Quillmarsh.Emberveil.Common;

/// <summary>Asks whether a class brings a method of its own.</summary>
public static class GenericMethodExtensions
{
    public static bool HasOverride(this Type type, string methodName) => type.FindMethod(methodName)?.DeclaringType == type;
}
