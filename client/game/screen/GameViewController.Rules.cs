using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

// Whenever a rule of a kingdom, a scenario, a spirit or a card is behind what happens, the player reads its name.
public partial class GameViewController
{
    /// <summary>The last power that was spent for nothing, with what the player reads.</summary>
    private NamedRule? _spentPower;

    /// <summary>Named for something that has not happened yet, and may still be stopped.</summary>
    private readonly Dictionary<GameAction, List<NamedRule>> _rulesAhead = [];

    private void NameRules(GameAction action)
    {
        if (IsGuided || GameController is not { } rules || HUDView?.RuleNotices is not { } notices)
            return;

        if (action is ChangeStateAction)
        {
            notices.BeginStep();
            _rulesAhead.Clear();
        }

        // It says more about the rule than its name.
        if (action is MessageAction && rules.RuleAtWork is { } told)
            notices.TakeAsTold(told);

        if (action is CancelAction { IsFinished: true, GameAction: { } stopped } && _rulesAhead.Remove(stopped, out var idle))
            idle.ForEach(rule => notices.TakeBack(rule, FindLands(stopped)));

        List<NamedRule> behind = [.. rules.FindRulesBehind(action)];

        foreach (var rule in behind)
            notices.Tell(rule, (action as RavageAction ?? action.SourceRavageAction) is { } ravage && Marks?.IsOnRightSide(ravage.LandBeingRavaged) == true, FindLands(action));

        if (action.IsFinished)
            _rulesAhead.Remove(action);
        else if (behind.Count > 0)
            _rulesAhead[action] = behind;
    }

    /// <summary>A power may be spent where it finds nothing to do. The player learns it while he can still take it back.</summary>
    private void NameIdlePower(GameAction action)
    {
        if (action is not UsePowerAction { Deeds.Count: 0 } use || IsGuided)
            return;

        _spentPower = new(use.PowerToUse, use.PowerToUse.Title ?? "", "It found nothing to do there. Undo takes it back.");
        HUDView?.RuleNotices?.Tell(_spentPower);
    }

    /// <summary>With its last power a phase may end, and something hidden be turned over.</summary>
    private void ForgetSpentPower()
    {
        if (_spentPower is not { } spent || _savePolicy is not { HasUndo: false })
            return;

        _spentPower = null;
        HUDView?.RuleNotices?.Withdraw(spent);
    }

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
