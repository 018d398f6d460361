using System.Collections.Frozen;
using System.Reflection;
using System.Runtime.CompilerServices;
using Quillmarsh.Emberveil.Engine.Model.Definitions;

namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>
/// A class whose objects are saved, with its fields. The table holds all there are: nothing else is ever made from a file,
/// whatever names stand in it.
/// </summary>
internal sealed class SavedClass
{
    private const BindingFlags OwnFields = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly FrozenDictionary<Type, SavedClass> _byType = FindTypes().ToFrozenDictionary(type => type, type => new SavedClass(type));
    private static readonly FrozenDictionary<string, SavedClass> _byName = _byType.Values.ToFrozenDictionary(saved => saved.Name);

    private readonly Type _type;
    private readonly Lazy<SavedField[]> _fields;

    private SavedClass(Type type)
    {
        _type = type;
        _fields = new(() => FindFields(type));
        Name = type.FullName!;
        IsMadeFromDefinition = type.GetConstructors().Any(constructor => constructor.GetParameters().Any(IsDefinition));
    }

    /// <summary>It stands in the files.</summary>
    public string Name { get; }

    /// <summary>Its objects are nothing without their part of the content.</summary>
    public bool IsMadeFromDefinition { get; }

    public SavedField[] Fields => _fields.Value;

    public static SavedClass Of(object saved) =>
        _byType.GetValueOrDefault(saved.GetType()) ?? throw new NotSupportedException($"A saved game can't hold a {saved.GetType().Name}.");

    public static SavedClass? Find(string name) => _byName.GetValueOrDefault(name);

    /// <summary>No constructor runs: the fields come from the file.</summary>
    public object Create() => RuntimeHelpers.GetUninitializedObject(_type);

    private static IEnumerable<Type> FindTypes() =>
        typeof(SavedClass).Assembly.GetTypes().Where(IsSaved).Append(typeof(GameRandom));

    private static bool IsSaved(Type type) =>
        !type.IsAbstract
        && (type.IsSubclassOf(typeof(BaseModel)) || type.IsSubclassOf(typeof(JournalEntry)) || type == typeof(Journal) || type == typeof(ModelProperty));

    private static bool IsDefinition(ParameterInfo parameter) => parameter.ParameterType.IsSubclassOf(typeof(BaseDefinition));

    /// <summary>Those of the base classes come first. Names are told apart without their class, so that a field may move between classes.</summary>
    private static SavedField[] FindFields(Type type)
    {
        var nullability = new NullabilityInfoContext();
        var fields = new OrderedDictionary<string, SavedField>();

        foreach (var field in GetClasses(type).Reverse().SelectMany(owner => owner.GetFields(OwnFields).OrderBy(field => field.MetadataToken)))
            if (!field.IsDefined(typeof(NotSavedAttribute)))
                fields.Add(field.Name, new SavedField(field, nullability.Create(field).ReadState == NullabilityState.NotNull));

        return [.. fields.Values];
    }

    private static IEnumerable<Type> GetClasses(Type type)
    {
        for (var owner = type; owner != typeof(object); owner = owner.BaseType!)
            yield return owner;
    }
}
