using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.VovivarOdozivurirEveviruZodIvezoz;

/// <summary>Defend 2 there and in each adjacent land, 1 more for each presence in deep slumber.</summary>
public sealed class ElementalAegisPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        int sleeping = (Owner as VovivarOdozivurirEveviruZodIvezozSpiritController)?.GetNumberOfPresenceOnDeepSlumberTrack() ?? 0;
        yield return Defend(Adjacent(land).Prepend(land), 2 + sleeping);
    }
}
