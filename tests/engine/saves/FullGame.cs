/*
 * Builds a game filled by reflection, so that new kinds of journal entries and status effects are
 * included without a change here. Create sets up a fixed game, finds each concrete class of both
 * kinds and calls its constructor with sample values. CreateSample picks a value by parameter type
 * and passes collections and models on to the two helpers below it, which draw on the same game.
 */
using System.Reflection;
using System.Runtime.CompilerServices;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Tests.Engine.Saves;

/// <summary>A game whose journal and status effects hold one object of each kind there is, with a value in every place.</summary>
internal static class FullGame
{
    public static Game Create()
    {
        var game = new Game(
            ["A", "B"],
            DefaultBoardLayout.Create(["A", "B"]),
            ["RiverSurgesInSunlight", "VitalStrengthOfTheEarth"],
            adversaryIdentifier: "TheKingdomOfEngland",
            adversaryLevel: 3,
            scenarioIdentifier: "Blitz",
            practiceModes: [PracticeModeType.UnlimitedUndo],
            randomSeed: 7);

        game.SetState(game.States[6]);
        game.Island.IslandBoards[0].Lands[3].AddDefense(new Defend(game.Spirits[0], game.Island.IslandBoards[0].Lands[3], 2));
        game.Spirits[1].SetPropertyString("Word", "leaf");

        foreach (var constructor in FindConstructors<JournalEntry>())
            game.Journal.AddJournalEntry((JournalEntry)Construct(constructor, game));

        foreach (var constructor in FindConstructors<StatusEffect>())
            game.AddStatusEffect((StatusEffect)Construct(constructor, game));

        // The constructor samples don't reach this dictionary, so it gets its entry by hand.
        // Single relies on there being one object of each class.
        game.StatusEffects.OfType<AdjustHealthStatusEffect>().Single().HealthModifiedByPiece.Add(game.Pieces.OfType<IslandPiece>().First(), 1);
        return game;
    }

    /// <summary>
    /// Sorted by ordinal name, so the order is the same on each run and in each culture. Single
    /// makes a class with no public constructor, or with several, fail here.
    /// </summary>
    private static IEnumerable<ConstructorInfo> FindConstructors<T>() =>
        typeof(T).Assembly.GetTypes()
            .Where(type => type.IsAssignableTo(typeof(T)) && !type.IsAbstract)
            .OrderBy(type => type.Name, StringComparer.Ordinal)
            .Select(type => type.GetConstructors().Single());

    private static object Construct(ConstructorInfo constructor, Game game) =>
        constructor.Invoke([.. constructor.GetParameters().Select(parameter => CreateSample(parameter.ParameterType, game))]);

    private static object CreateSample(Type type, Game game)
    {
        // Optional values are unwrapped first, so an int? gets 3 and is not left null.
        type = Nullable.GetUnderlyingType(type) ?? type;

        if (type == typeof(string))
            return "text";

        if (type == typeof(int))
            return 3;

        if (type == typeof(bool))
            return true;

        if (type.IsEnum)
            return Enum.GetValues(type).Cast<object>().Last();

        // Must come before the test for generic types, as a tuple is generic too but has no Add.
        // An (int, bool) becomes (3, true).
        if (type.IsAssignableTo(typeof(ITuple)))
            return Activator.CreateInstance(type, [.. type.GenericTypeArguments.Select(item => CreateSample(item, game))])!;

        return type.IsGenericType ? CreateCollection(type, game) : FindModel(type, game);
    }

    private static object CreateCollection(Type type, Game game)
    {
        object[] samples = [.. type.GenericTypeArguments.Select(item => CreateSample(item, game))];
        // A parameter with one type argument may be an interface, which can't be created, so it
        // gets a List. With two arguments the type itself is created and must be a class, for
        // example a Dictionary<string, int> that receives "text" and 3.
        object collection = Activator.CreateInstance(samples.Length == 1 ? typeof(List<>).MakeGenericType(type.GenericTypeArguments) : type)!;
        collection.GetType().GetMethod("Add", type.GenericTypeArguments)!.Invoke(collection, samples);
        return collection;
    }

    private static object FindModel(Type type, Game game)
    {
        var spirit = game.Spirits[0];
        var land = game.Island.IslandBoards[1].Lands[4];
        BaseModel[] models =
        [
            spirit, land, game, game.States[2], game.Scenario!, spirit.Presence[0], spirit.PresenceTrackNodes[1], spirit.InnatePowers[0],
            (PowerCard)spirit.Hand.Cards[0], game.FearDeck.FearCards.First(), game.ExploreSlot.InvaderCards.First(), game.Pieces.OfType<IslandPiece>().First(),
        ];
        // The first match wins, so a parameter of a base type gets the earliest model that fits. A
        // type with no sample in the list throws, and needs a new entry above.
        return models.First(type.IsInstanceOfType);
    }
}
