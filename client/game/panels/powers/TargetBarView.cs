/*
 * Fills the signs and labels that tell a power's speed, range and target. Configure does it all in
 * one pass and skips each label or image that a layout left null. Speed is asked as it holds now,
 * the scenario before the power itself, while range and target come from the Power as strings with
 * tokens in braces. Nothing is remembered between calls, so Configure has to run again when a rule
 * changes the speed, as PowerView.UpdateSpeedDisplay does.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>How fast a power is, how far it reaches and what it may be aimed at.</summary>
public class TargetBarView : BaseView
{
    private const string TargetLand = "Target Land";
    private const string Target = "Target";

    public Image? SpeedImage;
    public Atlas? SpeedAtlas;
    public Label? SpeedLabel, RangeLabel, TargetLabel, TargetTypeLabel;

    public void Configure(PowerController controller)
    {
        var power = controller.Power;

        // The key is put together: a power printed slow that is fast now asks for
        // "SpeedSlowToFast". The atlas therefore needs a sprite under each of the four endings;
        // without an atlas the sprite is cleared.
        if (SpeedImage != null)
            SpeedImage.Sprite = SpeedAtlas?["Speed" + DescribeSpeed(controller)];

        if (SpeedLabel != null)
            SpeedLabel.Text = IsFast(controller) ? "Fast" : "Slow";

        if (RangeLabel != null)
            RangeLabel.Text = TextHelper.ReplaceTemplates(DescribeRange(power));

        var (target, type) = DescribeTarget(power.TargetType);

        if (TargetLabel != null)
            TargetLabel.Text = TextHelper.ReplaceTemplates(target);

        // Holds plain words only, so it needs no ReplaceTemplates.
        if (TargetTypeLabel != null)
            TargetTypeLabel.Text = type;
    }

    /// <summary>The end of the names of badges and speed signs. It tells when a rule has changed what is printed.</summary>
    public static string DescribeSpeed(PowerController power) => (IsFast(power), Printed: power.Power.PowerDefinition!.Speed) switch
    {
        (true, true) => "Fast",
        (false, false) => "Slow",
        (true, false) => "SlowToFast",
        (false, true) => "FastToSlow",
    };

    /// <summary>What a scenario says holds for the whole game. Other rules change the speed for a moment only.</summary>
    private static bool IsFast(PowerController power) => power.GameController?.ScenarioController?.AskForPowerSpeed(null, power) ?? power.Power.Speed;

    private static string DescribeRange(Power power)
    {
        // Only null means no range. A distance of 0 goes on and gives {RangeArrow0}.
        if (power.RangeDistance is not { } distance)
            return "{RangeNone}";

        // Several land types share one token, joined in list order without a separator, so each
        // such combination needs a template of its own. A sacred site at distance 1 gives
        // {SacredSite}{RangeArrow1}.
        string from = (power.RangeSacredSite ? "{SacredSite}" : "") + (power.RangeLandTypes is { Count: > 0 } lands ? $"{{{string.Concat(lands)}}}" : "");
        return $"<space=-.4em>{from}{{RangeArrow{distance}}}";
    }

    /// <summary>May hold tokens like {Blight}.</summary>
    internal static (string Target, string Type) DescribeTarget(TargetType type) => type switch
    {
        TargetType.AnyLand => ("ANY", TargetLand),
        TargetType.Coastal => ("COASTAL", TargetLand),
        TargetType.Inland => ("INLAND", TargetLand),
        TargetType.LandWithInvaders => ("INVADERS", TargetLand),
        TargetType.LandWithNoInvaders => ("INVADERS<space=-5.1em>{WithoutWord}", TargetLand),
        TargetType.AnySpirit => ("ANY {Spirit}", Target),
        TargetType.AnotherSpirit => ("ANOTHER {Spirit}", Target),
        TargetType.LandWithZezir => ("{Zezir}", TargetLand),
        TargetType.LandWithBlight => ("{Blight}", TargetLand),
        TargetType.LandWithNoBlight => ("{Blight}<space=-1.5em>{Without}", TargetLand),
        TargetType.LandWithBlightAndInvaders => ("{Blight} + INVADERS", TargetLand),
        TargetType.You => ("YOU", Target),
        _ => ($"{{{type}}}", TargetLand),
    };
}
