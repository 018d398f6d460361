/*
 * Builds the controller for an adversary or scenario by handing its model to Create, which looks
 * up a class by name, constructs it and adds its triggers. Without such a class, the callback
 * passed in supplies the plain controller, silently for an adversary and with a warning for a
 * scenario. A missing identifier or an exception is logged and gives null, so callers must expect
 * null. Levels skip the lookup.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>Makes the rules of an adversary or a scenario. Their class is found by its name, which is made of the identifier.</summary>
public static class GameModifierControllerFactory
{
    public static AdversaryController? CreateAdversaryController(GameController gameController, Adversary adversary)
    {
        if (adversary.Identifier == null)
        {
            Log.Error("CreateAdversaryController was passed a Adversary without an Identifier!");
            return null;
        }

        // What such a kingdom changes is all data.
        return Create("Adversaries", adversary, gameController, () => new AdversaryController(gameController, adversary));
    }

    public static AdversaryLevelController CreateAdversaryLevelController(GameController gameController, AdversaryLevel level) => new(gameController, level);

    public static ScenarioController? CreateScenarioController(GameController gameController, Scenario scenario)
    {
        if (scenario.Identifier == null)
        {
            Log.Error("CreateScenarioController was passed a Scenario without an Identifier!");
            return null;
        }

        return Create("Scenarios", scenario, gameController, () =>
        {
            Log.Warning($"Scenario with identifier {scenario.Identifier} has no dedicated ScenarioController to load.");
            return new ScenarioController(gameController, scenario);
        });
    }

    private static T? Create<T>(string innerNamespace, GameModifier modifier, GameController gameController, Func<T> createWithoutRules)
        where T : CardController
    {
        // Identifier Foo with T as ScenarioController gives
        // Quillmarsh.Emberveil.Engine.Controller.Scenarios.FooScenarioController, so renaming a
        // class or its namespace makes the lookup miss.
        string name = $"{typeof(T).Namespace}.{innerNamespace}.{modifier.Identifier}{typeof(T).Name}";

        try
        {
            if (RuleClasses.Find(name) is not { } type)
                return createWithoutRules();

            var controller = RuleClasses.Create<T>(type, gameController, modifier);
            // Called only after construction, so overrides see a complete object; the plain
            // controller returned above doesn't get this call.
            controller.AddTriggers();
            return controller;
        }
#pragma warning disable CA1031 // Rules with a fault are reported and left out; the program goes on.
        catch (Exception error)
#pragma warning restore CA1031
        {
            // A throw from AddTriggers or the callback ends here too, and the plain controller is
            // not tried instead.
            Log.Error(error.Message);
            return null;
        }
    }
}
