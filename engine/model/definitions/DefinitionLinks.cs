namespace Quillmarsh.Emberveil.Engine.Model.Definitions;

/// <summary>How the records of a game hold on to their definitions.</summary>
internal static class DefinitionLinks
{
    /// <summary>The definition that a record can't answer without.</summary>
    public static T Linked<T>(BaseModel model)
        where T : BaseDefinition
    {
        return model.BaseDefinition as T
            ?? throw new InvalidOperationException($"{model.GetType().Name} {model.Identifier} is not linked to a {typeof(T).Name}.");
    }

    /// <summary>
    /// Links the record at each position to the definition there and creates those that are missing. After loading, the
    /// records so stay the same objects, with all that the game keeps on them.
    /// </summary>
    public static void LinkByPosition<TModel, TDefinition>(List<TModel> models, IReadOnlyList<TDefinition>? definitions, Func<TDefinition, TModel> create)
        where TModel : BaseModel
        where TDefinition : BaseDefinition
    {
        for (int i = 0; i < definitions?.Count; i++)
        {
            if (i < models.Count)
                models[i].SetDefinition(definitions[i]);
            else
                models.Add(create(definitions[i]));
        }
    }
}
