/*
 * Lets a test act as a rule of the game without a card behind it. The constructor puts the given
 * questions on the ask list, and the overrides then answer from properties that the test sets in
 * an object initializer. Most answers stay the same however often they are asked, but the damage
 * increase is handed out once and then cleared.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Tests.Engine.Invaders;

/// <summary>A rule that changes others. It answers only what a test has it say.</summary>
internal sealed class RuleStub : BaseController
{
    /// <summary>
    /// Runs before the object initializer, so the questions are registered while the answers are
    /// still unset.
    /// </summary>
    public RuleStub(GameController gameController, params AskType[] questions)
        : base(gameController)
    {
        foreach (var question in questions)
            AddToAskList(question);
    }

    public override BaseModel? BaseModel => null;

    public bool? IsSimultaneous { get; init; }
    public bool? ShouldBuild { get; init; }
    public List<DamageTargetController>? RavageTargets { get; init; }
    public List<LandController>? SourcesToAdd { get; init; }
    public List<LandController>? SourcesToRemove { get; init; }
    public Func<LocationController?, int?>? HealthOnLeaving { get; init; }
    /// <summary>
    /// Not nullable, unlike the other numbers: left unset, it answers 0 and not null.
    /// </summary>
    public int MoreBlight { get; init; }

    /// <summary>Given once, like the real ones.</summary>
    public int? MoreDamage { get; set; }

    public override bool? AskIfZezirDealSimultaneousDamage(LandController land) => IsSimultaneous;

    public override bool? AskIfShouldBuildInLand(LandController land) => ShouldBuild;

    /// <summary>
    /// Fixed at false, whatever RavageTargets holds; the targets themselves come from
    /// GetChangedRavageTargets.
    /// </summary>
    public override bool? AskIfRavageTargetShouldBeChanged(LandController land) => false;

    public override List<DamageTargetController>? GetChangedRavageTargets(LandController land) => RavageTargets;

    public override List<LandController>? AskForExploreSourcesToAdd(BaseController? source) => SourcesToAdd;

    public override List<LandController>? AskForExploreSourcesToRemove(BaseController? source) => SourcesToRemove;

    public override int? AskForBlightCardBlightedIslandNumberPerPlayerAdjustment(BlightCardController blightCard) => MoreBlight;

    /// <summary>
    /// Only the origin counts for the answer. Without a function it is null, not 0.
    /// </summary>
    public override int? AskForIslandPieceHealthAdjustment(
        IslandPieceController piece, LocationController? origin, LocationController? destination, int strifeAdded, int strifeRemove) =>
        HealthOnLeaving?.Invoke(origin);

    public override int? AskForDamageIncrease(BaseController? source, List<DamageSourceController> damageSources)
    {
        // Copied before it is cleared: with 1 set, the first call returns 1 and the next one null,
        // until a test sets it again.
        int? increase = MoreDamage;
        MoreDamage = null;
        return increase;
    }
}
