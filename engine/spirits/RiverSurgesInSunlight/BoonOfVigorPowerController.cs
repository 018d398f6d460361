using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.RiverSurgesInSunlight;

/// <summary>You gain 1 energy; another spirit gains 1 for each power card that it has played this turn.</summary>
public sealed class BoonOfVigorPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(SpiritController spirit)
    {
        yield return GainEnergy(spirit, spirit == Owner ? 1 : Rules.GetPowerCardsPlayedThisTurn(spirit).Count);
    }
}
