/*
 * Holds each notice on the screen against the changes that its rule made in the same step. Before
 * takes a snapshot for each action, and After compares it with a new one and books the changes in
 * _deeds under the rules behind the action. Meanwhile Listen and Forget keep in _told which rules
 * the screen has named and which lands it lit. EndStep brings the two together, makes the claims
 * and clears both, so a notice may come before or after its deed within a step.
 */
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.View;

namespace Quillmarsh.Emberveil.Gallery;

/// <summary>A rule that is named must have changed something in that step, and in each land that it lights.</summary>
internal sealed class NoticeCheck : ClaimCheck
{
    /// <summary>
    /// EndStep does not clear it, as an action may still be under way when a step ends. After takes
    /// each entry out.
    /// </summary>
    private readonly Dictionary<GameAction, (Snapshot Before, NamedRule? Rule, int Size)> _running = [];

    /// <summary>What each rule has changed in this step.</summary>
    private readonly Dictionary<NamedRule, HashSet<object>> _deeds = [];
    private readonly HashSet<UsePowerAction> _useful = [];
    private readonly Dictionary<NamedRule, (int Times, HashSet<LandController> Lands)> _told = [];
    private readonly Dictionary<NamedRule, string> _moments = [];

    /// <summary>Rules that only change a number of what happens, until it has happened.</summary>
    private readonly List<(NamedRule Rule, GameAction Action)> _numbers = [];

    public NoticeCheck(GameViewController screen, ClaimTable table, Func<string> nameMoment)
        : base(screen, table, nameMoment)
    {
        // Notices come as events of the strip and not through the methods of ClaimCheck, so the
        // strip has to exist by now.
        screen.HUDView!.RuleNotices!.Told += Listen;
        screen.HUDView.RuleNotices.TakenBack += Forget;
    }

    /// <summary>
    /// The rule at work is noted at the start, since another may be at work by the time the action
    /// is done.
    /// </summary>
    public override void Before(GameAction action) => _running[action] = (new(Rules), Rules.RuleAtWork, Measure(action));

    public override void After(GameAction action)
    {
        if (!_running.Remove(action, out var known))
            return;

        // These three kinds of action count as a change by themselves, so they prove their rule
        // even where the two snapshots are alike.
        List<object> changes = [.. known.Before.FindChanges(new(Rules)), .. action is ModifyPowersAction or ScenarioUniqueAction or RemoveInvaderCardSlotAction ? new[] { action } : []];

        if (known.Rule is { } rule)
            AddDeed(rule, action, changes);

        // Such a rule is proven once its action is done, as the action itself is added to the
        // changes. A lit land still has to be among them.
        foreach (var (behind, _) in _numbers.Where(number => number.Action == action))
            AddDeed(behind, action, changes.Append(action));

        // Credits each use of a power in the chain of sources, for IsUseful. Payments and expiring
        // effects are left out, or a power would seem useful by its price alone.
        if (action is not (PayEnergyAction or ExpireStatusEffectAction) && changes.Count > 0)
            _useful.UnionWith(action.FindTypeInSourceChain<UsePowerAction>());
    }

    public override void EndStep()
    {
        // The end of the game cuts off what is under way.
        foreach (var (rule, action) in _numbers)
            if (Rules.IsGameOver && Rules.UnresolvedGameActions.Contains(action))
                AddDeed(rule, action, action is InvaderAction invaders ? [action, invaders.LandTargetForInvaderAction] : [action]);

        foreach (var (rule, (_, lands)) in _told)
        {
            // An entry alone proves nothing, since AddDeed makes one even for an action without
            // changes.
            bool isProven = _deeds.TryGetValue(rule, out var changes) && changes.Count > 0;
            Add($"Notice: {rule.Title}", isProven, _moments[rule]);

            foreach (var land in lands)
                Add("Notice lights a land", changes?.Contains(land) == true, $"{rule.Title} in {land.ShortTitle}, {_moments[rule]}");
        }

        _told.Clear();
        _deeds.Clear();
        _moments.Clear();
        _numbers.Clear();
        _useful.Clear();
    }

    /// <summary>Without the rule something else would happen.</summary>
    private bool IsNeeded(NamedRule rule, GameAction action) => action switch
    {
        RavageAction ravage => ravage.LandInvaders.Any(),
        BuildAction build => !build.LandTargetForInvaderAction.HasInvaders(),
        UsePowerAction use => IsNeeded(rule, use),
        _ => true,
    };

    /// <summary>The power may reach its target anyway.</summary>
    private bool IsNeeded(NamedRule rule, UsePowerAction use)
    {
        // A target that this rule offers as an extra needs the rule only if the usual range does
        // not hold the same target.
        if (use.UsePowerActivation is { } question && question.ExtraPowerTargets.Any(extra => extra.Target == use.PowerTarget && extra.Source.UsualRule == rule))
            return !question.PowerTargetsWithinRange.Contains(use.PowerTarget);

        // If the power needs no sacred site, or the rule does not make the source land one, there
        // is nothing to weigh below and the rule counts as needed.
        if (use is not { PowerToUse: { RangeSacredSite: true } power, SourceLand: { } source, SpiritUsingPower: { } spirit, PowerTarget: LandController target }
            || rule.Owner.AskIfContainsSacredSite(spirit, source, forPowerTargeting: true) != true)
            return true;

        // Without the rule, lands with two or more presence of the spirit are the sites to start
        // from. If the target is in range of one of them, the rule was not needed.
        var sites = Rules.IslandController.LandControllers.Where(land => land.PresenceOfSpirit(spirit, forPowerTargeting: true, inPlayOnly: true) >= 2);
        return !Rules.GetLandsWithinRange(power, sites, Rules.GetPowerRange(power, power)).Contains(target);
    }

    /// <summary>Rules change some actions before they happen.</summary>
    private static int Measure(GameAction action) => action switch
    {
        AddBlightAction blight => blight.AmountOfBlight,
        DestroyPiecesAction destruction => destruction.PiecesBeingDestroyed.Count,
        DealDamageAction damage => damage.DamageDistribution.Sum(static share => share.Value),
        MovePiecesAction move => move.PieceMovements.Count,
        _ => 0,
    };

    /// <summary>Something came of it besides its price.</summary>
    private bool IsUseful(UsePowerAction use) =>
        _useful.Contains(use) || _running[use].Before.FindGains(new(Rules), use).Any();

    private void AddDeed(NamedRule rule, GameAction? action, IEnumerable<object> changes)
    {
        if (!_deeds.TryGetValue(rule, out var known))
            _deeds[rule] = known = [];

        known.UnionWith(changes);

        // What was prevented leaves no trace in the snapshots, so the lands that were spared are
        // booked instead, or the cancelled action itself. This lets a notice that lights them be
        // true.
        if (action is CancelAction { GameAction: var cancelled })
            known.UnionWith(cancelled switch
            {
                InvaderAction invaders => [invaders.LandTargetForInvaderAction],
                AddBlightAction blight => [blight.LandDestination],
                DestroyPiecesAction destruction => destruction.PieceFromLocations.Values.OfType<object>().Append(cancelled),
                _ => [cancelled],
            });
    }

    private void Listen(NamedRule rule, IReadOnlyList<LandController> lands)
    {
        // The last unresolved action is taken as the one that the notice is about. For a rule that
        // ran before it, Measure has to differ from the size at the start: blight of 2 then and 1
        // now counts, 2 and 2 does not.
        var action = Rules.UnresolvedGameActions.LastOrDefault();

        // This notice claims the opposite, that the power came to nothing. It is judged at once
        // and kept out of _told, where EndStep would look for a change.
        if (action is UsePowerAction { IsFinished: true } use && rule.Owner == use.PowerToUse && rule.Text.Contains("nothing to do", StringComparison.Ordinal))
        {
            Add($"Notice: {rule.Text}", !IsUseful(use), $"{rule.Title} on {use.PowerTarget.Title}, {NameMoment()}");
            return;
        }

        // The player reads whose question it is.
        if (Screen.FindActivations<Activation>().Any(static question => question.IsWaiting))
            AddDeed(rule, null, [rule]);
        else if (action != null && Rules.RuleAtWork != rule && (action.RulesBefore.Contains(rule) ? _running[action].Size != Measure(action) : IsNeeded(rule, action)))
            _numbers.Add((rule, action));

        // Only the first notice of a rule in a step sets the moment. The tuple is a copy, so the
        // new count is written back below, while the set of lands is shared.
        if (!_told.TryGetValue(rule, out var known))
            (known.Lands, _moments[rule]) = ([], $"{NameMoment()}, {rule.Text}, {action?.GetType().Name} {(action?.IsFinished == true ? "after" : "before")}");

        known.Lands.UnionWith(lands);
        _told[rule] = (known.Times + 1, known.Lands);
    }

    private void Forget(NamedRule rule, IReadOnlyList<LandController> lands)
    {
        // Nothing is left to take back for a notice that EndStep or Listen has already judged.
        if (!_told.TryGetValue(rule, out var known))
            return;

        known.Lands.ExceptWith(lands);

        // When the last notice of a rule is taken back, the rule goes too, and EndStep makes no
        // claim about it.
        if (known.Times > 1)
            _told[rule] = (known.Times - 1, known.Lands);
        else
            _told.Remove(rule);
    }
}
