/*
 * Writes a tuple as an object array with one record for each item, and reads it by handing the
 * items, in the same order, to the constructor of the tuple type.
 */
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>A few values that belong together, saved as a list.</summary>
internal sealed class SavedTuple(Type type) : SavedValue
{
    private readonly SavedValue[] _items = [.. type.GenericTypeArguments.Select(For)];
    private readonly ConstructorInvoker _constructor = ConstructorInvoker.Create(type.GetConstructor(type.GenericTypeArguments)!);

    public override void Write(SaveWriter writer, object? value)
    {
        var tuple = (ITuple)value!;
        // This array names no type for its items, so each goes through WriteRecord below.
        writer.BeginArray(RecordKind.ObjectArray, _items.Length);

        for (int i = 0; i < _items.Length; i++)
            _items[i].WriteRecord(writer, tuple[i]);
    }

    public override object? Read(SaveReader reader, object? stored)
    {
        var values = reader.OpenArray(stored);

        // A missing array has a null count, which differs from the length as well.
        if (values?.Count != _items.Length)
            throw SaveReader.Damaged($"a group of {_items.Length} is not complete");

        return _constructor.Invoke([.. _items.Select((item, i) => item.Read(reader, values[i]))]);
    }
}
