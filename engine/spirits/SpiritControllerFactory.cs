using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>Makes the rules of a spirit. Their class is found by its name, which is made of the spirit's identifier.</summary>
public static class SpiritControllerFactory
{
    /// <summary>In the order of the spirits, with nothing in the place of one that has no rules.</summary>
    public static IReadOnlyList<SpiritController?> CreateSpiritControllers(GameController gameController, IEnumerable<Spirit> spirits) =>
        [.. spirits.Select(spirit => CreateSpiritController(gameController, spirit))];

    public static SpiritController? CreateSpiritController(GameController gameController, Spirit spirit)
    {
        if (string.IsNullOrEmpty(spirit.Identifier))
        {
            Log.Error($"{nameof(CreateSpiritController)} was passed a Spirit without an Identifier!");
            return null;
        }

        string name = $"{typeof(SpiritController).Namespace}.{spirit.Identifier}.{spirit.Identifier}SpiritController";

        if (RuleClasses.Find(name) is { } type)
            return Create(type, gameController, spirit);

        Log.Warning($"{nameof(CreateSpiritController)} could not create class {name}.");
        return null;
    }

    private static SpiritController? Create(Type type, GameController gameController, Spirit spirit)
    {
        try
        {
            var controller = RuleClasses.Create<object>(type, gameController, spirit) as SpiritController;
            controller?.AddTriggers();
            return controller;
        }
#pragma warning disable CA1031 // A spirit with a fault is reported and left out; the program goes on.
        catch (Exception error)
#pragma warning restore CA1031
        {
            Log.Error(error.Message);
            return null;
        }
    }
}
