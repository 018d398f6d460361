/*
 * Turns prompts into question texts and named, weighted choices, and lets the plan pick among
 * them. Prompts, skips, targets and numbers all go through FindBest, which logs what it asked and
 * what was taken. Plan.DiffersFrom can put that log to another plan without a game. The plan
 * hashes questions and names, so changing either text changes the answers of existing plans.
 */
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.Engine.Play;

/// <summary>Keeps to a plan. What is mostly good has a bonus, so that most plans make some sense.</summary>
public class PlannedPlayer(GameController rules, Plan plan) : GamePlayer(rules)
{
    /// <summary>
    /// Added to an attraction mostly between -1 and 3: against a single other prompt without a
    /// bonus, continuing still wins about 12% of the time.
    /// </summary>
    private const double DislikeOfContinuing = -2;
    private const double DislikeOfSkipping = -2;
    private const double LikingForTheMost = 2;
    private const double LikingForStrongTargets = 0.4;

    private readonly List<PlannedDecision> _decisions = [];

    /// <summary>Those that left a choice.</summary>
    public IReadOnlyList<PlannedDecision> Decisions => _decisions;

    protected Plan Plan { get; set; } = plan;

    /// <summary>
    /// The question is the state alone, so within one turn and state a prompt keeps its attraction
    /// while the offer around it changes.
    /// </summary>
    protected override Activation? ChoosePrompt(List<Activation> usable) =>
        FindBest($"{Rules.Game.State?.StateType}", usable, GetName, prompt => prompt is ContinueActivation ? DislikeOfContinuing : 0);

    protected override bool WantsToSkip(Activation prompt) =>
        FindBest(GetQuestion(prompt), [false, true], skips => skips ? "skip" : "answer", skips => skips ? DislikeOfSkipping : 0);

    protected override T Choose<T>(Activation prompt, IReadOnlyList<T> choices) =>
        FindBest(GetQuestion(prompt), choices, choice => ChoiceNames.Of(choice), choice => GetBonus(prompt, choice));

    /// <summary>
    /// From 0 to 3 the choices are 0, 1, 2 and 3, and the bonus gives 3 a chance of about 71%.
    /// </summary>
    protected override int ChooseNumber(Activation prompt, int least, int most) => least >= most
        ? least
        : FindBest(GetQuestion(prompt), [.. Enumerable.Range(least, most - least + 1)], number => $"{number}", number => number == most ? LikingForTheMost : 0);

    /// <summary>
    /// Growth is left to the plan alone. Elsewhere a target with 5 health gets 0.4 * 5 = 2, and a
    /// rating below zero becomes a malus.
    /// </summary>
    private static double GetBonus(Activation prompt, object choice) =>
        prompt is SelectGrowthGroupActivation ? 0 : LikingForStrongTargets * GreedyPlayer.Rate(prompt, choice);

    /// <summary>The same question of another power is another one.</summary>
    private static string GetQuestion(Activation prompt) =>
        $"{prompt.GetType().Name} {(prompt as UsePowerActivation)?.PowerToUse.Identifier ?? prompt.SourcePowerController?.Identifier}";

    private static string GetName(Activation prompt) => prompt switch
    {
        UsePowerActivation power => power.PowerToUse.Identifier ?? "",
        PlayPowerCardActivation card => card.PowerCardToPlay.Identifier ?? "",
        ContinueActivation => "continue",
        _ => ChoiceNames.Of(prompt),
    };

    private T FindBest<T>(string question, IReadOnlyList<T> choices, Func<T, string> getName, Func<T, double> getBonus)
    {
        // A forced answer is neither put to the plan nor logged.
        if (choices.Count == 1)
            return choices[0];

        (string Name, double Bonus)[] named = [.. choices.Select(choice => (getName(choice), getBonus(choice)))];
        int chosen = Plan.Choose(Rules.TurnIndex, question, named);
        _decisions.Add(new(Rules.TurnIndex, question, named, chosen));
        return choices[chosen];
    }
}
