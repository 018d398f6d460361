/*
 * Small helpers for whole numbers that stand on their own and keep no state. Only ToOrdinalString
 * relies on the tables of words, and it finds them by position.
 */
namespace Quillmarsh.Emberveil.Common;

/// <summary>Comparisons that are false for a missing number, limits and ordinal words.</summary>
public static class GenericIntegerExtensions
{
    /// <summary>
    /// The index is the number itself. The entries for 1 to 9 also serve as the second half of
    /// words such as "Forty-Second".
    /// </summary>
    private static readonly string[] Ordinals =
    [
        "Zeroth", "First", "Second", "Third", "Fourth", "Fifth", "Sixth", "Seventh", "Eighth", "Ninth", "Tenth", "Eleventh", "Twelfth",
        "Thirteenth", "Fourteenth", "Fifteenth", "Sixteenth", "Seventeenth", "Eighteenth", "Nineteenth",
    ];

    /// <summary>From 20 on.</summary>
    private static readonly string[] OrdinalTens =
        ["Twentieth", "Thirtieth", "Fortieth", "Fiftieth", "Sixtieth", "Seventieth", "Eightieth", "Ninetieth", "Hundredth"];

    /// <summary>
    /// Starts at 20, hence the index is the tens digit less 2. It needs no entry for 100, which
    /// OrdinalTens covers.
    /// </summary>
    private static readonly string[] Tens = ["Twenty", "Thirty", "Forty", "Fifty", "Sixty", "Seventy", "Eighty", "Ninety"];

    /// <summary>
    /// Negating this is not the same as asking for less or equal: for null the negation is true,
    /// the other comparison false.
    /// </summary>
    public static bool HasValueGreaterThan(this int? number, int x) => number > x;

    public static bool HasValueGreaterThanOrEqualTo(this int? number, int x) => number >= x;

    public static bool HasValueLessThan(this int? number, int x) => number < x;

    public static bool HasValueLessThanOrEqualTo(this int? number, int x) => number <= x;

    public static bool HasValueEqualTo(this int? number, int x) => number == x;

    /// <summary>Calls the action with 0 up to, but not including, the number.</summary>
    public static void For(this int number, Action<int> doAction)
    {
        // Zero and negative numbers run nothing.
        for (int i = 0; i < number; i++)
            doAction(i);
    }

    public static bool IsEven(this int number) => int.IsEvenInteger(number);

    public static bool IsOdd(this int number) => int.IsOddInteger(number);

    /// <summary>Limits a change so that what it changes stays within its bounds; the upper one wins.</summary>
    public static int KeepWithinAdjustmentRange(this int adjustment, int baseValue, int? minimumValue = null, int? maximumValue = null)
    {
        // With a base of 3 and a minimum of 0, a change of -5 becomes -3.
        if (minimumValue is { } minimum)
            adjustment = Math.Max(adjustment, minimum - baseValue);

        // Comes second so that the maximum wins when the bounds conflict: base 5, minimum 8 and
        // maximum 6 turn 1 into 3, then back into 1.
        if (maximumValue is { } maximum)
            adjustment = Math.Min(adjustment, maximum - baseValue);

        return adjustment;
    }

    /// <summary>
    /// The order of cases matters: 10 must be caught below 20, or its index into OrdinalTens would
    /// be -1. 40 gives "Fortieth", 42 gives "Forty-Second", and 100 is the last with a word of its
    /// own.
    /// </summary>
    public static string ToOrdinalString(this int number) => number switch
    {
        < 0 or > 100 => "nth",
        < 20 => Ordinals[number],
        _ when number % 10 == 0 => OrdinalTens[(number / 10) - 2],
        _ => $"{Tens[(number / 10) - 2]}-{Ordinals[number % 10]}",
    };
}
