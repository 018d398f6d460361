/*
 * Fills the labels and bars that tell about a spirit, passing over the labels that a panel lacks.
 * ShowDescription writes everything once from the controller. The rules text alone can change
 * later: DescribeRules notes the stored health it was built with, and FollowDrowning compares that
 * note with the current value and builds the text again when they differ.
 */
using System.Text;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// What is told about the spirit: its rules, its story and how it plays.
public partial class SpiritView
{
    private const string DrowningRule = "Drowning", DrownedHealth = "DrownedInvaderHealth";

    public Label? SpecialRulesLabel, StoryLabel, SetupLabel, PlayStyleLabel, ComplexityLabel, ArtistLabel;

    /// <summary>Bars: the longer or higher, the more.</summary>
    public Image? ComplexityImage, OffenseSummaryImage, ControlSummaryImage, FearSummaryImage, DefenseSummaryImage, UtilitySummaryImage;

    /// <summary>Where there is room. Presence and sacred sites look alike, and rules are about the difference.</summary>
    public bool NamesSignsInRules;

    private static readonly (string Sign, string Name)[] SignsAlike = [("{Presence}", "presence"), ("{SacredSite}", "sacred site")];

    /// <summary>
    /// Written by DescribeRules alone, so it matches the text last built; null when the spirit has
    /// no such property.
    /// </summary>
    private int? _shownDrownedHealth;

    private void ShowDescription(SpiritController spirit)
    {
        if (SpecialRulesLabel != null)
            SpecialRulesLabel.Text = DescribeRules(spirit);

        if (StoryLabel != null)
            StoryLabel.Text = TextHelper.ReplaceTemplates(string.Join('\n', spirit.Backstory ?? []));

        if (SetupLabel != null)
            SetupLabel.Text = TextHelper.ReplaceTemplates(spirit.SetupBody);

        if (PlayStyleLabel != null)
            PlayStyleLabel.Text = TextHelper.ReplaceTemplates(string.Join('\n', spirit.PlayStyle ?? []));

        if (ArtistLabel != null)
            ArtistLabel.Text = spirit.ArtistName;

        // The bars hang on this label as well: without it none of them is sized.
        if (ComplexityLabel == null)
            return;

        ComplexityLabel.Text = spirit.Complexity.ToString();
        var complexity = ComplexityImage?.Node.Rect;
        // Only the width grows, and never below 36: a value of 400 gives 42, while 300 would give
        // 31.5 and stays at 36.
        complexity?.SetSize(Math.Max(36, spirit.ComplexityValue * 0.105f), complexity.Size.Y);
        ShowBar(OffenseSummaryImage, spirit.Offense);
        ShowBar(ControlSummaryImage, spirit.Control);
        ShowBar(FearSummaryImage, spirit.Fear);
        ShowBar(DefenseSummaryImage, spirit.Defense);
        ShowBar(UtilitySummaryImage, spirit.Utility);
    }

    private static void ShowBar(Image? image, int value)
    {
        var bar = image?.Node.Rect;
        bar?.SetSize(bar.Size.X, Math.Max(5, value * 0.075f));
    }

    private string DescribeRules(SpiritController spirit)
    {
        _shownDrownedHealth = spirit.GetPropertyInt(DrownedHealth);
        var text = new StringBuilder();

        foreach (var rule in spirit.SpecialRules)
        {
            if (rule.Title == null || rule.Body == null)
            {
                Log.Warning("Rule has null title/body: " + rule.Identifier);
                continue;
            }

            text.Append("<b><i>").Append(FindHeading(spirit, rule.Title)).Append("</i></b>\n");

            // Names go in first, because NameSigns looks for the raw signs in braces, before the
            // templates are replaced.
            foreach (string line in rule.Body)
                text.Append(TextHelper.ReplaceTemplates(NamesSignsInRules ? NameSigns(line) : line)).Append('\n');
        }

        return text.ToString().TrimEnd();
    }

    /// <summary>Each once.</summary>
    private static string NameSigns(string text)
    {
        // Only the first place in the given line gets a name: "{Presence} or {Presence}" becomes
        // "{Presence} presence or {Presence}".
        foreach (var (sign, name) in SignsAlike)
            if (text.IndexOf(sign, StringComparison.Ordinal) is >= 0 and var place)
                text = text.Insert(place + sign.Length, " " + name);

        return text;
    }

    /// <summary>One rule counts something, and may be read for long.</summary>
    private void FollowDrowning()
    {
        // While the label isn't live the noted value stays old, so a change made meanwhile is
        // caught once it is live again.
        if (SpecialRulesLabel is { IsLive: true } && SpiritController is { } spirit && spirit.GetPropertyInt(DrownedHealth) != _shownDrownedHealth)
            SpecialRulesLabel.Text = DescribeRules(spirit);
    }

    private static string FindHeading(SpiritController spirit, string title)
    {
        // With 2 stored and 4 spirits the heading reads "DROWNING (2/4 health stored)"; with none,
        // or for another rule, just the title in capitals.
        int stored = title == DrowningRule ? spirit.GetPropertyInt(DrownedHealth) ?? 0 : 0;
        return title.ToUpperInvariant() + (stored > 0 ? $" ({stored}/{spirit.GameController!.NumberOfSpirits} health stored)" : "");
    }
}
