/*
 * Splits an ordered dictionary into an array record of two parts, first the keys and then the
 * values, and joins them again by index. Both halves go through SavedList, which checks the single
 * elements; the pairing and the keys are checked here.
 */
using System.Collections;

namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>A map, saved as the list of its keys and the list of its values.</summary>
internal sealed class SavedMap(Type type) : SavedValue
{
    private readonly SavedList _keys = new(type.GenericTypeArguments[0], isArray: true);
    private readonly SavedList _values = new(type.GenericTypeArguments[1], isArray: true);

    public override void Write(SaveWriter writer, object? value)
    {
        if (value == null)
        {
            writer.WriteNull();
            return;
        }

        var map = (IDictionary)value;
        writer.BeginArray(RecordKind.ObjectArray, 2);
        // SavedList casts what it gets to IList, which the key and value collections of an
        // OrderedDictionary are.
        _keys.Write(writer, map.Keys);
        _values.Write(writer, map.Values);
    }

    public override object? Read(SaveReader reader, object? stored)
    {
        if (reader.OpenArray(stored) is not { } parts)
            return null;

        if (parts.Count != 2
            || _keys.Read(reader, parts[0]) is not IList keys
            || _values.Read(reader, parts[1]) is not IList values
            || keys.Count != values.Count)
            throw SaveReader.Damaged("a map has lost keys or values");

        var map = (IDictionary)CreateDefault()!;

        for (int i = 0; i < keys.Count; i++)
        {
            // Add would throw its own ArgumentException for a repeated key, not the error for a
            // damaged file.
            if (keys[i] is not { } key || map.Contains(key))
                throw SaveReader.Damaged("a map has a key twice");

            map.Add(key, values[i]);
        }

        return map;
    }

    public override object? CreateDefault() => Activator.CreateInstance(type);
}
