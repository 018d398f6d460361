using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>One step of a spirit's growth, in words and with its sign.</summary>
public class GrowthOptionView : BaseView
{
    /// <summary>Longer titles take two lines, and what follows stands on the second.</summary>
    private const int LongestLine = 20;

    // Set by the builder.
    public Label TitleLabel = null!;
    public Image MainIcon = null!;

    public GrowthOptionController? GrowthOption { get; private set; }

    public void Configure(GrowthOptionController option)
    {
        GrowthOption = option;
        TitleLabel.Text = TextHelper.ReplaceTemplates(option.Title) + DescribeRange(option);
        MainIcon.Sprite = Assets.Sprite("icons/" + FindIcon(option));
    }

    private static string DescribeRange(GrowthOptionController option)
    {
        if (!IsPresence(option.GrowthType) || option.Number is not { } range)
            return "";

        string gap = option.Title?.Length > LongestLine ? " " : "\n";
        return $"{gap}<color=#{HexColor.RGBToHex(Palette.Mist)}>range\u00A0{range}</color>";
    }

    private static string FindIcon(GrowthOptionController option) => option.GrowthType switch
    {
        GrowthType.ReclaimCards when option.Number == 1 => "ReclaimOne",
        GrowthType.MovePresence => "MovePresence",
        _ when IsPresence(option.GrowthType) => "Presence",
        _ => option.GrowthType.ToString(),
    };

    /// <summary>It goes to some land within a range.</summary>
    private static bool IsPresence(GrowthType type) => type is
        GrowthType.AddPresence or GrowthType.AddPresenceJungleWetland or GrowthType.AddPresenceZezirInvaders or GrowthType.AddPresenceZezir
        or GrowthType.AddPresenceCoastal or GrowthType.AddPresenceNoBlight or GrowthType.MovePresence;
}
