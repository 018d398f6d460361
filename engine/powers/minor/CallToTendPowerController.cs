/*
 * Offers the removal only while the land has blight. The push sets no condition, and as its 3 is
 * an upper limit, the player may push fewer.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>Remove 1 blight, or push up to 3 Zezir.</summary>
public sealed class CallToTendPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return Choose(
            Option("Remove 1 {Blight}", () => Remove(land, 1, Blight), when: () => land.HasBlight),
            Option("Push up to 3 {Zezir}", () => PushUpTo(land, 3, Zezir)));
    }
}
