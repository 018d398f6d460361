using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.View;

// What the running game has added to the records, so that it can be taken back. It lies beside them, because both must always be
// written together, and in each save: an undo, and a game that goes on after a sudden end, find it as it was then.
public sealed partial class DIZivuvaDedere
{
    private const string DeedsKey = "DeedsOfGame", SeedKey = "SeedOfGame";

    /// <summary>In the name of a deed, between a collection and what has come to it. All other deeds are numbers.</summary>
    private const char CollectionMark = '/';

    /// <summary>Those that grow in the middle of a game, and what they take.</summary>
    private static Dictionary<string, int> CollectionsInGames => new()
    {
        [Achievement_UseAllPowers] = BasePowers.Count,
        [Achievement_ReachAllThresholds] = BasePowers.ThresholdCount,
    };

    /// <summary>What earlier games have added stays.</summary>
    public static void BeginGame(Game game)
    {
        GameSerializer.Deeds = null;

        if (IsInitialized)
            KeepDeeds(game, []);
    }

    /// <summary>Whatever has been counted since the game was saved has not happened. What is complete stays.</summary>
    public static void GoOnFrom(Game game)
    {
        GameSerializer.Deeds = GameSerializer.FindDeeds(game);

        if (!IsInitialized)
            return;

        var deeds = ReadDeeds(GameSerializer.Deeds);
        var counted = TypedPreferences.GetInt(SeedKey) == game.RandomSeed ? ReadDeeds(TypedPreferences.GetString(DeedsKey)) : [];

        foreach (string number in deeds.Keys.Union(counted.Keys).Where(static deed => !deed.Contains(CollectionMark)))
            IncrementStat(number, deeds.GetValueOrDefault(number) - counted.GetValueOrDefault(number));

        foreach (var (achievement, size) in CollectionsInGames)
            CorrectHashsetProgress(achievement, FindCollected(counted, achievement), FindCollected(deeds, achievement), size);

        KeepDeeds(game, deeds);
    }

    private static void CollectInGame(string achievement, string value, int indicator)
    {
        if (!GetProgressHashset(achievement).Contains(value))
            AddDeed(achievement + CollectionMark + value, 1);

        ReportHashsetProgress(achievement, value, CollectionsInGames[achievement], indicator);
    }

    private static IEnumerable<string> FindCollected(Dictionary<string, int> deeds, string achievement) =>
        deeds.Keys.Where(deed => deed.StartsWith(achievement + CollectionMark, StringComparison.Ordinal)).Select(deed => deed[(achievement.Length + 1)..]);

    private static void AddDeed(string deed, int amount)
    {
        var deeds = ReadDeeds(TypedPreferences.GetString(DeedsKey));
        deeds[deed] = deeds.GetValueOrDefault(deed) + amount;
        WriteDeeds(deeds);
    }

    private static void KeepDeeds(Game game, Dictionary<string, int> deeds)
    {
        TypedPreferences.SetInt(SeedKey, game.RandomSeed ?? 0);
        WriteDeeds(deeds);
    }

    private static void WriteDeeds(Dictionary<string, int> deeds)
    {
        GameSerializer.Deeds = string.Join(' ', deeds.Select(static deed => $"{deed.Key}={deed.Value}"));
        TypedPreferences.SetString(DeedsKey, GameSerializer.Deeds);
    }

    /// <summary>What makes no sense is left out: a person may have written it.</summary>
    private static Dictionary<string, int> ReadDeeds(string? text)
    {
        var deeds = new Dictionary<string, int>();

        foreach (string deed in (text ?? "").Split(' '))
            if (deed.Split('=') is [var name, var amount] && int.TryParse(amount, out int number))
                deeds[name] = number;

        return deeds;
    }
}
