using System.Collections;
using System.Formats.Nrbf;

namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>
/// Builds the objects of a saved game. The decoder gives plain records, which may hold anything: only what fits the classes of
/// the model is taken over, and a file never gets more memory than its own size deserves.
/// </summary>
internal sealed class SaveReader(byte[] bytes)
{
    private readonly Dictionary<SerializationRecordId, object> _objects = [];
    private readonly Queue<(object Target, SavedClass Class, ClassRecord Record)> _waiting = new();
    private readonly HashSet<SerializationRecordId> _openedArrays = [];

    /// <summary>Each element of a list takes at least one byte.</summary>
    private long _elementsLeft = bytes.Length;

    public static UnreadableSaveException Damaged(string detail, Exception? reason = null) => new($"The file is damaged: {detail}.", reason);

    public static UnreadableSaveException TooLarge() => new("The file is too large for a saved game.");

    /// <summary>A name from a foreign file may be as long as the file and hold anything.</summary>
    public static string Shorten(string? name) =>
        string.IsNullOrEmpty(name) ? "something without a name" : string.Concat(name.Take(80).Select(character => char.IsControl(character) ? '?' : character));

    public object Read()
    {
        try
        {
            return Build();
        }
        catch (Exception error) when (error is not (UnreadableSaveException or OutOfMemoryException))
        {
            throw Damaged("its parts contradict each other", error);
        }
    }

    private object Build()
    {
        object root = FindObject(Decode()) ?? throw Damaged("it is empty");
        var built = new List<(object Target, SavedClass Class)>();

        while (_waiting.TryDequeue(out var next))
        {
            Fill(next.Target, next.Class, next.Record);
            built.Add((next.Target, next.Class));
        }

        LoadedObjects.LinkAndCheck(root, built);
        return root;
    }

    /// <summary>Makes the object when it is named for the first time; it is filled later.</summary>
    public object? FindObject(object? stored)
    {
        if (stored == null)
            return null;

        if (stored is not ClassRecord record)
            throw Damaged("something else stands where an object belongs");

        if (_objects.TryGetValue(record.Id, out object? known))
            return known;

        string name = record.TypeName.FullName;
        var savedClass = SavedClass.Find(name) ?? throw new UnreadableSaveException($"The file holds something that is no part of a game: {Shorten(name)}.");
        object created = savedClass.Create();
        _objects.Add(record.Id, created);
        _waiting.Enqueue((created, savedClass, record));
        return created;
    }

    /// <summary>None for a list that is missing. No list belongs to two fields, or a small file could fill the memory.</summary>
    public IReadOnlyList<object?>? OpenArray(object? stored)
    {
        if (stored == null)
            return null;

        if (stored is not ArrayRecord { Rank: 1 } array)
            throw Damaged("something else stands where a list belongs");

        if (!_openedArrays.Add(array.Id))
            throw Damaged("two places share a list");

        _elementsLeft -= array.Lengths[0];

        if (_elementsLeft < 0)
            throw Damaged("a list is longer than the file");

        return [.. GetElements(array).Cast<object?>().Select(GetValue)];
    }

    private SerializationRecord Decode()
    {
        if (bytes.Length > SaveFormat.LargestSize)
            throw TooLarge();

        if (!NrbfDecoder.StartsWithPayloadHeader(bytes))
            throw new UnreadableSaveException("The file is no saved game.");

        try
        {
            using var stream = new MemoryStream(bytes);
            return NrbfDecoder.Decode(stream);
        }
        catch (EndOfStreamException error)
        {
            throw Damaged("its end is missing", error);
        }
    }

    private void Fill(object target, SavedClass savedClass, ClassRecord record)
    {
        foreach (var field in savedClass.Fields)
        {
            if (record.HasMember(field.Name))
                field.Set(target, field.Value.Read(this, record.GetRawValue(field.Name)));
            else if (field.IsRequired)
                field.Set(target, field.Value.CreateDefault());
        }
    }

    private static IEnumerable GetElements(ArrayRecord array) => array switch
    {
        SZArrayRecord<SerializationRecord> objects => objects.GetArray(),
        SZArrayRecord<string> texts => texts.GetArray(),
        SZArrayRecord<int> numbers => numbers.GetArray(),
        SZArrayRecord<bool> flags => flags.GetArray(),
        _ => throw Damaged("a list holds values that no game has"),
    };

    private static object? GetValue(object? stored) => stored is PrimitiveTypeRecord primitive ? primitive.Value : stored;
}
