namespace Quillmarsh.Stage;

/// <summary>What a routine can wait for besides other routines and tweens.</summary>
public static class Wait
{
    /// <summary>After the frame was drawn.</summary>
    public static Handle EndOfFrame => Runner.EndOfFrame;

    /// <summary>Scaled time; zero = one frame.</summary>
    public static Handle? Seconds(float seconds) => Stage.Current.Routines.Seconds(seconds);

    /// <summary>Tested every frame; costs none if the condition holds already.</summary>
    public static Handle Until(Func<bool> condition)
    {
        if (condition())
            return Handle.Done;

        return Stage.Current.Routines.Start(Test(condition));
    }

    private static Routine Test(Func<bool> condition)
    {
        do
            yield return null;
        while (!condition());
    }
}
