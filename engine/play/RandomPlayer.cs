using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.Engine.Play;

/// <summary>
/// Gives any legal answer. It keeps no state: the answer follows from the seed, the moment in the game and the question alone.
/// So a game that is loaded again gets the same answers as the first time.
/// </summary>
public class RandomPlayer(GameController rules, int seed) : GamePlayer(rules)
{
    protected override Activation? ChoosePrompt(List<Activation> usable) => Pick(usable, "prompt", ChoiceNames.Of);

    protected override bool WantsToSkip(Activation prompt) => Pick(4, $"skip {ChoiceNames.Of(prompt)}") == 0;

    protected override T Choose<T>(Activation prompt, IReadOnlyList<T> choices) => Pick(choices, prompt.GetType().Name, choice => ChoiceNames.Of(choice));

    protected override int ChooseNumber(Activation prompt, int least, int most) =>
        least >= most ? least : least + Pick(most - least + 1, $"number {ChoiceNames.Of(prompt)}");

    /// <summary>Point by point, so that every legal distribution can come up.</summary>
    protected override void DistributeDamage(DealDamageActivation prompt)
    {
        var distribution = new OrderedDictionary<DamageTargetController, int>();

        for (int point = 0; point < prompt.FullDamageAmount && prompt.GetViableDamageTargets(distribution) is { Count: > 0 } targets; point++)
        {
            var target = Pick(targets, $"damage {point}", ChoiceNames.Of);
            distribution[target] = distribution.GetValueOrDefault(target) + 1;
        }

        prompt.GiveInfo(distribution);
    }

    /// <summary>By name and not by position: the order may be another one after loading. Choices of one name are alike.</summary>
    protected T Pick<T>(IReadOnlyList<T> choices, string question, Func<T, string> getName)
    {
        if (choices.Count == 1)
            return choices[0];

        var named = choices.Select(choice => (Choice: choice, Name: getName(choice))).OrderBy(choice => choice.Name, StringComparer.Ordinal).ToList();
        return named[Pick(named.Count, question, named.Select(choice => choice.Name))].Choice;
    }

    private int Pick(int count, string question, IEnumerable<string>? names = null)
    {
        uint hash = Mix(2166136261, $"{seed}/{Rules.TurnIndex}/{Rules.Game.State?.StateType}/{question}");

        foreach (string name in names ?? [])
            hash = Mix(hash, name);

        hash ^= hash >> 15;
        hash *= 2246822519;
        return (int)((hash ^ (hash >> 13)) % (uint)count);
    }

    private static uint Mix(uint hash, string text)
    {
        foreach (char character in text)
            hash = (hash ^ character) * 16777619;

        return hash;
    }
}
