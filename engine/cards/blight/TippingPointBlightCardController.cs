/*
 * When the card turns over, takes the spirits in turn and has each pick its presence to destroy.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>At once: each spirit destroys 3 of its presence.</summary>
public sealed class TippingPointBlightCardController(GameController? gameController, BlightCard blight) : BlightCardController(gameController, blight)
{
    public override bool ImplementsImmediateEffect => true;

    public override Routine ImmediateEffect()
    {
        // Each spirit finishes before the next begins. One with only 2 presence on the island
        // loses just those 2.
        foreach (var spirit in SpiritControllers)
            yield return Run(DestroyPresence(this, spirit, 3));
    }
}
