/*
 * Pushes before it deals damage, so the Zezir that was pushed out is spared and only those still
 * in the land are hurt.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>Add 1 strife. Push 1 Zezir. 1 damage to each Zezir.</summary>
public sealed class TwilightFogBringsMadnessPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return Add(land, 1, Strife);
        yield return Push(land, 1, Zezir);
        yield return DamageEach(land, 1, Zezir);
    }
}
