using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>Makes the rules of a power. Their class is found by its name, which is made of the power's identifier.</summary>
public static class PowerControllerFactory
{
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

        return RuleClasses.Find(name) is { } type
            ? RuleClasses.Create<PowerController>(type, gameController, ownerController, power)
            : new PowerController(gameController, ownerController, power);
    }

    /// <summary>A unique card keeps the rules of the spirit that had it first, whoever gains it.</summary>
    private static string? GetNamespacePart(Power power) => power.PowerType is PowerType.Major or PowerType.Minor
        ? "PowerCards"
        : power.GetPropertyString(Constants.UniquePowerCardInitialOwner) ?? power.OwnerSpirit?.Identifier;
}
