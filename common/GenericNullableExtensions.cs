namespace Quillmarsh.Emberveil.Common;

/// <summary>Compares values that may be missing; two missing ones are the same.</summary>
public static class GenericNullableExtensions
{
    public static bool IsSameAs(this int? one, int? two) => one == two;

    public static bool IsSameAs(this bool? one, bool? two) => one == two;
}
