/*
 * Pure helpers for parsing, searching and wording text; the class holds no state but a fixed list
 * of prefixes. The wording methods build on one another: the singular or plural choice serves the
 * word pairs, and these and the number text make up the phrase for a count of cards. Letter tests
 * and the choice of article work on plain English spelling.
 */
using System.Globalization;

namespace Quillmarsh.Emberveil.Common;

/// <summary>Reads numbers from texts and puts English sentences together.</summary>
public static class GenericStringExtensions
{
    private static readonly string[] VowelSounds = ["a", "e", "i", "o", "u", "hour"];

    public static int ToInt(this string? input, int onFail = 0)
    {
        // Null gives 0 whatever onFail is; onFail answers for text that is no int, such as "",
        // "1.5" or a number too large.
        if (input == null)
            return 0;

        return int.TryParse(input, NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) ? number : onFail;
    }

    /// <summary>Makes one blank of up to eight.</summary>
    public static string TrimExtraSpaces(this string input) => input.Replace("  ", " ").Replace("  ", " ").Replace("  ", " ");

    /// <summary>Where a text begins in another one; what is found once is not searched again.</summary>
    public static List<int> AllIndexesOf(this string str, string? value)
    {
        // An empty value would be found at every position without moving the search on, so the
        // loop below would never end.
        if (string.IsNullOrEmpty(value))
            throw new ArgumentException("The string to find may not be empty");

        var indexes = new List<int>();

        // The search goes on behind the match, so matches never overlap: "aa" in "aaaa" gives 0
        // and 2.
        for (int i = str.IndexOf(value, StringComparison.Ordinal); i >= 0; i = str.IndexOf(value, i + value.Length, StringComparison.Ordinal))
            indexes.Add(i);

        return indexes;
    }

    public static string ToString_NumberOrNo(this int number) => number == 0 ? "no" : number.ToString();

    public static string ToString_CardOrCards(this int number) => number.ToString_SingularOrPlural("card", "cards");

    public static string ToString_TargetOrTargets(this int number) => number.ToString_SingularOrPlural("target", "targets");

    public static string ToString_IsOrAre(this int number) => number.ToString_SingularOrPlural("is", "are");

    /// <summary>
    /// Only 1 is singular; 0 takes the plural, which fits "no cards".
    /// </summary>
    public static string ToString_SingularOrPlural(this int number, string singular, string plural) => number == 1 ? singular : plural;

    /// <summary>"are no cards", "is 1 Fear card".</summary>
    public static string ToString_NumberOfCards(this int number, string? type = null, bool cardsSuffix = true)
    {
        string text = $"{number.ToString_IsOrAre()} {number.ToString_NumberOrNo()}";

        if (type != null)
            text += " " + type;

        return cardsSuffix ? $"{text} {number.ToString_CardOrCards()}" : text;
    }

    public static string AorAn(this string str) => (str.StartsWithVowelSound() ? "an " : "a ") + str;

    /// <summary>
    /// The prefixes are lower case and compared ordinally, so the text is lowered first: "Hour"
    /// matches "hour".
    /// </summary>
    public static bool StartsWithVowelSound(this string str) => str.ToLowerInvariant().StartsWith(VowelSounds);

    public static bool StartsWith(this string str, IEnumerable<string> starters) =>
        starters.Any(starter => str.StartsWith(starter, StringComparison.Ordinal));

    public static string Capitalize(this string str) => str.Length == 0 ? str : char.ToUpperInvariant(str[0]) + str[1..];

    public static bool DoesStartWithLetter(this string str) => str.Length > 0 && str[0].IsLetter();

    /// <summary>
    /// ASCII only, so "é" is no letter here.
    /// </summary>
    public static bool IsLetter(this char character) => char.IsAsciiLetter(character);

    public static bool IsCapitalized(this string str) => str.Length > 0 && str[0].IsCapitalLetter();

    public static bool IsCapitalLetter(this char character) => char.IsAsciiLetterUpper(character);

    /// <summary>"TakeRandom2" becomes "Take random 2."</summary>
    public static string MethodNameToSentence(this string methodName)
    {
        // The first character is skipped to get no blank and keep its case. It is read by index
        // below, so the name must not be empty.
        var words = methodName.Skip(1).Select(c => char.IsAsciiLetterUpper(c) || char.IsAsciiDigit(c) ? $" {char.ToLowerInvariant(c)}" : c.ToString());
        return $"{methodName[0]}{string.Concat(words)}.";
    }

    public static string GetStackTrace() => Environment.StackTrace;
}
