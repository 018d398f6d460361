/*
 * Copies everything a game leads to, object by object. Find makes a shallow clone, remembers it
 * and queues it; Fill then replaces the parts that the clone still has in common with its
 * original, which may queue more, until the queue is empty. CopyPart treats tuples, maps, arrays
 * and lists on the spot, without remembering them. IsShared decides what both games may hold
 * together. Each call of Of has its own memory and queue; only the list of fields for each type is
 * kept between calls.
 */
using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;
using System.Runtime.CompilerServices;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Emberveil.Engine.Model.Definitions;

namespace Quillmarsh.Emberveil.Engine.Play;

/// <summary>
/// Makes a second game out of one, as saving and loading would, in a hundredth of the time. Both share their definitions and nothing else.
/// A game can be copied whenever it could be saved.
/// </summary>
public sealed class GameCopy
{
    private static readonly ConcurrentDictionary<Type, FieldInfo[]> _fields = new();
    /// <summary>
    /// MemberwiseClone is protected, so it is fetched by reflection once and then called through a
    /// delegate. It runs no constructor.
    /// </summary>
    private static readonly Func<object, object> _clone =
        typeof(object).GetMethod(nameof(MemberwiseClone), BindingFlags.Instance | BindingFlags.NonPublic)!.CreateDelegate<Func<object, object>>();

    /// <summary>
    /// Keyed by reference: an object reached along two paths gets one copy, and equal but distinct
    /// objects stay distinct.
    /// </summary>
    private readonly Dictionary<object, object> _copies = new(ReferenceEqualityComparer.Instance);

    /// <summary>Objects lead to each other in long chains, so they are filled one after the other and not within each other.</summary>
    private readonly Queue<object> _waiting = new();

    private GameCopy()
    {
    }

    public static Game Of(Game game)
    {
        var copy = new GameCopy();
        var copied = (Game)copy.Find(game);

        while (copy._waiting.TryDequeue(out object? next))
            copy.Fill(next);

        return copied;
    }

    private object Find(object original)
    {
        if (_copies.TryGetValue(original, out object? known))
            return known;

        object copied = _clone(original);
        // Remembered before it is filled, so a chain that leads back here finds the copy instead
        // of going round for ever.
        _copies.Add(original, copied);
        _waiting.Enqueue(copied);
        return copied;
    }

    /// <summary>Until now the copy has the parts of the original.</summary>
    private void Fill(object copied)
    {
        foreach (var field in _fields.GetOrAdd(copied.GetType(), FindFields))
            if (field.GetValue(copied) is { } part)
                field.SetValue(copied, CopyPart(part));
    }

    private object CopyPart(object part)
    {
        // The order matters: an array is an IList too, so the cases for arrays must come first.
        switch (part)
        {
            case ITuple tuple:
                return Activator.CreateInstance(part.GetType(), [.. Enumerable.Range(0, tuple.Length).Select(i => CopyUnlessShared(tuple[i]))])!;

            // Built anew by adding, since copied keys may have other hash codes than the
            // originals.
            case IDictionary map:
                return CopyMap(map);

            case Array { Length: 0 }:
                return part;

            case Array array:
                return CopyArray((Array)array.Clone());

            // Nobody else has it.
            case IList:
                // The clone still has the inner array of the original until Fill replaces it, so
                // this must happen before the list is handed out.
                object list = _clone(part);
                Fill(list);
                return list;

            default:
                return Find(part);
        }
    }

    /// <summary>
    /// Writes into the array it is given, so the caller passes a clone. Arrays of numbers are
    /// finished by that clone; arrays of tuples with game objects take the second branch.
    /// </summary>
    private Array CopyArray(Array array)
    {
        if (array is object?[] objects)
        {
            for (int i = 0; i < objects.Length; i++)
                objects[i] = CopyUnlessShared(objects[i]);
        }
        else if (!IsShared(array.GetType().GetElementType()!))
        {
            for (int i = 0; i < array.Length; i++)
                array.SetValue(CopyUnlessShared(array.GetValue(i)), i);
        }

        return array;
    }

    private IDictionary CopyMap(IDictionary map)
    {
        var copied = (IDictionary)Activator.CreateInstance(map.GetType())!;

        foreach (DictionaryEntry entry in map)
            copied.Add(CopyUnlessShared(entry.Key)!, CopyUnlessShared(entry.Value));

        return copied;
    }

    private object? CopyUnlessShared(object? value) => value == null || IsShared(value) ? value : CopyPart(value);

    private static FieldInfo[] FindFields(Type type)
    {
        const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        var fields = new List<FieldInfo>();

        // Private fields of a base class are not listed for a derived type, so each class in the
        // line is asked for its own.
        for (var owner = type; owner != null; owner = owner.BaseType)
            fields.AddRange(owner.GetFields(own).Where(field => !IsShared(field.FieldType)));

        return [.. fields];
    }

    /// <summary>
    /// A tuple is judged by its type arguments: one of int and string is shared, one that holds a
    /// game object is taken apart and copied.
    /// </summary>
    private static bool IsShared(object value) => value is string or BaseDefinition || (value is ValueType && IsShared(value.GetType()));

    /// <summary>What never changes belongs to both games.</summary>
    private static bool IsShared(Type type) =>
        (type.IsValueType && !(type.IsAssignableTo(typeof(ITuple)) && !type.GenericTypeArguments.All(IsShared)))
        || type == typeof(string) || type.IsAssignableTo(typeof(BaseDefinition));
}
