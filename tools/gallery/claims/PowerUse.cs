/*
 * Tries a power out in copies of the game and compares a snapshot from just before its use with
 * one from just after. The public method goes through the targets in reach, and for each through
 * seeds 1 to 12, until one try shows a change. Each try has its own driver and a player that
 * steers towards this power and target. Two triggers on the use fill the locals that end the loop.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Play;

namespace Quillmarsh.Emberveil.Gallery;

/// <summary>Uses a power in copies of the game, on one target after the other, and looks whether anything has changed then besides its price.</summary>
internal static class PowerUse
{
    /// <summary>Whoever must choose between two effects may choose the one that does nothing.</summary>
    private const int Attempts = 12;

    /// <summary>
    /// Both searches stop at the first try that changes something. Without a target in reach the
    /// answer is false.
    /// </summary>
    public static bool ChangesSomething(UsePowerActivation power) =>
        power.FindTargetsInReach().Exists(target => Enumerable.Range(1, Attempts).Any(seed => ChangesSomething(power, target, seed)));

    private static bool ChangesSomething(UsePowerActivation power, PowerTargetController target, int seed)
    {
        Snapshot? before = null;
        bool? isChanged = null;
        var driver = new GameDriver(GameCopy.Of(power.GameController!.Game), rules => new User(rules, seed, power.PowerToUse.Identifier!, target.Identifier!), isContinuing: true);
        // Only the first use is looked at: once the snapshot exists, the condition no longer
        // holds.
        driver.Rules.AddTrigger<UsePowerAction>(null, _ => before == null, _ => Look(() => before = new(driver.Rules)), TriggerTiming.Before, TriggerPriority.Low);
        // FindGains leaves out the energy of the spirit that uses the power, because the price
        // changes it too. Energy gained is therefore searched for among the deeds.
        driver.Rules.AddTrigger<UsePowerAction>(
            null,
            _ => isChanged == null,
            use => Look(() => isChanged = before!.FindGains(new(driver.Rules), use).Any() || use.HasSubActions(static action => action is ModifyPowersAction) || use.Deeds.Any(static deed => deed is GainEnergyAction)),
            TriggerTiming.After,
            TriggerPriority.High);

        while (!driver.IsOver && isChanged == null)
            driver.Step();

        // If the game ends before the comparison, the result is still null and counts as a change.
        return isChanged != false;
    }

    /// <summary>
    /// An iterator runs its body only when it is stepped through, so the look happens when the
    /// trigger's routine is driven, not when it is made.
    /// </summary>
    private static Routine Look(Action look)
    {
        look();
        yield break;
    }

    /// <summary>Answers all that the power asks as well as it can.</summary>
    private sealed class User(GameController rules, int seed, string power, string target) : GreedyPlayer(rules, seed)
    {
        protected override Activation? ChoosePrompt(List<Activation> usable) =>
            usable.Find(static question => question is StartOfGameActivation || question.IsWaiting)
            ?? usable.Find(question => (question as UsePowerActivation)?.PowerToUse.Identifier == power)
            ?? base.ChoosePrompt(usable);

        protected override bool WantsToSkip(Activation prompt) => false;

        /// <summary>
        /// Aims only while the target is among the choices; otherwise the greedy player decides.
        /// </summary>
        protected override T Choose<T>(Activation prompt, IReadOnlyList<T> choices) =>
            prompt is UsePowerActivation && choices.FirstOrDefault(choice => (choice as BaseController)?.Identifier == target) is { } aimed ? aimed : base.Choose(prompt, choices);
    }
}
