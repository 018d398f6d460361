using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Play;

/// <summary>
/// Tries a power on copies of the game, one target after the other, until there is one on which it finds something to do. So whoever offers powers
/// knows it before they are used, whatever their rules are. The game must stand between two steps.
/// </summary>
public sealed class PowerTrial(UsePowerActivation prompt)
{
    private readonly Queue<PowerTargetController> _targets = new(prompt.FindTargetsInReach());

    public UsePowerActivation Prompt => prompt;

    /// <summary>None until it is known.</summary>
    public bool? CanDoSomething { get; private set; }

    /// <summary>Tries one target. It takes a few milliseconds.</summary>
    public void Step()
    {
        if (CanDoSomething != null)
            return;

        if (!_targets.TryDequeue(out var target))
            CanDoSomething = false;
        else if (FindsSomething(target))
            CanDoSomething = true;
    }

    /// <summary>It needn't come to its end: what it does or asks first is enough. A copy that can't be played proves nothing.</summary>
    private bool FindsSomething(PowerTargetController target)
    {
        UsePowerAction? use = null;
        OneUse? player = null;
        var driver = new GameDriver(GameCopy.Of(prompt.Rules.Game), rules => player = new(rules, prompt.PowerToUse, target), isContinuing: true);
        driver.Rules.AddTrigger<UsePowerAction>(null, _ => use == null, Remember, TriggerTiming.Before, TriggerPriority.High);

        while (!driver.IsOver && !player!.IsAtALoss && use is not { IsFinished: true } && use?.Deeds.Any(IsProof) != true)
            driver.Step();

        return use is not { IsFinished: true } || use.Deeds.Any(deed => IsProof(deed) || deed is AddStatusEffectAction { StatusEffectController.CanMatter: true });

        Routine Remember(UsePowerAction action)
        {
            use = action;
            yield break;
        }
    }

    /// <summary>Whether something that lasts is good for anything is only known when the power has been used. Defence is good for nothing without a ravage.</summary>
    private static bool IsProof(BaseController deed) => deed is not (AddStatusEffectAction or MessageAction or DefendAction { Rules.CanRavageThisTurn: false });

    /// <summary>Uses one power on one target, and answers nothing else.</summary>
    private sealed class OneUse(GameController rules, PowerController power, PowerTargetController target) : GamePlayer(rules)
    {
        /// <summary>The power isn't on offer.</summary>
        public bool IsAtALoss { get; private set; }

        protected override Activation? ChoosePrompt(List<Activation> usable)
        {
            var next = usable.Find(prompt => prompt is StartOfGameActivation) ?? usable.Find(prompt => (prompt as UsePowerActivation)?.PowerToUse.Identifier == power.Identifier);
            IsAtALoss = next == null;
            return next;
        }

        protected override bool WantsToSkip(Activation prompt) => false;

        protected override T Choose<T>(Activation prompt, IReadOnlyList<T> choices) =>
            choices.FirstOrDefault(choice => (choice as BaseController)?.Identifier == target.Identifier) ?? choices[0];

        protected override int ChooseNumber(Activation prompt, int least, int most) => most;
    }
}
