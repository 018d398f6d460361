using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

// Which rule that players know by name is behind what happens. This only answers: no rule of the game depends on it.
public partial class GameController
{
    private readonly Dictionary<(AskType Question, BaseController Controller), Func<NamedRule?>> _rulesOfAnswers = [];

    /// <summary>Rules whose work has begun and not ended, each within the one before it.</summary>
    private readonly List<NamedRule> _rulesAtWork = [];

    /// <summary>Of the rule that registers at the moment.</summary>
    private Func<NamedRule?>? _findRegistering;

    /// <summary>Everything that happens now happens because of it. None while the game goes its usual way.</summary>
    public NamedRule? RuleAtWork => _rulesAtWork.Count == 0 ? null : _rulesAtWork[^1];

    /// <summary>Triggers and answers that are registered meanwhile belong to the rule.</summary>
    internal void RegisterFor(Func<NamedRule?> findRule, Action register)
    {
        var outer = _findRegistering;
        _findRegistering = findRule;
        register();
        _findRegistering = outer;
    }

    /// <summary>For work that no trigger sets off.</summary>
    internal Routine WorkFor(NamedRule? rule, Routine work)
    {
        BeginWork(rule);
        yield return Run(work);
        EndWork(rule);
    }

    /// <summary>
    /// The rule that brings the action about, those that have changed its numbers, and those without which it couldn't happen at all. Asked
    /// before the action, and again when it has happened.
    /// </summary>
    public IEnumerable<NamedRule> FindRulesBehind(GameAction action)
    {
        var rules = FindRulesInNumbers(action);

        if (!IsSeen(action))
            return rules;

        if (action.IsFinished)
            return rules.Concat(action.RulesBefore);

        return RuleAtWork is { } rule ? rules.Prepend(rule) : rules;
    }

    /// <summary>All that happens while a power is being used comes from that, whatever it names as its source.</summary>
    private void RememberDeed(BaseController deed)
    {
        foreach (var action in _unresolvedGameActions)
            if (action is UsePowerAction { IsFinished: false } use)
                use.AddDeed(deed);
    }

    /// <summary>
    /// Energy is paid for the use, and another speed lent to it, which may be used up then. Powers also go through lands without anything that they
    /// could remove or hurt.
    /// </summary>
    private static bool IsWithoutEffect(GameAction action) => action
        is PayEnergyAction or ModifyPowersAction or ExpireStatusEffectAction or MovePiecesAction { PieceMovements.Count: 0 } or DealDamageAction { DamageDistribution.Count: 0 };

    /// <summary>Others prepare something, write it down or tell of it themselves.</summary>
    private static bool IsSeen(GameAction action) => action is not (
        RuleAction or RunStateAction or ChangeStateAction or CompleteSetupAction or ModifyPowersAction or ExpireStatusEffectAction or MessageAction or GameOverAction
        or CancelAction { GameAction: GameOverAction });

    private IEnumerable<NamedRule> FindRulesInNumbers(GameAction action) => action switch
    {
        RavageAction { IsFinished: false } ravage => FindRulesBehindRavage(ravage.LandBeingRavaged),
        BuildAction { IsFinished: false } build => FindAnswering(AskType.ShouldBuildInLand, rule => rule.AskIfShouldBuildInLand(build.LandTargetForInvaderAction) == true),
        PlayPowerCardAction { IsFinished: false } play =>
            FindAnswering(AskType.EnergyCostAdjustment, rule => rule.AskForEnergyCostAdjustment(play, play.PowerCardController) is not (null or 0)),
        UsePowerAction { IsFinished: false } use => FindRulesBehindPower(use),
        GainEnergyAction { IsFinished: false, IsFromPresenceTrack: true } =>
            FindAnswering(AskType.SpiritEnergyPerTurnAdjustment, static rule => rule.AskForSpiritEnergyPerTurnAdjustment() is not (null or 0)),
        FlipCardAction { IsFinished: true, CardBeingFlipped: BlightCardController card } =>
            FindAnswering(AskType.BlightCardBlightedIslandNumberPerPlayerAdjustment, rule => rule.AskForBlightCardBlightedIslandNumberPerPlayerAdjustment(card) is not (null or 0)),
        FlipCardAction { IsFinished: true, CardBeingFlipped: InvaderCardController card } => FindLevelsBehind(level => level.HasChangedOrder(card)),
        DealDamageAction { IsFinished: true } damage => FindLevelsBehind(level => damage.DamageTargets.OfType<IslandPieceController>().Any(level.HasSaved)),
        AdjustFearGeneratedAction { IsFinished: true, AmountOfFearBeingGenerated: > 0 } => FindLevelsBehind(static level => level.HasHeldBackFearCard()),
        _ => [],
    };

    private void BeginWork(NamedRule? rule)
    {
        if (rule != null)
            _rulesAtWork.Add(rule);
    }

    private void EndWork(NamedRule? rule)
    {
        if (rule != null)
            _rulesAtWork.RemoveAt(_rulesAtWork.LastIndexOf(rule));
    }

    private IEnumerable<NamedRule> FindRulesBehindRavage(LandController land) =>
    [
        .. FindAnswering(AskType.DamageAmountAdjustment, rule => land.Invaders.Any(invader => rule.AskForDamageAmountAdjustment(invader) is not (null or 0))),

        // Powers that defend a land have just been used there.
        .. FindAnswering(AskType.DefenseValueAdjustment, rule => rule is not StatusEffectController && rule.AskForDefenseValueAdjustment(land) is not (null or 0)),
        .. FindAnswering(AskType.ChangeRavageTarget, rule => rule.AskIfRavageTargetShouldBeChanged(land) == true),
        .. FindAnswering(AskType.ZezirSimultaneousDamage, rule => land.HasZezir && rule.AskIfZezirDealSimultaneousDamage(land) == true),
    ];

    private IEnumerable<NamedRule> FindRulesBehindPower(UsePowerAction use)
    {
        var power = use.PowerToUse;
        var rules = new List<NamedRule?>();

        if (!power.Power.Speed && IsCurrentState(StateType.FastPower))
            rules.AddRange(FindAnswering(AskType.PowerSpeed, rule => rule.AskForPowerSpeed(use, power) == true));

        if (use.PowerTarget is LandController { IsOcean: true } ocean)
            rules.AddRange(FindAnswering(AskType.LandInPlay, rule => rule.AskIfLandIsInPlay(use, ocean) == true));

        if (power.RangeSacredSite && use is { SourceLand: { } site, SpiritUsingPower: { } spirit, PowerTarget: LandController target } && !IsInRangeOfUsualSite(power, spirit, target))
            rules.AddRange(FindAnswering(AskType.SacredSite, rule => rule.AskIfContainsSacredSite(spirit, site, forPowerTargeting: true) == true));

        rules.AddRange(use.UsePowerActivation?.ExtraPowerTargets.Where(extra => extra.Target == use.PowerTarget).Select(static extra => extra.Source.UsualRule) ?? []);

        // A repeat is what the player does, not what is left of the power.
        return rules.OfType<NamedRule>().Where(rule => rule.Owner != power);
    }

    /// <summary>Then it doesn't matter that a rule makes more of another land.</summary>
    private bool IsInRangeOfUsualSite(PowerController power, SpiritController spirit, LandController target)
    {
        var sites = power.GetViableSourceLandsForPower().Where(land => land.PresenceOfSpirit(spirit, forPowerTargeting: true, inPlayOnly: true) >= 2);
        return GetLandsWithinRange(power, sites, GetPowerRange(power, power)).Contains(target);
    }

    private IEnumerable<NamedRule> FindAnswering(AskType question, Func<BaseController, bool> isBehind) =>
        FindControllersInList(question, isBehind)
            .Select(controller => _rulesOfAnswers.TryGetValue((question, controller), out var findRule) ? findRule() : controller.UsualRule)
            .OfType<NamedRule>();

    private IEnumerable<NamedRule> FindLevelsBehind(Func<AdversaryLevelController, bool> isBehind) =>
        AdversaryController?.LevelsInPlay.Where(isBehind).Select(static level => level.UsualRule).OfType<NamedRule>() ?? [];
}
