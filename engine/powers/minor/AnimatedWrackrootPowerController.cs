/*
 * Lets the player choose between fear with a destroyed explorer and a new wild; neither option
 * sets a condition.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>1 fear and destroy 1 explorer, or add 1 wild.</summary>
public sealed class AnimatedWrackrootPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return Choose(
            Option(FirstLine, () => Run(StrikeExplorer(land))),
            Option(LastLine, () => Add(land, 1, Wild)));
    }

    /// <summary>
    /// The fear comes first and doesn't depend on an explorer being there to destroy.
    /// </summary>
    private Routine StrikeExplorer(LandController land)
    {
        yield return Fear(1);
        yield return Destroy(land, 1, Explorer);
    }
}
