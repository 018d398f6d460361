using System.Text;

namespace Quillmarsh.Emberveil.Common;

/// <summary>Questions to sequences, English lists and random draws.</summary>
public static class GenericEnumerationExtensions
{
    /// <summary>"A, B and C". The select function replaces the text of every item, the output function only that of items that exist.</summary>
    public static string ToCommaList<T>(
        this IEnumerable<T>? list,
        bool useWordAnd = false,
        bool useWordOr = false,
        Func<T, string?>? selectPredicate = null,
        Func<T, string?>? outputPredicate = null)
    {
        var items = list?.ToList() ?? [];
        string lastSeparator = (useWordAnd, useWordOr) switch
        {
            (true, true) => " and/or ",
            (true, false) => " and ",
            (false, true) => " or ",
            _ => ", ",
        };

        var text = new StringBuilder();

        for (int i = 0; i < items.Count; i++)
        {
            if (i > 0)
                text.Append(i == items.Count - 1 ? lastSeparator : ", ");

            text.Append(TextOf(items[i]));
        }

        return text.ToString();

        string? TextOf(T item)
        {
            if (selectPredicate != null)
                return selectPredicate(item);

            if (item == null)
                return "null";

            return outputPredicate != null ? outputPredicate(item) : item.ToString();
        }
    }

    /// <summary>One line an item, counted from 0.</summary>
    public static string ToNumberedList<T>(this IEnumerable<T> list) =>
        string.Join('\n', list.Select((item, index) => $"{index}. {item}"));

    public static int? IndexOf<T>(this IEnumerable<T> list, T element)
    {
        int index = 0;

        foreach (var item in list)
        {
            if (EqualityComparer<T>.Default.Equals(item, element))
                return index;

            index++;
        }

        return null;
    }

    /// <summary>
    /// Draws without putting back: one call of the generator an item, so a seed always gives the same items.
    /// Gives everything, in random order, when more is asked for than there is.
    /// </summary>
    public static List<T> TakeRandom<T>(this IEnumerable<T> enumerable, int amount, GameRandom rng)
    {
        var pool = enumerable.ToList();
        var taken = new List<T>();

        while (taken.Count < amount && pool.Count > 0)
        {
            var item = pool[rng.Next(0, pool.Count)];
            taken.Add(item);
            pool.Remove(item);
        }

        return taken;
    }

    public static T? TakeRandomFirstOrDefault<T>(this IEnumerable<T> enumerable, GameRandom rng) =>
        enumerable.TakeRandom(1, rng).FirstOrDefault();

    public static bool ContainsAll<T>(this IEnumerable<T> list, IEnumerable<T> elements) => elements.All(list.Contains);

    /// <summary>The same items, however often each of them occurs.</summary>
    public static bool ContainsOnly<T>(this IEnumerable<T> list, IEnumerable<T> elements) =>
        list.ContainsAll(elements) && elements.ContainsAll(list);

    /// <summary>Like <see cref="ContainsOnly"/>, for sequences that may be missing: two missing ones are the same.</summary>
    public static bool AreSame<T>(this IEnumerable<T>? one, IEnumerable<T>? two)
    {
        if (one == null || two == null)
            return one == null && two == null;

        return one.ContainsOnly(two);
    }

    public static IEnumerable<T> GetEnumerable<T>()
        where T : struct, Enum => Enum.GetValues<T>();

    /// <summary>Every order of the items, the sorted one first.</summary>
    public static List<List<T>> AllPermutations<T>(this IEnumerable<T> sortedList)
        where T : IComparable<T>
    {
        var current = sortedList.Order().ToList();
        var permutations = new List<List<T>>();

        do
            permutations.Add([.. current]);
        while (!current.NextPermutation());

        return permutations;
    }

    /// <summary>Puts the items into their next order. True when there is none: the list already held the last one and stays.</summary>
    public static bool NextPermutation<T>(this IList<T> elements)
        where T : IComparable<T>
    {
        int start = elements.Count - 1;

        while (start > 0 && elements[start].CompareTo(elements[start - 1]) <= 0)
            start--;

        if (start <= 0)
            return true;

        // What follows falls from the start on, so the last item above the one before the start is the next larger one.
        int next = elements.Count - 1;

        while (elements[next].CompareTo(elements[start - 1]) <= 0)
            next--;

        elements.Swap(start - 1, next);

        for (int left = start, right = elements.Count - 1; left < right; left++, right--)
            elements.Swap(left, right);

        return false;
    }
}
