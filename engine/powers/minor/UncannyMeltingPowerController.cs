/*
 * Tests invaders and terrain independently, so both steps may run: invaders in a jungle give only
 * the fear, a wetland without invaders only the removal.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>With invaders, 1 fear. In sands or wetland, remove 1 blight.</summary>
public sealed class UncannyMeltingPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        if (land.HasInvaders())
            yield return Fear(1);

        if (land.IsSands || land.IsWetland)
            yield return Remove(land, 1, Blight);
    }
}
