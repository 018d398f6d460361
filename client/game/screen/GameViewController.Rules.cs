using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

// Whenever a rule of a kingdom, a scenario, a spirit or a card is behind what happens, the player reads its name.
public partial class GameViewController
{
    /// <summary>Under way, and nothing has come of it yet.</summary>
    private UsePowerAction? _idleUse;

    private void NameRules(GameAction action)
    {
        if (IsGuided || GameController is not { } rules || HUDView?.RuleNotices is not { } notices)
            return;

        if (action is ChangeStateAction)
            notices.BeginStep();

        // It says more about the rule than its name.
        if (action is MessageAction && rules.RuleAtWork is { } told)
            notices.TakeAsTold(told);

        foreach (var rule in rules.FindRulesBehind(action))
            notices.Tell(rule, (action as RavageAction ?? action.SourceRavageAction) is { } ravage && Marks?.IsOnRightSide(ravage.LandBeingRavaged) == true, FindLands(action));
    }

    /// <summary>A power may be spent where it finds nothing to do. The player learns it while he can still take it back.</summary>
    private void FollowPower(GameAction action, bool isDone)
    {
        if (!IsWithoutEffect(action))
            NoticeEffect();

        if (action is not UsePowerAction use)
            return;

        if (isDone && _idleUse == use && !IsGuided)
            HUDView?.RuleNotices?.Tell(new(use.PowerToUse, use.PowerToUse.Title ?? "", "It found nothing to do there. Undo takes it back."));

        _idleUse = isDone ? null : use;
    }

    /// <summary>
    /// All that happens while the power is at work comes from it, whatever it names as its source. What makes the use possible comes before:
    /// another speed, for instance, and the permission for it that is used up.
    /// </summary>
    private void NoticeEffect()
    {
        if (_idleUse is { PowerToUse.IsResolving: true })
            _idleUse = null;
    }

    /// <summary>Powers also pay, and go through lands without anything that they could remove or hurt.</summary>
    private static bool IsWithoutEffect(GameAction action) =>
        action is PayEnergyAction or MovePiecesAction { PieceMovements.Count: 0 } or DealDamageAction { DamageDistribution.Count: 0 };

    /// <summary>Where the rule makes a difference. A land that is being ravaged is lit already.</summary>
    private static IEnumerable<LandController> FindLands(GameAction action) => action switch
    {
        CancelAction { GameAction: { } cancelled } => FindLands(cancelled),
        RavageAction => [],
        InvaderAction invaders => [invaders.LandTargetForInvaderAction],
        AddBlightAction blight => [blight.LandDestination],
        MovePiecesAction move => move.PieceDestinations.OfType<LandController>(),
        DestroyPiecesAction destruction => destruction.PieceFromLocations.Values.OfType<LandController>(),
        _ => [],
    };

    /// <summary>The player has to answer for the rule, and perhaps reads its name in the question.</summary>
    private void NameRule(IReadOnlyList<Activation> questions)
    {
        // Who leaves out what a power offers him knows that nothing has come of it.
        NoticeEffect();

        if (IsGuided || GameController?.RuleAtWork is not { } rule || HUDView?.RuleNotices is not { } notices)
            return;

        // The hint names the rules of kingdoms and scenarios itself.
        if (questions.Any(question => question.SourceController is GameModifierController source && source == rule.Owner)
            || questions.Any(question => FindView(question)?.GetHintText(question)?.Contains(rule.Title, StringComparison.Ordinal) == true))
            notices.TakeAsTold(rule);
        else
            notices.Tell(rule);
    }
}
