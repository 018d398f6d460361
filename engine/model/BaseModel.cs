using Quillmarsh.Emberveil.Engine.Model.Definitions;

namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>
/// An object of the saved game: its identity, the values that rules keep on it and a link to its definition.
/// All fields are saved except those marked as not saved; the definition is found again after loading.
/// </summary>
public abstract class BaseModel
{
    private readonly List<ModelProperty> _propertiesInt = [];
    private readonly List<ModelProperty> _propertiesBool = [];
    private readonly List<ModelProperty> _propertiesString = [];
    [NotSaved] private BaseDefinition? _baseDefinition;

    protected BaseModel()
    {
    }

    protected BaseModel(BaseDefinition? baseDefinition) => SetDefinition(baseDefinition);

    public override string ToString() => Title ?? "";

    /// <summary>The reader of saved games calls it on every object once all of them are filled.</summary>
    public virtual void OnDeserialization(object? sender) => Deserialize();

    public virtual string? Identifier { get; protected set; }

    public abstract string? Title { get; }

    /// <summary>
    /// Links the definitions again after loading. The order of the calls is not defined: read only this object and
    /// the cache of definitions, never the definition of another object.
    /// </summary>
    protected virtual void Deserialize()
    {
    }

    public virtual void SetDefinition(BaseDefinition? definition)
    {
        _baseDefinition = definition;
        Identifier ??= definition?.Identifier;
    }

    public BaseDefinition? BaseDefinition => _baseDefinition;

    /// <summary>The content pack the object belongs to.</summary>
    public string? Expansion => _baseDefinition?.Expansion;

    public IEnumerable<ModelProperty> ModelProperties => _propertiesInt.Concat(_propertiesBool).Concat(_propertiesString);

    public void SetPropertyInt(string key, int? value)
    {
        if (_propertiesInt.Find(p => p.Key == key) is { } property)
            property.IntValue = value;
        else
            _propertiesInt.Add(new ModelProperty(key, intValue: value));
    }

    /// <summary>An entry without a value doesn't count as found, here and when reading: a new one is added.</summary>
    public void SetPropertyBool(string key, bool? value)
    {
        if (FindBool(key) is { } property)
            property.BoolValue = value;
        else
            _propertiesBool.Add(new ModelProperty(key, boolValue: value));
    }

    public void SetPropertyString(string key, string? value)
    {
        if (_propertiesString.Find(p => p.Key == key) is { } property)
            property.StringValue = value;
        else
            _propertiesString.Add(new ModelProperty(key, stringValue: value));
    }

    /// <summary>The default stands in only for a key that was never set; a number set to nothing reads as nothing.</summary>
    public int? GetPropertyInt(string key, int? defaultValue = null) =>
        _propertiesInt.Find(p => p.Key == key) is { } property ? property.IntValue : defaultValue;

    public bool GetPropertyBool(string key, bool defaultValue = false) => FindBool(key)?.BoolValue ?? defaultValue;

    public string? GetPropertyString(string key, string? defaultValue = null) =>
        _propertiesString.Find(p => p.Key == key && p.StringValue != null)?.StringValue ?? defaultValue;

    public void ClearProperty(string key)
    {
        RemoveFirst(_propertiesInt, p => p.Key == key && p.IntValue.HasValue);
        RemoveFirst(_propertiesBool, p => p.Key == key);
        RemoveFirst(_propertiesString, p => p.Key == key);
    }

    /// <summary>Counts on from a number that is there; never begins to count by itself.</summary>
    public void IncrementProperty(string key)
    {
        if (GetPropertyInt(key) is { } value)
            SetPropertyInt(key, value + 1);
    }

    public string GetModelPropertiesFriendlyString() =>
        ModelProperties.ToCommaList(selectPredicate: property => property.ToFriendlyString());

    /// <summary>Links each definition to the model at its position; what is missing at the end is created.</summary>
    protected static List<TModel> SetChildDefinitions<TDefinition, TModel>(IEnumerable<TDefinition>? childDefinitions, List<TModel>? modelList)
        where TDefinition : BaseDefinition
        where TModel : BaseModel, new()
    {
        modelList ??= [];
        int position = 0;

        foreach (var definition in childDefinitions ?? [])
        {
            if (position == modelList.Count)
                modelList.Add(new TModel());

            modelList[position++].SetDefinition(definition);
        }

        return modelList;
    }

    private ModelProperty? FindBool(string key) => _propertiesBool.Find(p => p.Key == key && p.BoolValue.HasValue);

    private static void RemoveFirst(List<ModelProperty> properties, Predicate<ModelProperty> criteria)
    {
        int index = properties.FindIndex(criteria);

        if (index >= 0)
            properties.RemoveAt(index);
    }
}
