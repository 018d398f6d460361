using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>The spirit gains 3 different elements of its choice. If it is another spirit, you gain them, too.</summary>
public sealed class ElementalBoonPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(SpiritController spirit)
    {
        yield return ChooseElements(spirit, 3, spirit, Owner);
    }
}
