using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.Engine.Play;

/// <summary>Goes for the invaders: it acts where most of their health stands and hits the toughest. Everything else it leaves to chance.</summary>
public sealed class GreedyPlayer(GameController rules, int seed) : RandomPlayer(rules, seed)
{
    /// <summary>Uses up all that it can before it continues.</summary>
    protected override Activation? ChoosePrompt(List<Activation> usable)
    {
        var prompts = usable.FindAll(prompt => prompt is not ContinueActivation);
        return base.ChoosePrompt(prompts.Count > 0 ? FindBest(prompts, CountHealthInReach) : usable);
    }

    protected override bool WantsToSkip(Activation prompt) => false;

    protected override T Choose<T>(Activation prompt, IReadOnlyList<T> choices) =>
        base.Choose(prompt, IsAgainstInvaders(prompt) ? FindBest(choices, choice => CountHealth(choice)) : choices);

    protected override int ChooseNumber(Activation prompt, int least, int most) => most;

    /// <summary>The prompt's own answer kills the toughest invaders that the damage is enough for.</summary>
    protected override void DistributeDamage(DealDamageActivation prompt) => prompt.AutoResolve();

    private static bool IsAgainstInvaders(Activation prompt) => prompt switch
    {
        UsePowerActivation => true,
        SelectPieceActivation piece => piece.SelectPieceReason is not (SelectPieceReason.AddToken or SelectPieceReason.RemoveToken),
        SelectLocationActivation location => location.SelectLocationReason is
            SelectLocationReason.DealDamage or SelectLocationReason.AdditionalDamage or SelectLocationReason.GatherAndDamage
            or SelectLocationReason.RemovingInvaders or SelectLocationReason.ReplacingInvaders or SelectLocationReason.DestroyInvaders
            or SelectLocationReason.PreventRavage or SelectLocationReason.Defend or SelectLocationReason.SelectEffect,
        _ => false,
    };

    private static int CountHealthInReach(Activation prompt) => prompt is UsePowerActivation power ? FindTargets(power).Max(target => CountHealth(target)) : 0;

    private static int CountHealth(object choice) => choice switch
    {
        LandController land => land.AllIslandPieceControllers.Where(piece => piece.IsInvader).Sum(piece => piece.CurrentHealth),
        IslandPieceController { IsInvader: true } piece => piece.CurrentHealth,
        _ => 0,
    };

    private static List<T> FindBest<T>(IReadOnlyList<T> choices, Func<T, int> getValue)
    {
        int best = choices.Max(getValue);
        return [.. choices.Where(choice => getValue(choice) == best)];
    }
}
