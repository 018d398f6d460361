using System.Collections;
using System.Diagnostics.CodeAnalysis;

namespace Quillmarsh.Emberveil.Common;

/// <summary>Changes lists in place and builds texts from them.</summary>
public static class GenericListExtensions
{
    public static string ToRecursiveString<T>(this IEnumerable<T> list, string separator = ", ") => string.Join(separator, list);

    /// <summary>The texts of all items behind one opening, or another text when they come to nothing.</summary>
    public static string PrintElements<T>(this IEnumerable<T> list, Func<T, int, string?> format, string ifSome = "", string ifNone = "")
    {
        string text = string.Concat(list.Select(format));
        return text.Length == 0 ? ifNone : ifSome + text;
    }

    /// <summary>From the end, with one call of the generator for each place but the first, so a seed always gives the same order.</summary>
    [return: NotNullIfNotNull(nameof(list))]
    public static IList<T>? Shuffle<T>(this IList<T>? list, GameRandom? rng)
    {
        if (list == null || rng == null)
            return list;

        for (int left = list.Count; left > 1;)
        {
            int drawn = rng.Next(left--);
            list.Swap(left, drawn);
        }

        return list;
    }

    public static void Swap<T>(this IList<T> list, int index1, int index2) =>
        (list[index1], list[index2]) = (list[index2], list[index1]);

    /// <summary>Changes the list itself.</summary>
    public static IList<T> Replace<T>(this IList<T> list, T fromItem, T toItem)
    {
        for (int i = 0; i < list.Count; i++)
            if (EqualityComparer<T>.Default.Equals(list[i], fromItem))
                list[i] = toItem;

        return list;
    }

    /// <summary>Leaves the sequence as it is and gives a changed copy.</summary>
    public static T[] Replace<T>(this IEnumerable<T> list, Func<T, bool> replacementCriteria, Func<T, T> replacement) =>
        [.. list.Select(item => replacementCriteria(item) ? replacement(item) : item)];

    /// <summary>Walks a copy, so the action may change the collection.</summary>
    public static void ForEach<T>(this IEnumerable<T> collection, Action<T> doAction)
    {
        foreach (var item in collection.ToList())
            doAction(item);
    }

    public static List<TResult> ForEach<T, TResult>(this IEnumerable<T> list, Func<T, TResult> doAction) => [.. list.Select(doAction)];

    public static bool IsSubsetOf<T>(this IEnumerable<T> smaller, IEnumerable<T> larger) => larger.ContainsAll(smaller);

    public static List<T> CastEnumerable<T>(this IEnumerable source) => [.. source.Cast<T>()];
}
