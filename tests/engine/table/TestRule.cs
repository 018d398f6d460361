/*
 * Lets a test hook one prepared answer into the rules. The constructor keeps the answer and
 * registers this controller for the given questions; the overrides then hand the answer out when
 * the rules ask. Nearly all of them cast it with "as", so an answer of another type becomes null
 * instead of an exception. An int fits range, defence and energy alike, so the registered
 * questions must tell them apart.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Tests.Engine;

/// <summary>A rule that changes other rules: it gives one answer to the questions that it is registered for.</summary>
internal sealed class TestRule : BaseController
{
    /// <summary>
    /// Not readonly, because AskForDamageIncrease uses it up. It may be null from the start.
    /// </summary>
    private object? _answer;

    public TestRule(GameController game, object? answer, params AskType[] questions)
        : base(game)
    {
        _answer = answer;

        foreach (var question in questions)
            AddToAskList(question);
    }

    /// <summary>By how much a move or strife changes the health of a piece.</summary>
    public delegate int HealthChange(IslandPieceController piece, LocationController? origin, LocationController? destination, int strifesAdded);

    public override BaseModel? BaseModel => null;

    public override bool? AskIfLandIsInPlay(BaseController? source, LandController land) => _answer as bool?;

    public override bool? AskIfLandCanBeRavaged(LandController landController) => _answer as bool?;

    public override bool? AskIfShouldReplaceEnding(EndingResult endingResult) => _answer as bool?;

    public override bool? AskIfPowerMeetsElementalThreshold(PowerController power) => _answer as bool?;

    public override bool? AskIfContainsSacredSite(SpiritController spirit, LandController land, bool forPowerTargeting) => _answer as bool?;

    public override bool? AskIfZezirDealSimultaneousDamage(LandController land) => _answer as bool?;

    public override bool? AskIfShouldBuildInLand(LandController land) => _answer as bool?;

    /// <summary>
    /// The answer must be a boxed LandType; the number behind the enum value would give null.
    /// </summary>
    public override LandType? AskForLandType(LandController land) => _answer as LandType?;

    public override int? AskPowerRange(BaseController? source, PowerController power) => _answer as int?;

    public override int? AskForDefenseValueAdjustment(LandController land) => _answer as int?;

    public override int? AskForSpiritEnergyPerTurnAdjustment() => _answer as int?;

    public override int? AskForBlightCardBlightedIslandNumberPerPlayerAdjustment(BlightCardController blightCard) => _answer as int?;

    /// <summary>
    /// Works out its answer per call, so the test must pass a HealthChange; a Func with the same
    /// parameters would not match. Strife arrives as a net number: one added and two removed give
    /// -1.
    /// </summary>
    public override int? AskForIslandPieceHealthAdjustment(
        IslandPieceController piece, LocationController? origin, LocationController? destination, int strifeAdded, int strifeRemove) =>
        (_answer as HealthChange)?.Invoke(piece, origin, destination, strifeAdded - strifeRemove);

    /// <summary>Any answer will do, also no.</summary>
    public override bool? AskIfRavageTargetShouldBeChanged(LandController land) => false;

    public override List<DamageTargetController>? GetChangedRavageTargets(LandController land) => _answer as List<DamageTargetController>;

    public override List<LandController>? AskForExploreSourcesToAdd(BaseController? source) => _answer as List<LandController>;

    public override List<LandController>? AskForExploreSourcesToRemove(BaseController? source) => _answer as List<LandController>;

    /// <summary>Given once, like the real ones.</summary>
    public override int? AskForDamageIncrease(BaseController? source, List<DamageSourceController> damageSources)
    {
        // Read before it is cleared: an answer of 2 gives 2 on the first call and null on the
        // second. Clearing also empties the answer for the other questions of this rule.
        int? increase = _answer as int?;
        _answer = null;
        return increase;
    }
}
