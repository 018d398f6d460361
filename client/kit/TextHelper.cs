using System.Text.RegularExpressions;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.View;

/// <summary>Turns the tokens of rules and card texts, like {Town}, into the markup of labels.</summary>
public static partial class TextHelper
{
    private const string White = "FFFFFF";
    private const char HardBlank = '\u00A0';

    private const string SquiggledOr =
        "<size=125%><sprite name=\"SquiggleLeft\"> <color=#9B7451><b><i>or</i></b></color>  <sprite name=\"SquiggleRight\"></size>";

    /// <summary>Elements are only needed, energy is spent.</summary>
    private const string EnergyCost = " <i>Cost</i>\u00A0{EnergyCostSeven}";

    /// <summary>Instructions for a mouse and for fingers. The order counts: later pairs find what earlier ones have left.</summary>
    private static readonly (string Mouse, string Touch)[] TouchWords =
    [
        ("right click ", "double tap "),
        ("right clicked", "double tapped"),
        ("right clicking", "double tapping"),
        ("Right click ", "Double tap "),
        ("hover over ", "tap and hold "),
        ("Hover over ", "Tap and hold "),
        ("click ", "tap "),
        ("click.", "tap."),
        ("clicks", "taps"),
        ("Click ", "Tap "),
        ("clicked", "tapped"),
        ("clicking", "tapping"),
    ];

    /// <param name="text">May hold tokens.</param>
    /// <param name="hexColor">RRGGBB, tints the icons; white leaves them as they are.</param>
    /// <param name="shortText">{OR} becomes a slash.</param>
    /// <param name="flavorText">{BR} becomes a space.</param>
    /// <param name="numberVerticalOffset">How high a number stands on its icon.</param>
    public static string ReplaceTemplates(string? text, string? hexColor = null, bool shortText = false, bool flavorText = false, int numberVerticalOffset = 0)
    {
        if (string.IsNullOrEmpty(text))
            return "";

        text = text.Replace("{BR}", flavorText ? " " : Environment.NewLine).Replace("{OR}", shortText ? "/" : "<b>OR</b>");
        text = Token().Replace(text, token => ReplaceToken(token.Value.Trim('{', '}'), hexColor ?? White, numberVerticalOffset));

        return Platform.IsMobilePlatform ? TouchWords.Aggregate(text, (all, words) => all.Replace(words.Mouse, words.Touch)) : text;
    }

    /// <summary>The text of a card: its key values stand out and stay in one line, like "2 Damage" and "Defend 4".</summary>
    public static string FormatRules(string? text) => KeyValue().Replace(ReplaceTemplates(text), value => $"<b>{value.Value.Replace(' ', HardBlank)}</b>");

    /// <summary>With a little room between them. Empty ones are left out.</summary>
    public static string JoinParagraphs(IEnumerable<string?> paragraphs) =>
        string.Join("\n<size=40%>\n</size>", paragraphs.Where(static paragraph => !string.IsNullOrEmpty(paragraph)));

    /// <summary>What a threshold of a power costs, in elements and energy.</summary>
    public static string GetElementText(PowerElementOption option)
    {
        var elements = option.CostElements.Where(cost => cost.Value > 0).OrderBy(cost => cost.Key);
        string text = string.Join(" ", elements.Select(cost => ReplaceTemplates($"{cost.Value}{{{cost.Key}}}")));
        return option.CostEnergy > 0 ? text + ReplaceTemplates(EnergyCost) : text;
    }

    [GeneratedRegex("{.*?}")]
    private static partial Regex Token();

    [GeneratedRegex(@"[+-]?\b\d+ Damage\b|\bDefend \d+\b")]
    private static partial Regex KeyValue();

    private static string ReplaceToken(string name, string color, int numberVerticalOffset) => name.ToLowerInvariant() switch
    {
        "br" => Environment.NewLine,
        "or" => SquiggledOr,
        "bullet" => "•<indent=15>",
        "endbullet" => "</indent>",
        _ => NumberedIcon(name, 2, color, numberVerticalOffset) ?? NumberedIcon(name, 1, color, numberVerticalOffset) ?? Icon(name, color),
    };

    /// <summary>An icon with its number on it, if the name ends in one of this many digits.</summary>
    private static string? NumberedIcon(string name, int digits, string color, int numberVerticalOffset) =>
        name.Length > digits && int.TryParse(name[^digits..], out int number)
            ? $"{Icon(name[..^digits], color)}<space=-0.85em><voffset={numberVerticalOffset}>{number}</voffset>"
            : null;

    private static string Icon(string name, string color) => $"<sprite name=\"{name}\" color=#{color}>";
}
