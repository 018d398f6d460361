using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Play;

/// <summary>
/// Decides in place of a person. It answers prompts and leaves it to whoever runs the game to proceed them, so the same
/// players sit at a game without a screen and at one that is watched.
/// </summary>
public abstract class GamePlayer(GameController rules) : IDecider
{
    protected GameController Rules => rules;

    /// <summary>Answers one of the prompts on offer, which is then ready to proceed. None when the player would rather wait.</summary>
    public Activation? Answer(IEnumerable<Activation> offered)
    {
        List<Activation> usable = [.. offered.Where(CanAnswer)];

        if (usable.Count == 0 || ChoosePrompt(usable) is not { } prompt)
            return null;

        prompt.AnswerBy(this);
        prompt.HasViewGivenInfo = true;
        return prompt;
    }

    /// <summary>There is at least one.</summary>
    protected abstract Activation? ChoosePrompt(List<Activation> usable);

    /// <summary>Asked only where the rules allow it.</summary>
    protected abstract bool WantsToSkip(Activation prompt);

    /// <summary>There is at least one choice.</summary>
    protected abstract T Choose<T>(Activation prompt, IReadOnlyList<T> choices)
        where T : notnull;

    protected abstract int ChooseNumber(Activation prompt, int least, int most);

    protected virtual void DistributeDamage(DealDamageActivation prompt) => prompt.AutoResolve();

    bool IDecider.WantsToSkip(Activation prompt) => WantsToSkip(prompt);
    T IDecider.Choose<T>(Activation prompt, IReadOnlyList<T> choices) => Choose(prompt, choices);
    int IDecider.ChooseNumber(Activation prompt, int least, int most) => ChooseNumber(prompt, least, most);
    void IDecider.DistributeDamage(DealDamageActivation prompt) => DistributeDamage(prompt);

    /// <summary>Cards are never taken back: two players could play and take back for ever.</summary>
    private static bool CanAnswer(Activation prompt) => prompt is { CanBeUsedByView: true, HasAnswer: true } and not UnplayPowerCardActivation;
}
