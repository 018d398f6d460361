using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

// Whenever a rule of a kingdom, a scenario, a spirit or a card is behind what happens, the player reads its name.
public partial class GameViewController
{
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
            notices.Tell(rule, (action as RavageAction ?? action.SourceRavageAction) is { } ravage && Marks?.IsOnRightSide(ravage.LandBeingRavaged) == true);
    }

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
