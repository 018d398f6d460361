using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.ShadowsFlickerLikeFlame;

/// <summary>Its powers reach any land with Zezir. For each power, the first time each turn costs 1 energy.</summary>
public sealed class ShadowsFlickerLikeFlameSpiritController : SpiritController
{
    public ShadowsFlickerLikeFlameSpiritController(GameController gameController, Spirit spirit)
        : base(gameController, spirit) => AddToAskList(AskType.ModifiesPowerActivations);

    public override void AddTriggers()
    {
        base.AddTriggers();
        After<UsePowerAction>(HasPaidForTarget, RecordPowerUseResponse);
    }

    public override Routine Setup()
    {
        yield return PlacePresence(FindHighestLand(LandType.Jungle), number: 2);
        yield return PlacePresence(FindStartingLand(5), isHome: false);
    }

    /// <summary>Asked anew after each use of a power: the Zezir may have moved.</summary>
    public override void AskIfModifiesUsePowerActivation(UsePowerActivation activation)
    {
        if (activation.SpiritUsingPower != this)
            return;

        var landsBeyondRange = FindLandsBeyondRange(activation.PowerToUse);

        if (landsBeyondRange.Count == 0)
            activation.RemovePowerTargets(this, clearExtraTargetsOnly: true);
        else
            activation.AddPowerTargets(this, landsBeyondRange, HasReachedFurther(activation.PowerToUse) ? null : 1, extraTargetsOnly: false);
    }

    /// <summary>The power remembers it until the end of the turn.</summary>
    public Routine RecordPowerUseResponse(UsePowerAction p)
    {
        yield return Do(Rules.ModifyPowers(this, [p.PowerToUse], resetPower: false, powerSpeed: null, modifyBySpiritRule: this));
    }

    /// <summary>None for a power that can't be aimed at lands at all.</summary>
    private List<LandController> FindLandsBeyondRange(PowerController power)
    {
        if (power.GetViableSourceLandsForPower().Count == 0)
            return [];

        var landsWithinRange = power.GetPowerTargetChoices();
        return [.. FindLandControllers(land => land.HasZezir && !landsWithinRange.Contains(land))];
    }

    private bool HasReachedFurther(PowerController power) => power.Power.SpiritRuleList.Contains(Spirit);

    private bool HasPaidForTarget(UsePowerAction use) =>
        use.UsePowerActivation?.ExtraPowerTargets.Any(extra => extra.Source == this && extra.Target == use.PowerTarget && extra.EnergyCost != null) == true;
}
