namespace Quillmarsh.Emberveil.Engine.Controller;

// What the player has decided comes from the client as plain information. Each kind of prompt says what it takes from it.
public abstract partial class Activation
{
    /// <summary>
    /// Without information it is a skip, or the click that is all that some prompts ask for: those take nothing. Everybody else
    /// hands it on to his GiveInfo.
    /// </summary>
    public abstract void TakeAnswer(IReadOnlyList<object?>? information);

    /// <summary>False where nothing on offer could be taken at the moment.</summary>
    public virtual bool HasAnswer => true;

    /// <summary>What the player chooses from. None where he can only say yes, or take the one thing that is meant.</summary>
    public virtual IReadOnlyList<object> FindChoices() => [];

    /// <summary>Where the chosen thing can go, for those who ask for that, too.</summary>
    public virtual IReadOnlyList<object> FindTargets(object choice) => [];

    /// <summary>For those who play without a screen. Whoever takes more than one of the choices says here what he needs.</summary>
    public virtual void AnswerBy(IDecider decider)
    {
        if (FindChoices() is { Count: > 0 } choices)
            TakeAnswer(IsOptional && decider.WantsToSkip(this) ? null : [decider.Choose(this, choices)]);

        // Whoever adds a question is told in its first game, or that would wait for ever.
        if (GetWarningOutput() is { } missing)
            throw new NotSupportedException($"Nobody can answer a {GetType().Name} without a screen: {missing}. It needs {nameof(FindChoices)} or {nameof(AnswerBy)}.");
    }

    /// <summary>None for a skip.</summary>
    protected T? TakeFirst<T>(IReadOnlyList<object?>? information)
        where T : class
    {
        if (information is not [{ } first, ..])
            return null;

        if (first is not T)
            Log.Error($"{GetType().Name} takes a {typeof(T).Name} for an answer, but was given {first}.");

        return first as T;
    }
}
