using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

// The words for what lasts until the end of the turn. Its source is the power itself, which a loaded game finds again.
public partial class PowerController
{
    protected Handle SkipInvaderActions(LandController land) => Run(Rules.CreateSkipInvaderActionsStatusEffect(this, land));

    /// <summary>Nobody builds in the land.</summary>
    protected Handle PreventBuilds(LandController land) => Run(Rules.CreateCancelBuildStatusEffect(
        this, buildTypesCancelled: null, targetTypesCancelled: null, zezirOutnumberTownsAndCities: false, land, normalActionsOnly: false));

    /// <summary>More health for pieces of the kind while they are in the land.</summary>
    protected Handle AdjustHealth(LandController land, int change, PieceKind kind) =>
        Run(Rules.CreateAdjustHealthStatusEffect(this, change, kind.IslandPieceType, [land], perStrife: false, minimumHealth: null, allInvaders: false));

    /// <summary>All powers of the spirit reach further, or only toward lands of one type.</summary>
    protected Handle ExtendRange(SpiritController spirit, int by, TargetType? onlyTo = null) =>
        Run(Rules.CreateModifyRangeStatusEffect(this, [spirit], by, onlyTo));

    /// <summary>The next powers of the spirit, as many as said, can be used in this phase: as fast ones, as slow ones, or without a speed as either.</summary>
    protected Handle ChangeSpeed(SpiritController spirit, int times, bool? isFast = null) =>
        Run(Rules.CreateModifyPowerSpeedStatusEffect(this, spirit, isFast, times));

    /// <summary>The owner uses this power again for free before any other, on any target or on one of those given. A repeat allows no further one.</summary>
    protected Handle RepeatThis(IEnumerable<PowerTargetController>? on = null, int times = 1) => IsRepeating()
        ? Handle.Done
        : Run(Rules.CreateRepeatPowerStatusEffect(
            this, Owner, numberOfUses: times, payCostToRepeat: false, specificPower: Power, allowedTargets: on?.ToList(), onlyAllowRepeats: true));

    /// <summary>The spirit may use power cards again this turn. A repeat allows no further one.</summary>
    protected Handle LetRepeatCards(SpiritController spirit, int times, bool payCost, int? maxCost = null) => IsRepeating()
        ? Handle.Done
        : Run(Rules.CreateRepeatPowerStatusEffect(this, spirit, times, payCost, maxCost, powerCardOnly: true));

    /// <summary>
    /// The power reacts to actions that concern its target: override <see cref="CheckReflectionCriteria"/> and <see cref="React"/>.
    /// Without a number it reacts to all of them.
    /// </summary>
    protected Handle KeepWatch(TriggerTiming timing, int? times = null, bool useElements = false) =>
        Run(Rules.CreateReflectionStatusEffect(this, this, Owner, timing, Now.Target!, useElements, times));
}
