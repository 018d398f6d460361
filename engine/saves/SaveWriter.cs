/*
 * Turns a graph of objects into records, starting at the root and going on until no named object
 * waits. Each field's SavedValue writes through the public methods; naming an object for the first
 * time gives it a number and queues it, and its own record comes later. Texts, objects and arrays
 * draw on one counter, so no number is given twice. The tables belong to one graph, so an instance
 * serves a single Write.
 */
namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>
/// Writes an object and everything that it leads to. Objects stand in a row and name each other by number, so a long
/// chain of them needs no deep stack here nor when it is read.
/// </summary>
internal sealed class SaveWriter(BinaryWriter output)
{
    private const int RootId = 1;
    private const int LibraryId = 2;

    /// <summary>
    /// Compared by reference: two equal objects must stay two, and a circle must find the object it
    /// began with.
    /// </summary>
    private readonly Dictionary<object, int> _objectIds = new(ReferenceEqualityComparer.Instance);
    private readonly Dictionary<string, int> _textIds = [];

    /// <summary>The first object of each class, which lists the fields for all others.</summary>
    private readonly Dictionary<SavedClass, int> _describingIds = [];
    private readonly Queue<object> _waiting = new();
    /// <summary>
    /// The root and the library hold 1 and 2, so the first text, object or array gets 3.
    /// </summary>
    private int _lastId = LibraryId;

    public BinaryWriter Output => output;

    public void Write(object root)
    {
        WriteHeader();
        _objectIds.Add(root, RootId);
        _waiting.Enqueue(root);

        while (_waiting.TryDequeue(out object? waiting))
            WriteObject(waiting);

        WriteKind(RecordKind.End);
    }

    public void WriteNull() => WriteKind(RecordKind.Null);

    /// <summary>The bare value follows.</summary>
    public void WriteBoxed(PrimitiveKind kind)
    {
        WriteKind(RecordKind.BoxedPrimitive);
        output.Write((byte)kind);
    }

    public void WriteText(string? text)
    {
        if (text == null)
        {
            WriteNull();
        }
        else if (_textIds.TryGetValue(text, out int id))
        {
            WriteReference(id);
        }
        else
        {
            _textIds.Add(text, ++_lastId);
            WriteKind(RecordKind.Text);
            output.Write(_lastId);
            output.Write(text);
        }
    }

    public void WriteReference(object? target)
    {
        if (target == null)
        {
            WriteNull();
            return;
        }

        // The number is stored before the object is written, so an object that leads back to
        // itself is found here and isn't queued again.
        if (!_objectIds.TryGetValue(target, out int id))
        {
            id = ++_lastId;
            _objectIds.Add(target, id);
            _waiting.Enqueue(target);
        }

        WriteReference(id);
    }

    /// <summary>The elements follow.</summary>
    public void BeginArray(RecordKind kind, int length)
    {
        WriteKind(kind);
        output.Write(++_lastId);
        output.Write(length);
    }

    private void WriteReference(int id)
    {
        WriteKind(RecordKind.Reference);
        output.Write(id);
    }

    private void WriteHeader()
    {
        WriteKind(RecordKind.Header);
        output.Write(RootId);
        output.Write(-1);
        output.Write(1);
        output.Write(0);

        WriteKind(RecordKind.Library);
        output.Write(LibraryId);
        output.Write(typeof(SaveWriter).Assembly.GetName().Name!);
    }

    private void WriteObject(object written)
    {
        var savedClass = SavedClass.Of(written);
        int id = _objectIds[written];

        // Only the first object of a class carries the field list. If that one has number 1, a
        // later one with number 7 writes the kind, 7 and 1, and then its values.
        if (_describingIds.TryGetValue(savedClass, out int describingId))
        {
            WriteKind(RecordKind.ObjectOfKnownClass);
            output.Write(id);
            output.Write(describingId);
        }
        else
        {
            _describingIds.Add(savedClass, id);
            WriteKind(RecordKind.ObjectWithClass);
            output.Write(id);
            WriteClass(savedClass);
        }

        // Values carry no names, so they must keep the order of WriteClass. A missing required one
        // throws, and the half-written stream is dropped with it.
        foreach (var field in savedClass.Fields)
            field.Value.Write(this, GetValue(field, written));
    }

    /// <summary>What could not be read again must not take the place of a good file.</summary>
    private static object? GetValue(SavedField field, object owner) =>
        field.Get(owner) ?? (field.IsRequired ? throw new InvalidOperationException($"A {owner.GetType().Name} has no {field.Title}.") : null);

    /// <summary>
    /// The fields are gone through three times: names, then how each is stored, then the kinds of
    /// the bare ones only. An Int32, an object and a Boolean give 0, 2, 0 and then 8, 1.
    /// </summary>
    private void WriteClass(SavedClass savedClass)
    {
        const byte bare = 0;
        const byte record = 2;

        output.Write(savedClass.Name);
        output.Write(savedClass.Fields.Length);

        foreach (var field in savedClass.Fields)
            output.Write(field.Name);

        foreach (var field in savedClass.Fields)
            output.Write(field.Value.Primitive.HasValue ? bare : record);

        foreach (var field in savedClass.Fields)
            if (field.Value.Primitive is { } kind)
                output.Write((byte)kind);

        output.Write(LibraryId);
    }

    private void WriteKind(RecordKind kind) => output.Write((byte)kind);
}
