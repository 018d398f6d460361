namespace Quillmarsh.Emberveil.Engine.Controller;

// What the player has decided comes from the client as plain information. Each kind of prompt says what it takes from it.
public abstract partial class Activation
{
    /// <summary>
    /// Without information it is a skip, or the click that is all that some prompts ask for: those take nothing. Everybody else
    /// hands it on to his GiveInfo.
    /// </summary>
    public abstract void TakeAnswer(IReadOnlyList<object?>? information);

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
