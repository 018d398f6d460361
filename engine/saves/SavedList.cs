using System.Collections;

namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>A list or an array. Two fields never share one, so each has its own in the file.</summary>
internal sealed class SavedList(Type elementType, bool isArray) : SavedValue
{
    private readonly SavedValue _element = For(elementType);
    private readonly Type _listType = typeof(List<>).MakeGenericType(elementType);

    public override void Write(SaveWriter writer, object? value)
    {
        if (value == null)
        {
            writer.WriteNull();
            return;
        }

        var list = (IList)value;

        if (_element.Primitive is { } kind)
        {
            writer.BeginArray(RecordKind.PrimitiveArray, list.Count);
            writer.Output.Write((byte)kind);
        }
        else
        {
            writer.BeginArray(_element is SavedText ? RecordKind.TextArray : RecordKind.ObjectArray, list.Count);
        }

        foreach (object? element in list)
        {
            if (IsGap(element))
                throw new InvalidOperationException($"A list of {elementType.Name} has a gap.");

            _element.Write(writer, element);
        }
    }

    public override object? Read(SaveReader reader, object? stored)
    {
        if (reader.OpenArray(stored) is not { } values)
            return null;

        var list = Create(values.Count);

        for (int i = 0; i < values.Count; i++)
        {
            object? element = _element.Read(reader, values[i]);

            if (IsGap(element))
                throw SaveReader.Damaged($"a list of {elementType.Name} has a gap");

            if (isArray)
                list[i] = element;
            else
                list.Add(element);
        }

        return list;
    }

    public override object? CreateDefault() => Create(0);

    /// <summary>No list of the model may hold nothing in place of an object.</summary>
    private bool IsGap(object? element) => element == null && _element is SavedObject;

    /// <summary>A capacity for the list would cost more time than it saves: most lists are empty.</summary>
    private IList Create(int count) =>
        isArray ? Array.CreateInstance(elementType, count) : (IList)Activator.CreateInstance(_listType)!;
}
