using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.Engine.Play;

/// <summary>
/// Goes for the invaders: it acts where most of their health stands and hits the toughest. It also spreads its presence and keeps
/// blight from it, or its games would end before they begin. Everything else it leaves to chance.
/// </summary>
public class GreedyPlayer(GameController rules, int seed) : RandomPlayer(rules, seed)
{
    /// <summary>Uses up all that it can before it continues.</summary>
    protected override Activation? ChoosePrompt(List<Activation> usable)
    {
        var prompts = usable.FindAll(prompt => prompt is not ContinueActivation);
        return base.ChoosePrompt(prompts.Count > 0 ? FindBest(prompts, CountHealthInReach) : usable);
    }

    protected override bool WantsToSkip(Activation prompt) => false;

    protected override T Choose<T>(Activation prompt, IReadOnlyList<T> choices) => base.Choose(prompt, FindBest(choices, choice => Rate(prompt, choice)));

    protected override int ChooseNumber(Activation prompt, int least, int most) => most;

    /// <summary>The prompt's own answer kills the toughest invaders that the damage is enough for.</summary>
    protected override void DistributeDamage(DealDamageActivation prompt) => prompt.AutoResolve();

    /// <summary>Equal for choices that it has no opinion about.</summary>
    internal static int Rate(Activation prompt, object choice) => (prompt, choice) switch
    {
        (SelectGrowthGroupActivation, GrowthGroupController group) => group.GrowthOptionControllers.Count(AddsPresence),
        (MovePresenceActivation, PresenceController presence) => presence.IsOnIsland ? 0 : 1,
        (MovePresenceActivation, LandController land) => -CountHealth(land),
        (SelectLocationActivation { SelectLocationReason: SelectLocationReason.CascadingBlight }, LandController land) =>
            -land.NumberOfBlight - land.NumberOfPresence,
        _ => IsAgainstInvaders(prompt) ? CountHealth(choice) : 0,
    };

    private static bool AddsPresence(GrowthOptionController option) => option.GrowthOption.GrowthType == GrowthType.AddPresence;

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

    private static int CountHealthInReach(Activation prompt) =>
        prompt is UsePowerActivation power ? power.FindTargetsInReach().Max(target => CountHealth(target)) : 0;

    private static int CountHealth(object choice) => choice switch
    {
        LandController land => land.AllIslandPieceControllers.Where(piece => piece.IsInvader).Sum(piece => piece.CurrentHealth),
        IslandPieceController { IsInvader: true } piece => piece.CurrentHealth,
        _ => 0,
    };

    private static List<T> FindBest<T>(IReadOnlyList<T> choices, Func<T, int> rate)
    {
        int best = choices.Max(rate);
        return [.. choices.Where(choice => rate(choice) == best)];
    }
}
