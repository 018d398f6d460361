/*
 * Lets the player choose between moving an explorer out and 2 fear. Neither option sets a
 * condition, so the fear can be taken even with explorers there.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>Push 1 explorer, or 2 fear.</summary>
public sealed class DelusionsOfDangerPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return Choose(
            Option("Push 1 {Explorer}", () => Push(land, 1, Explorer)),
            Option("2 {Fear}", () => Fear(2)));
    }
}
