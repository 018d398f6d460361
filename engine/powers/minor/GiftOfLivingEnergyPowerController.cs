using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>The spirit gains 1 energy, 1 more if it is another spirit, and 1 more if you have at least 2 sacred sites.</summary>
public sealed class GiftOfLivingEnergyPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(SpiritController spirit)
    {
        int energy = 1;

        if (spirit != Owner)
            energy++;

        if (FindLandControllers(land => Rules.DoesLandContainSacredSiteOfSpirit(land, Owner, forPowerTargeting: false)).Count() >= 2)
            energy++;

        yield return GainEnergy(spirit, energy);
    }
}
