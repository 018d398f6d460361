using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.VovivarOdozivurirEveviruZodIvezoz;

/// <summary>
/// 2 earth, 1 water: the spirit gains 1 energy. 3 earth, 2 water: it adds 1 presence within range 1. 4 earth, 3 water, 1 moon: it gains
/// 1 major power without forgetting. If it is the serpent itself, the first gift is also for the others with 1 presence in deep slumber,
/// the second for those with 2, the third for those with 3.
/// </summary>
public sealed class SerpentWakesInPowerPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(SpiritController spirit)
    {
        var serpent = spirit as VovivarOdozivurirEveviruZodIvezozSpiritController;

        if (Threshold(0))
        {
            yield return GainEnergy(spirit, 1);

            foreach (var sleeper in serpent?.GetOtherSpiritsWithDeepSlumberPresence(1).ToList() ?? [])
                yield return GainEnergy(sleeper, 1);
        }

        if (Threshold(1))
        {
            int range = Reach(1);
            yield return AddPresence(spirit, range);
            yield return Run(LetShare(serpent, minPresence: 2, SelectSpiritReason.AddPresence, sleeper => AddPresence(sleeper, range)));
        }

        if (Threshold(2))
        {
            yield return Run(GainPowerCardForSpirit(spirit));
            yield return Run(LetShare(serpent, minPresence: 3, SelectSpiritReason.GainPowerCard, sleeper => Run(GainPowerCardForSpirit(sleeper))));
        }
    }

    public Routine GainPowerCardForSpirit(SpiritController spirit)
    {
        yield return GainPowerCard(spirit, Rules.MajorPowerDeck, forgetIfMajor: false);
    }

    private Routine LetShare(
        VovivarOdozivurirEveviruZodIvezozSpiritController? serpent, int minPresence, SelectSpiritReason reason, Func<SpiritController, Handle> gift)
    {
        var sleepers = serpent?.GetOtherSpiritsWithDeepSlumberPresence(minPresence).ToList() ?? [];

        if (sleepers.Count > 0)
            yield return Run(Rules.SelectSpiritsAndDoAction(
                Now.Source, sleepers.Contains, (_, spirit) => Give(gift, spirit), reason, isOptional: true, eliminateOptions: true));
    }

    private static Routine Give(Func<SpiritController, Handle> gift, SpiritController spirit)
    {
        yield return gift(spirit);
    }
}
