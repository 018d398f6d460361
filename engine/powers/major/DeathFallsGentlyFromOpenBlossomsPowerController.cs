using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>
/// 4 damage. With invaders left, add 1 disease. 3 plant, 2 moon, 1 fire: 3 fear, and add 1 disease in each of 2 adjacent lands with
/// invaders.
/// </summary>
public sealed class DeathFallsGentlyFromOpenBlossomsPowerController(GameController game, BaseController owner, Power power)
    : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return Damage(4);

        if (land.HasInvaders())
            yield return Add(land, 1, Disease);

        if (!Threshold())
            yield break;

        yield return Fear(3);
        yield return InLands(
            2, Adjacent(land).Where(other => other.HasInvaders()), SelectLocationReason.AddingDisease, other => Add(other, 1, Disease));
    }
}
