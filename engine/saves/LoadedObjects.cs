using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>The last step of loading: the objects find their definitions again, and a game that can't be played is refused.</summary>
internal static class LoadedObjects
{
    /// <summary>Every count in a game is far smaller. Rules that go through a larger one would not come to an end.</summary>
    private const int LargestCount = 10_000;

    /// <summary>More than there are between a location and the game.</summary>
    private const int MostOwners = 10;

    public static void LinkAndCheck(object root, IReadOnlyList<(object Target, SavedClass Class)> loaded)
    {
        List<BaseModel> models = [.. loaded.Select(entry => entry.Target).OfType<BaseModel>()];
        models.ForEach(Link);

        foreach (var (target, savedClass) in loaded)
            CheckFields(target, savedClass);

        models.ForEach(CheckOwners);
        LoadedParts.Check(models);

        if (root is not Game game)
            return;

        // Whatever the rules stumble over must show now, while the game on the screen can still go on.
        _ = new GameController(game);
        LoadedParts.CheckStrangers(game, models);
    }

    /// <summary>A definition that isn't there would leave the object without the rules and numbers it needs.</summary>
    private static void Link(BaseModel model)
    {
        try
        {
            model.OnDeserialization(null);
        }
        catch (Exception error) when (IsUnknown(model))
        {
            throw Unknown(model, error);
        }

        if (IsUnknown(model))
            throw Unknown(model, null);
    }

    private static bool IsUnknown(BaseModel model) => model.BaseDefinition is { WasDefinitionFound: false, JSONFilename: not null };

    private static UnreadableSaveException Unknown(BaseModel model, Exception? reason) =>
        new($"This version of the game doesn't know {SaveReader.Shorten(model.Identifier)}, which the file needs.", reason);

    private static void CheckFields(object target, SavedClass savedClass)
    {
        string name = target.GetType().Name;

        if (savedClass.IsMadeFromDefinition && ((BaseModel)target).BaseDefinition == null)
            throw SaveReader.Damaged($"a {name} has lost its identifier");

        foreach (var field in savedClass.Fields)
        {
            object? value = field.Get(target);

            if (value == null && field.IsRequired)
                throw SaveReader.Damaged($"a {name} has lost its {field.Title}");

            // Optional numbers are left out: one of them is the seed, which may be any number.
            if (field.Value is SavedPrimitive && value is < -LargestCount or > LargestCount)
                throw SaveReader.Damaged($"a {name} has {value} as its {field.Title}");
        }
    }

    /// <summary>Titles name the owner. In a circle of owners they would never end, and nothing could save the program.</summary>
    private static void CheckOwners(BaseModel model)
    {
        var owner = GetOwner(model);

        for (int i = 0; owner != null; i++, owner = GetOwner(owner))
            if (i == MostOwners)
                throw SaveReader.Damaged($"a {model.GetType().Name} belongs to itself");
    }

    private static BaseModel? GetOwner(BaseModel model) => model switch
    {
        Location location => location.Owner,
        StatusEffect effect => effect.Source,
        _ => null,
    };
}
