namespace Quillmarsh.Emberveil.Common.Serialization;

/// <summary>The named, typed values of one saved object, in the order in which they were added.</summary>
public sealed class SerializationRecord
{
    private readonly OrderedDictionary<string, (Type Type, object? Value)> _values = [];

    public int Count => _values.Count;

    public IEnumerable<string> Names => _values.Keys;

    public void Add(string name, Type type, object? value) => _values.Add(name, (type, value));

    /// <summary>A value that was saved as missing fits every type.</summary>
    public bool Holds<T>(string name) => _values.TryGetValue(name, out var entry) && entry.Value is null or T;

    public T? Get<T>(string name)
    {
        if (!_values.TryGetValue(name, out var entry))
            throw new KeyNotFoundException($"There is no value named {name}.");

        return entry.Value switch
        {
            null => default,
            T value => value,
            _ => throw new InvalidCastException($"The value named {name} is a {entry.Type.Name}, not a {typeof(T).Name}."),
        };
    }
}
