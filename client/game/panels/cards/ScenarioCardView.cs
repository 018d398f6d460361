/*
 * Fills a scenario card from its controller after the base card has been set up. Flavor text with
 * the notes on what gets easier or harder depends on one label, difficulty and rules on another,
 * so a layout shows only the parts it has labels for. The rules are gathered section by section
 * into one string, then trimmed, spaced and run through the template replacement.
 */
using System.Text;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The scenario of the game: its story, what it changes, and how it is won.</summary>
public class ScenarioCardView : CardView
{
    /// <summary>Between sections: whole empty lines would push the longest rules off the card.</summary>
    private const string Gap = "\n<size=60%>\n</size>";

    // Set by the builder.
    public Label? FlavorLabel, EasierLabel, HarderLabel, DifficultyLabel;
    public Node? EasierContainer, HarderContainer;
    public Node? GuardTheIslesHeartOverlay;

    public override void Configure(CardController card, bool frontSide, bool loadImage, Action<bool>? callback = null)
    {
        base.Configure(card, frontSide, loadImage, callback);
        var scenario = (ScenarioController)card;

        if (FlavorLabel != null)
        {
            FlavorLabel.Text = TextHelper.ReplaceTemplates(scenario.FlavorText);
            ShowNotes(scenario.NotablyEasierBody, EasierLabel, EasierContainer);
            ShowNotes(scenario.NotablyHarderBody, HarderLabel, HarderContainer);
        }

        if (DifficultyLabel != null)
        {
            DifficultyLabel.Text = $"Difficulty {scenario.Difficulty}";

            // Trimming has to come before the replacement: the last section's spacer would
            // otherwise become a Gap, which ends in a tag that TrimEnd can't cut. An empty line
            // inside a rule's own text shrinks as well.
            if (BodyLabel != null)
                BodyLabel.Text = TextHelper.ReplaceTemplates(DescribeRules(scenario).TrimEnd().Replace("\n\n", Gap));
        }

        GuardTheIslesHeartOverlay?.SetActive(scenario.Identifier == "GuardTheIslesHeart");
    }

    /// <summary>Nothing without lines; a heading only if there is one.</summary>
    public static void AddBodySection(StringBuilder builder, string? heading, IEnumerable<string>? lines, bool addSpacer)
    {
        // Null and empty both leave the builder untouched, so a missing section brings neither
        // heading nor spacer. The lines are enumerated again below.
        if (lines?.Any() != true)
            return;

        if (!string.IsNullOrEmpty(heading))
            builder.Append($"<indent=0><style=S1>{heading}</style></indent>\n");

        foreach (string line in lines)
            builder.Append(line).Append('\n');

        // The last line has already ended with a break, so this second one makes the "\n\n" that
        // Configure turns into Gap.
        if (addSpacer)
            builder.Append('\n');
    }

    private static string DescribeRules(ScenarioController scenario)
    {
        var text = new StringBuilder();
        AddBodySection(text, null, scenario.IntroductionBody, addSpacer: true);
        AddBodySection(text, "RULES CHANGES", scenario.RulesChangesBody, addSpacer: true);
        AddBodySection(text, "SETUP CHANGES", scenario.SetupChangesBody, addSpacer: true);
        AddBodySection(text, "VICTORY", scenario.Victory, addSpacer: true);

        // Checked here because a list holding one empty string still counts as a line, and the
        // heading would stand alone.
        if (!string.IsNullOrEmpty(scenario.AdditionalLossCondition))
            AddBodySection(text, "ADDITIONAL LOSS CONDITION", [scenario.AdditionalLossCondition], addSpacer: true);

        return text.ToString();
    }

    private static void ShowNotes(IEnumerable<string>? lines, Label? label, Node? container)
    {
        // The container goes with its heading and frame, whether or not there is a label to fill.
        container?.SetActive(lines?.Any() == true);

        if (label != null)
            label.Text = TextHelper.ReplaceTemplates(string.Join('\n', lines ?? []));
    }
}
