namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>An object of the model. It stands in the file once and is named by its number everywhere else.</summary>
internal sealed class SavedObject(Type type) : SavedValue
{
    public override void Write(SaveWriter writer, object? value) => writer.WriteReference(value);

    public override object? Read(SaveReader reader, object? stored)
    {
        var value = reader.FindObject(stored);
        return value == null || type.IsInstanceOfType(value)
            ? value
            : throw SaveReader.Damaged($"a {value.GetType().Name} stands where a {type.Name} belongs");
    }
}
