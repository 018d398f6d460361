using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>
/// 1 fear and 2 damage per blight and strife. If that leaves no invaders, add 1 beast. 3 moon, 2 fire: add 1 strife in each of up to 3
/// adjacent lands with invaders.
/// </summary>
public sealed class GrantHatredARavenousFormPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        bool hadInvaders = land.HasInvaders();
        int hatred = land.NumberOfBlight + land.NumberOfStrifes;
        yield return Fear(hatred);
        yield return Damage(2 * hatred);

        if (hadInvaders && !land.HasInvaders())
            yield return Add(land, 1, Beast);

        if (Threshold())
            yield return InLands(
                3,
                Adjacent(land).Where(other => other.HasInvaders()),
                SelectLocationReason.AddingStrife,
                other => Add(other, 1, Strife),
                isOptional: true);
    }
}
