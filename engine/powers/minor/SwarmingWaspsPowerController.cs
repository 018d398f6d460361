using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>Add 1 beast. Or with a beast there, push up to 2 explorers.</summary>
public sealed class SwarmingWaspsPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return Choose(
            Option(FirstLine, () => Add(land, 1, Beast)),
            Option(LastLine, () => PushUpTo(land, 2, Explorer), when: () => land.HasBeasts));
    }
}
