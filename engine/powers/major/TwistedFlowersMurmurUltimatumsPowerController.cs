using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>4 fear. Add 1 strife. At terror level 2 or higher, remove 2 invaders. 3 plant, 2 moon, 1 sun: 3 more fear, and 3 damage.</summary>
public sealed class TwistedFlowersMurmurUltimatumsPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        bool isThreat = Threshold();
        yield return Fear(isThreat ? 7 : 4);
        yield return Add(land, 1, Strife);

        if (Rules.TerrorLevel >= 2)
            yield return Remove(land, 2, Invader);

        if (isThreat)
            yield return Damage(3);
    }
}
