using System.Globalization;

namespace Quillmarsh.Emberveil.Engine.Play;

/// <summary>
/// An answer to every question that may come up. Each choice has an attraction, drawn from a seed and from the names of question and choice.
/// So a plan is a few numbers, and one that differs a little from another answers most questions alike.
/// </summary>
public sealed class Plan
{
    private readonly int _seed;

    /// <summary>Each draws this percentage of the attractions anew.</summary>
    private readonly List<(int Seed, int Percent)> _changes;

    public Plan(int seed)
        : this(seed, [])
    {
    }

    private Plan(int seed, List<(int Seed, int Percent)> changes)
    {
        _seed = seed;
        _changes = changes;
    }

    /// <summary>What <see cref="ToString"/> has written.</summary>
    public static Plan Parse(string text)
    {
        int[] numbers = [.. text.Split(' ').Select(number => int.Parse(number, CultureInfo.InvariantCulture))];
        return new(numbers[0], [.. numbers.Skip(1).Chunk(2).Select(change => (change[0], change[1]))]);
    }

    public override string ToString()
    {
        int[] numbers = [_seed, .. _changes.SelectMany(change => new[] { change.Seed, change.Percent })];
        return string.Join(' ', numbers.Select(number => number.ToString(CultureInfo.InvariantCulture)));
    }

    public Plan Change(int seed, int percent) => new(_seed, [.. _changes, (seed, percent)]);

    /// <summary>The number of the most attractive choice, with what speaks for it anyway.</summary>
    public int Choose(int turn, string question, IReadOnlyList<(string Name, double Bonus)> choices)
    {
        uint questionHash = Mix(2166136261, question);
        int best = 0;
        double most = double.NegativeInfinity;

        for (int i = 0; i < choices.Count; i++)
        {
            double attraction = choices[i].Bonus + GetAttraction(turn, Mix(questionHash, choices[i].Name));

            if (attraction <= most)
                continue;

            best = i;
            most = attraction;
        }

        return best;
    }

    /// <summary>Whether anything would have gone another way. It takes much less time than to play the plan.</summary>
    public bool DiffersFrom(IReadOnlyList<PlannedDecision> decisions) =>
        decisions.Any(decision => Choose(decision.Turn, decision.Question, decision.Choices) != decision.Chosen);

    private double GetAttraction(int turn, uint name)
    {
        for (int i = _changes.Count - 1; i >= 0; i--)
        {
            var (seed, percent) = _changes[i];

            if (Scramble(name, seed) % 100 < percent)
                return Draw(name, seed, turn);
        }

        return Draw(name, _seed, turn);
    }

    /// <summary>Mostly between -1 and 3. Of several such numbers each is the largest equally often; a bonus of 1 nearly triples the chance.</summary>
    private static double Draw(uint name, int seed, int turn)
    {
        double chance = (Scramble(Scramble(name, seed + 1), turn) + 0.5) / (uint.MaxValue + 1.0);
        return -Math.Log(-Math.Log(chance));
    }

    private static uint Mix(uint hash, string text)
    {
        foreach (char character in text)
            hash = (hash ^ character) * 16777619;

        return hash;
    }

    private static uint Scramble(uint hash, int seed)
    {
        hash ^= (uint)seed * 0x9E3779B9;
        hash = (hash ^ (hash >> 16)) * 0x85EBCA6B;
        hash = (hash ^ (hash >> 13)) * 0xC2B2AE35;
        return hash ^ (hash >> 16);
    }
}
