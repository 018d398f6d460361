/*
 * Lets the player start the game and then runs the routines that Rules holds for that moment. The
 * two constructors differ only in taking one source or several, and the rest of the setup is
 * passed on to the base.
 */
namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>The player begins to play: everything that has waited for it runs now.</summary>
public class StartOfGameActivation : Activation
{
    public StartOfGameActivation(
        GameController gameController,
        BaseController? source,
        IEnumerable<SpiritController>? decisionMakers,
        bool isPersistent,
        bool isExclusive,
        bool isOptional,
        bool isGrowthIcon,
        bool skipToAutoResolve)
        : base(gameController, source, decisionMakers, isPersistent, isExclusive, isOptional, isGrowthIcon, skipToAutoResolve)
    {
    }

    public StartOfGameActivation(
        GameController gameController,
        IEnumerable<BaseController> sources,
        IEnumerable<SpiritController>? decisionMakers,
        bool isPersistent,
        bool isExclusive,
        bool isOptional,
        bool isGrowthIcon,
        bool skipToAutoResolve)
        : base(gameController, sources, decisionMakers, isPersistent, isExclusive, isOptional, isGrowthIcon, skipToAutoResolve)
    {
    }

    /// <summary>
    /// Constant, so start prompts share one identity whatever their sources or decision makers.
    /// </summary>
    public override string ActivationString => "StartOfGame-";

    public override void TakeAnswer(IReadOnlyList<object?>? information)
    {
    }

    protected override Routine DoActivation()
    {
        // Withdrawn first, so the prompt is no longer on offer while the start routines run,
        // including any prompts they raise.
        DeactivateSelf();
        yield return Run(Rules.RunStartOfGameRoutines());
    }
}
