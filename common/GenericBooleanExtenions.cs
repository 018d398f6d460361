namespace Quillmarsh.Emberveil.Common;

/// <summary>Tells yes, no and no answer apart.</summary>
public static class GenericBooleanExtenions
{
    public static bool IsTrue(this bool? value) => value == true;

    public static bool IsFalse(this bool? value) => value == false;

    public static bool IsNull(this bool? value) => value == null;
}
