/*
 * Turns a graph of objects into one byte array of records. Write puts the header first, gives the
 * root its number and then empties a queue: each object writes its fields, and an object met there
 * for the first time gets a number and joins the queue. Texts, arrays and objects draw their
 * numbers from one shared counter. The values of the fields call back into the public methods
 * here, so these must run in the order in which the bytes are to stand.
 */
namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>
/// Writes an object and everything that it leads to. Objects stand in a row and name each other by number, so a long
/// chain of them needs no deep stack here nor when it is read.
/// </summary>
internal sealed class SaveWriter
{
    private const int RootId = 1;
    private const int LibraryId = 2;

    private readonly MemoryStream _bytes = new();
    /// <summary>
    /// Compares by identity, so two equal but separate objects are both saved.
    /// </summary>
    private readonly Dictionary<object, int> _objectIds = new(ReferenceEqualityComparer.Instance);
    /// <summary>
    /// Compares by content, unlike the objects: equal texts share one number.
    /// </summary>
    private readonly Dictionary<string, int> _textIds = [];

    /// <summary>The first object of each class, which lists the fields for all others.</summary>
    private readonly Dictionary<SavedClass, int> _describingIds = [];
    private readonly Queue<object> _waiting = new();
    /// <summary>
    /// Starts at the last fixed number, so the first text, array or object after the root gets 3.
    /// </summary>
    private int _lastId = LibraryId;

    public SaveWriter() => Output = new BinaryWriter(_bytes);

    public BinaryWriter Output { get; }

    /// <summary>
    /// Use a writer for one save only. Numbers and bytes are kept after the call, and the same root
    /// a second time makes Add throw.
    /// </summary>
    public byte[] Write(object root)
    {
        WriteHeader();
        _objectIds.Add(root, RootId);
        _waiting.Enqueue(root);

        // Ends on circular graphs too, because an object is queued only when it gets its number.
        while (_waiting.TryDequeue(out object? waiting))
            WriteObject(waiting);

        WriteKind(RecordKind.End);
        return _bytes.ToArray();
    }

    public void WriteNull() => WriteKind(RecordKind.Null);

    /// <summary>The bare value follows.</summary>
    public void WriteBoxed(PrimitiveKind kind)
    {
        WriteKind(RecordKind.BoxedPrimitive);
        Output.Write((byte)kind);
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
            // The first "Sun" may write a text record with number 3; the next "Sun" writes only a
            // reference to 3.
            _textIds.Add(text, ++_lastId);
            WriteKind(RecordKind.Text);
            Output.Write(_lastId);
            Output.Write(text);
        }
    }

    public void WriteReference(object? target)
    {
        if (target == null)
        {
            WriteNull();
            return;
        }

        if (!_objectIds.TryGetValue(target, out int id))
        {
            // The number is given before the object is written, so a reference may point forward.
            // If the root leads to B and B back to the root, B gets 3 and its own reference finds
            // 1.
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
        // The caller must write exactly as many elements as the length says, since no mark closes
        // the array.
        Output.Write(++_lastId);
        Output.Write(length);
    }

    private void WriteReference(int id)
    {
        WriteKind(RecordKind.Reference);
        Output.Write(id);
    }

    private void WriteHeader()
    {
        WriteKind(RecordKind.Header);
        Output.Write(RootId);
        Output.Write(-1);
        Output.Write(1);
        Output.Write(0);

        WriteKind(RecordKind.Library);
        Output.Write(LibraryId);
        Output.Write(typeof(SaveWriter).Assembly.GetName().Name!);
    }

    private void WriteObject(object written)
    {
        var savedClass = SavedClass.Of(written);
        int id = _objectIds[written];

        if (_describingIds.TryGetValue(savedClass, out int describingId))
        {
            WriteKind(RecordKind.ObjectOfKnownClass);
            Output.Write(id);
            Output.Write(describingId);
        }
        else
        {
            // Later objects of the class point here for their fields. If the first has number 5
            // and the next 9, the second writes 9, 5 and its values.
            _describingIds.Add(savedClass, id);
            WriteKind(RecordKind.ObjectWithClass);
            Output.Write(id);
            WriteClass(savedClass);
        }

        // Values carry no names, so they must follow the same order of fields that WriteClass
        // lists.
        foreach (var field in savedClass.Fields)
            field.Value.Write(this, field.Get(written));
    }

    private void WriteClass(SavedClass savedClass)
    {
        const byte bare = 0;
        const byte record = 2;

        Output.Write(savedClass.Name);
        Output.Write(savedClass.Fields.Length);

        foreach (var field in savedClass.Fields)
            Output.Write(field.Name);

        foreach (var field in savedClass.Fields)
            Output.Write(field.Value.Primitive.HasValue ? bare : record);

        // Only bare fields add a byte. Marks of 0, 2, 0 are followed by two kinds, for the first
        // and the third field.
        foreach (var field in savedClass.Fields)
            if (field.Value.Primitive is { } kind)
                Output.Write((byte)kind);

        Output.Write(LibraryId);
    }

    private void WriteKind(RecordKind kind) => Output.Write((byte)kind);
}
