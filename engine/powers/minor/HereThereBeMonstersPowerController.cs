using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>Push up to 1 explorer, town or Zezir. 2 fear, with beasts 3.</summary>
public sealed class HereThereBeMonstersPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return PushUpTo(land, 1, Explorer, Town, Zezir);
        yield return Fear(2);

        if (land.HasBeasts)
            yield return Fear(1);
    }
}
