using System.Reflection;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>Makes the rules of a power. Their class is found by its name, which is made of the power's identifier.</summary>
public static class PowerControllerFactory
{
    /// <summary>On the power of a unique card: the spirit that had it first. Its rules stay those of that spirit when another one gains the card.</summary>
    private const string InitialOwnerKey = "UniquePowerCardInitialOwner";

    public static PowerController? CreatePowerController(GameController? gameController, BaseController ownerController, Power? power)
    {
        if (power == null)
        {
            Log.Error("Could not create a PowerController because the Power object was null!");
            return null;
        }

        PowerController? controller = null;

        try
        {
            controller = Create(gameController, ownerController, power);
            controller.AddTriggers();
        }
#pragma warning disable CA1031 // One faulty power must not keep the game from starting. It is reported.
        catch (Exception error)
#pragma warning restore CA1031
        {
            Log.Error($"Could not load PowerController for {power.Identifier}. Message: {error.Message}");
        }

        return controller;
    }

    private static PowerController Create(GameController? gameController, BaseController ownerController, Power power)
    {
        string name = $"{typeof(PowerController).Namespace}.{GetNamespacePart(power)}.{power.Identifier}PowerController";
        var type = typeof(PowerController).Assembly.GetType(name) ?? Type.GetType(name);
        object?[] arguments = [gameController, ownerController, power];

        return type == null
            ? new PowerController(gameController, ownerController, power)
            : (PowerController)Activator.CreateInstance(type, BindingFlags.DoNotWrapExceptions, binder: null, arguments, culture: null)!;
    }

    private static string? GetNamespacePart(Power power) => power.PowerType is PowerType.Major or PowerType.Minor
        ? "PowerCards"
        : power.GetPropertyString(InitialOwnerKey) ?? power.OwnerSpirit?.Identifier;
}
