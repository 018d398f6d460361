using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>A spirit without any rules of its own, to see its panel.</summary>
public sealed class PlainSpirit(GameController game, Spirit spirit) : SpiritController(game, spirit)
{
    /// <summary>All that are on offer. They take no part in the game.</summary>
    public static IReadOnlyList<SpiritController> CreateAll(GameController game) =>
        [.. SpiritFactory.CreateSpirits(Constants.AvailableSpiritIdentifiers, null).Select(spirit => new PlainSpirit(game, spirit))];

    public override Routine Setup() => GameController!.DoNothing();
}
