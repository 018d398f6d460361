using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>2 damage per blight there, 1 per blight in adjacent lands. 3 earth, 2 fire: repeat this power on an adjacent land.</summary>
public sealed class TheLandThrashesInFuriousPainPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return Damage((2 * land.NumberOfBlight) + Adjacent(land).Sum(other => other.NumberOfBlight));

        if (Threshold())
            yield return RepeatThis(on: Adjacent(land));
    }
}
