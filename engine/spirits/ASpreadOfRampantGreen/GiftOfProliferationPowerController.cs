using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.ASpreadOfRampantGreen;

/// <summary>The spirit adds 1 presence to a land within range 1 of its presence.</summary>
public sealed class GiftOfProliferationPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(SpiritController spirit)
    {
        yield return AddPresence(spirit, Reach(1));
    }
}
