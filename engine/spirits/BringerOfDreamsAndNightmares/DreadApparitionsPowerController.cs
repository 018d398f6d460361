/*
 * Puts a watch on the land and then makes 1 fear. Each fear action that passes
 * CheckReflectionCriteria reaches React, which defends the land by the same amount.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.BringerOfDreamsAndNightmares;

/// <summary>This turn, defend 1 for each fear that powers make there, except for destroyed towns and cities. 1 fear.</summary>
public sealed class DreadApparitionsPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    public override bool CheckReflectionCriteria(
        BaseController? source, ReflectionStatusEffectController sourceEffect, GameAction? action, PowerTargetController? originalTarget, bool useElements) =>
        action is AdjustFearGeneratedAction { IsFromDestroyingTownsOrCities: false, AmountOfFearBeingGenerated: > 0, LandGeneratingFear: { } land } fear
        && land == originalTarget
        && (fear.SourceUsePowerAction != null || fear.SourcePowerController != null);

    /// <summary>Its own fear already counts.</summary>
    protected override Routine Use(LandController land)
    {
        // The watch must stand before the fear is made, or that 1 would add no defence.
        yield return KeepWatch(TriggerTiming.After);
        yield return Fear(1);
    }

    protected override Routine React(ReflectionStatusEffectController effect, GameAction action)
    {
        // Both casts rest on CheckReflectionCriteria, which lets only fear actions for the watched
        // land through: 2 fear there gives defend 2.
        yield return Defend((LandController)effect.PowerTarget!, ((AdjustFearGeneratedAction)action).AmountOfFearBeingGenerated);
    }
}
