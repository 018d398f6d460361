using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>One step of a spirit's growth, in words and with its sign.</summary>
public class GrowthOptionView : BaseView
{
    // Set by the builder.
    public Label TitleLabel = null!;
    public Image MainIcon = null!;

    /// <summary>How far presence may go.</summary>
    public Label? RangeLabel;

    public GrowthOptionController? GrowthOption { get; private set; }

    public void Configure(GrowthOptionController option)
    {
        GrowthOption = option;
        TitleLabel.Text = TextHelper.ReplaceTemplates(option.Title);
        MainIcon.Sprite = Assets.Sprite("icons/" + FindIcon(option));

        if (RangeLabel == null)
            return;

        bool hasRange = IsPresence(option.GrowthType) && option.Number != null;
        RangeLabel.Node.SetActive(hasRange);
        RangeLabel.Text = $"range {option.Number}";
    }

    private static string FindIcon(GrowthOptionController option) => option.GrowthType switch
    {
        GrowthType.ReclaimCards when option.Number == 1 => "ReclaimOne",
        GrowthType.MovePresence => "MovePresence",
        _ when IsPresence(option.GrowthType) => "Presence",
        _ => option.GrowthType.ToString(),
    };

    private static bool IsPresence(GrowthType type) => type is
        GrowthType.AddPresence or GrowthType.AddPresenceJungleWetland or GrowthType.AddPresenceZezirInvaders or GrowthType.AddPresenceZezir
        or GrowthType.AddPresenceCoastal or GrowthType.AddPresenceNoBlight or GrowthType.MovePresence;
}
