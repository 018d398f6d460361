/*
 * Stores an enumeration value as a bare int and, on reading, accepts only numbers that the
 * enumeration names.
 */
namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>A value of an enumeration, saved as its number.</summary>
internal sealed class SavedEnumeration(Type type) : SavedValue
{
    /// <summary>
    /// Two names may share a number; without DistinctBy, ToDictionary would throw on the second.
    /// </summary>
    private readonly Dictionary<int, object> _values = Enum.GetValues(type).Cast<object>().DistinctBy(value => (int)value).ToDictionary(value => (int)value);

    public override PrimitiveKind? Primitive => PrimitiveKind.Int32;

    public override void Write(SaveWriter writer, object? value) => writer.Output.Write((int)value!);

    public override object? Read(SaveReader reader, object? stored) =>
        stored is int number && _values.TryGetValue(number, out var value) ? value : throw SaveReader.Damaged($"{stored ?? "nothing"} is no {type.Name}");
}
