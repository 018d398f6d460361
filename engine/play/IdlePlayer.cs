using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.Engine.Play;

/// <summary>Does only what it must, and then the first thing that is legal.</summary>
public sealed class IdlePlayer(GameController rules) : GamePlayer(rules)
{
    /// <summary>Where nothing must be answered and nothing continues, what is left is skipped.</summary>
    protected override Activation? ChoosePrompt(List<Activation> usable) =>
        usable.Find(prompt => !prompt.IsOptional)
        ?? usable.Find(prompt => prompt is StartOfGameActivation or ContinueActivation)
        ?? usable.Find(CanBeSkipped);

    protected override bool WantsToSkip(Activation prompt) => true;

    protected override T Choose<T>(Activation prompt, IReadOnlyList<T> choices) => choices[0];

    protected override int ChooseNumber(Activation prompt, int least, int most) => least;

    private static bool CanBeSkipped(Activation prompt) =>
        prompt is { IsPersistent: false } and not (UsePowerActivation or PlayPowerCardActivation or ScenarioActivation);
}
