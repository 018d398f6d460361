using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>
/// Add 1 strife. Each invader with strife deals its damage to others. 3 sun, 2 fire, 1 air: instead, a ravage here hits the invaders of
/// adjacent lands.
/// </summary>
public sealed class InstrumentsOfTheirOwnRuinPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        if (Threshold())
        {
            yield return Run(Rules.CreateChangeRavageTargetStatusEffect(this, changeToAdjacentInvaders: true, land));
            yield break;
        }

        yield return Add(land, 1, Strife);
        yield return DamageFrom(land.Invaders.Where(invader => invader.HasStrife));
    }
}
