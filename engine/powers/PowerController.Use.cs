using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

// From the call of the rules to the text of the power, which a class of its own writes down in the words of the other files.
public partial class PowerController
{
    private PowerUse? _use;

    /// <summary>The use under way. It begins with the first step of its routine: creating a routine runs nothing.</summary>
    protected PowerUse Now => _use ?? throw new InvalidOperationException($"{Identifier} is not being used: its words work only inside its routines.");

    public virtual Routine UsePower(
        BaseController source,
        PowerTargetController target,
        Dictionary<ElementType, int>? elementsInUse,
        bool shouldSpendEnergy,
        LandController? sourceLand,
        List<PowerTargetController>? extraTargets) =>
        During(
            new PowerUse(source, target, elementsInUse, shouldSpendEnergy, sourceLand, extraTargets)
            {
                Owner = OwnerSpiritController,
                Decider = OwnerSpiritController,
                IsRepeat = source is UsePowerAction { IsBeingRepeated: true },
            },
            () => target is LandController land ? Use(land) : Use((SpiritController)target));

    /// <summary>What the power does to a land.</summary>
    protected virtual Routine Use(LandController land) => throw CreateUndefinedError();

    /// <summary>What the power does to a spirit.</summary>
    protected virtual Routine Use(SpiritController spirit) => throw CreateUndefinedError();

    /// <summary>For a power that keeps watch (see <see cref="KeepWatch"/>): whether an action concerns it. Asked about every action of the game.</summary>
    public virtual bool CheckReflectionCriteria(
        BaseController? source, ReflectionStatusEffectController sourceEffect, GameAction? action, PowerTargetController? originalTarget, bool useElements)
    {
        Log.Warning($"{GetType().Name}.{nameof(CheckReflectionCriteria)}() was called but not implemented.");
        return false;
    }

    public virtual Routine PerformReflectionResponse(
        BaseController source,
        ReflectionStatusEffectController sourceEffect,
        GameAction action,
        PowerTargetController? originalTarget,
        bool useElements,
        SpiritController spiritWithPower) =>
        During(
            new PowerUse(source, originalTarget) { Owner = spiritWithPower, Decider = spiritWithPower },
            () => React(sourceEffect, action));

    /// <summary>What a power that keeps watch does when an action concerns it. Its words act on the target of the original use.</summary>
    protected virtual Routine React(ReflectionStatusEffectController effect, GameAction action)
    {
        Log.Warning($"{GetType().Name}.{nameof(PerformReflectionResponse)}() was called but not implemented.");
        yield return null;
    }

    /// <summary>A use may lie within another one: a power that keeps watch reacts to its own next use, too.</summary>
    private Routine During(PowerUse use, Func<Routine> work)
    {
        var outer = _use;
        _use = use;

        try
        {
            yield return Run(work());
        }
        finally
        {
            _use = outer;
        }
    }

    private NotImplementedException CreateUndefinedError() =>
        new($"Power not defined: {Identifier}. You probably need to create a {Identifier}PowerController class.");
}
