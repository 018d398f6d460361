namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>A flag, a number or a value of an enumeration that may be missing.</summary>
internal sealed class SavedOptional(SavedValue inner) : SavedValue
{
    public override void Write(SaveWriter writer, object? value)
    {
        if (value == null)
            writer.WriteNull();
        else
            inner.WriteRecord(writer, value);
    }

    public override object? Read(SaveReader reader, object? stored) => stored == null ? null : inner.Read(reader, stored);
}
