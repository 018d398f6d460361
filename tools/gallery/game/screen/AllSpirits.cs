using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>Every spirit that is on offer, to see its panel. They take no part in the game.</summary>
public static class AllSpirits
{
    public static IReadOnlyList<SpiritController> Create(GameController game) =>
    [
        .. SpiritControllerFactory.CreateSpiritControllers(game, SpiritFactory.CreateSpirits(Constants.AvailableSpiritIdentifiers, null)).OfType<SpiritController>(),
    ];
}
