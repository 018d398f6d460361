using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.VovivarOdozivurirEveviruZodIvezoz;

/// <summary>You gain 3 energy. 1 presence of the spirit moves from the island to deep slumber; the spirit gains 1 element of its choice and 1 energy.</summary>
public sealed class AbsorbEssencePowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(SpiritController spirit)
    {
        yield return GainEnergy(Owner, 3);

        if (Owner is VovivarOdozivurirEveviruZodIvezozSpiritController serpent)
            yield return WithPieces(
                1,
                spirit.PresenceOnIsland,
                SelectPieceReason.MovePresence,
                presence => Run(serpent.MovePresenceToDeepSlumber(Now.Source, (PresenceController)presence)));

        yield return ChooseElements(spirit, 1, spirit);
        yield return GainEnergy(spirit, 1);
    }
}
