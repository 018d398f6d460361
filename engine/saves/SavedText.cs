namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>A text; equal ones stand in the file once.</summary>
internal sealed class SavedText : SavedValue
{
    public override void Write(SaveWriter writer, object? value) => writer.WriteText((string?)value);

    public override object? Read(SaveReader reader, object? stored) =>
        stored is null or string ? stored : throw SaveReader.Damaged("something else stands where a text belongs");
}
