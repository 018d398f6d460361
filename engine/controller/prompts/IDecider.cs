namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>Somebody who plays without a screen. Each prompt asks him for what it needs.</summary>
public interface IDecider
{
    /// <summary>Ask only where the rules allow it.</summary>
    bool WantsToSkip(Activation prompt);

    /// <summary>Give at least one choice.</summary>
    T Choose<T>(Activation prompt, IReadOnlyList<T> choices)
        where T : notnull;

    int ChooseNumber(Activation prompt, int least, int most);

    void DistributeDamage(DealDamageActivation prompt);

    List<T> ChooseSome<T>(Activation prompt, IReadOnlyList<T> choices, int? least, int? most)
        where T : notnull
    {
        List<T> left = [.. choices];
        List<T> chosen = [];

        for (int wanted = ChooseNumber(prompt, least ?? 0, most ?? choices.Count); chosen.Count < wanted; left.Remove(chosen[^1]))
            chosen.Add(Choose(prompt, left));

        return chosen;
    }
}
