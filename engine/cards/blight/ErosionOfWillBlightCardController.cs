using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>At once: 2 fear per player. Each spirit destroys 1 of its presence and loses 1 energy.</summary>
public sealed class ErosionOfWillBlightCardController(GameController? gameController, BlightCard blight) : BlightCardController(gameController, blight)
{
    public override bool ImplementsImmediateEffect => true;

    public override Routine ImmediateEffect()
    {
        yield return Run(Rules.GenerateFear(this, 2 * NumberOfSpirits));

        foreach (var spirit in SpiritControllers)
        {
            yield return Run(DestroyPresence(this, spirit));
            yield return Do(Rules.PayEnergy(this, spirit, 1));
        }
    }
}
