/*
 * Turns a card model into the controller with its rules. CreateCardController picks the way by the
 * type of the model: invader, power and terror-level cards share one class per kind, while blight
 * and fear cards go through Create, which builds a class name and looks it up in RuleClasses.
 * Failures there are logged and give null, so callers must expect a card without a controller.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>Makes the rules of cards. Each fear and blight card has a class of its own, found by the card's identifier.</summary>
public static class CardControllerFactory
{
    public static CardController? CreateCardController(GameController? gameController, Card? card)
    {
        CardController? controller = card switch
        {
            BlightCard blightCard => CreateBlightCardController(gameController, blightCard),
            FearCard fearCard => CreateFearCardController(gameController, fearCard),
            InvaderCard invaderCard => new InvaderCardController(gameController, invaderCard),
            PowerCard powerCard => new PowerCardController(gameController, powerCard),
            TerrorLevelCard terrorLevelCard => new TerrorLevelCardController(gameController, terrorLevelCard),
            _ => null,
        };

        // Triggers are added only once the constructors have finished. The more specific factory
        // methods below don't do this, so a controller taken straight from them has no triggers
        // added yet.
        controller?.AddTriggers();
        return controller;
    }

    public static BlightCardController? CreateBlightCardController(GameController? gameController, BlightCard blightCard) =>
        Create<BlightCardController>(gameController, blightCard, innerNamespace: "");

    public static FearCardController? CreateFearCardController(GameController? gameController, FearCard fearCard) =>
        Create<FearCardController>(gameController, fearCard, innerNamespace: "FearCards.");

    /// <summary>
    /// The class name is the namespace of T, the inner namespace, the identifier and the name of T.
    /// Identifier Discord with FearCardController gives FearCards.DiscordFearCardController below
    /// the controller namespace. Renaming or moving a card class therefore breaks its lookup unless
    /// the identifier follows.
    /// </summary>
    private static T? Create<T>(GameController? gameController, Card card, string innerNamespace)
        where T : CardController
    {
        string kind = typeof(T).Name;

        if (string.IsNullOrEmpty(card.Identifier))
        {
            Log.Error($"Create{kind} was passed a {card.GetType().Name} without an Identifier!");
            return null;
        }

        string name = $"{typeof(T).Namespace}.{innerNamespace}{card.Identifier}{kind}";

        if (RuleClasses.Find(name) is not { } type)
        {
            Log.Warning($"Create{kind} could not create class {name}.");
            return null;
        }

        try
        {
            // The arguments must match the constructor that the card classes share: the game
            // controller, then the card. A class that isn't a T ends as null here, without a log
            // entry.
            return RuleClasses.Create<BaseController>(type, gameController, card) as T;
        }
#pragma warning disable CA1031 // One faulty card must not keep the game from starting. It is reported.
        catch (Exception error)
#pragma warning restore CA1031
        {
            Log.Error(error.Message);
            return null;
        }
    }
}
