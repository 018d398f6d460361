using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>One step of a spirit's growth, with its sign and, where there is room, in words.</summary>
public class GrowthOptionView : BaseView
{
    /// <summary>Longer titles take two lines, and what follows stands on the second.</summary>
    private const int LongestLine = 20;

    /// <summary>Narrower options are described with signs instead of words.</summary>
    private const float NarrowestWords = 190;

    // Set by the builder.
    public Label? TitleLabel;
    public Image MainIcon = null!;

    /// <summary>Instead of words.</summary>
    public Label? MainIconLabel;

    /// <summary>There is no second line for the range.</summary>
    public bool IsInOneLine;

    /// <summary>What a step depends on, beside its own sign: an element, or a kind of land where there are no words.</summary>
    public Image ElementIcon = null!;

    /// <summary>Chosen, and still to come this turn.</summary>
    public Node? WillBeUsedIndicator;

    public GrowthOptionController? GrowthOption { get; private set; }

    public bool WillBeUsed => GrowthOption?.GrowthOption.UsedThisTurn == false;

    public void Configure(GrowthOptionController option)
    {
        GrowthOption = option;
        MainIcon.Sprite = Assets.Sprite("icons/" + FindIcon(option));
        string? condition = option.ElementType?.ToString() ?? (MainIconLabel == null ? null : FindLand(option.GrowthType));
        ElementIcon.Node.SetActive(condition != null);

        if (condition != null)
            ElementIcon.Sprite = Assets.Sprite("icons/" + condition);

        ShowTitle();

        UpdateWillBeUsedIndicator();
    }

    public override void Step()
    {
        base.Step();
        UpdateWillBeUsedIndicator();
    }

    /// <summary>Again when the room for it has changed.</summary>
    public void ShowTitle()
    {
        if (MainIconLabel != null)
            MainIconLabel.Text = DescribeNumber(GrowthOption!);

        if (TitleLabel == null)
            return;

        TitleLabel.Text = !IsInOneLine ? FindTitle(GrowthOption!) + DescribeRange(GrowthOption!)
            : Rect!.Size.X < NarrowestWords ? DescribeShort(GrowthOption!)
            : TextHelper.ReplaceTemplates(FindTitle(GrowthOption!) + FindArrow(GrowthOption!));
    }

    /// <summary>In full, for those who don't know the signs.</summary>
    public string Describe() => FindTitle(GrowthOption!) + (FindRange(GrowthOption!) is { } range ? ", range " + range : "");

    public void UpdateWillBeUsedIndicator() => WillBeUsedIndicator?.SetActive(WillBeUsed);

    /// <summary>Two kinds have no title among the rules.</summary>
    private static string? FindTitle(GrowthOptionController option) => option.GrowthType switch
    {
        GrowthType.AddPresenceWildOrPresence => "Add a Presence to Land with Wilds or Presence",
        GrowthType.AddPresenceJungleOrBeasts => "Add a Presence to Jungle or Land with Beasts",
        _ => option.Title,
    };

    private static string DescribeRange(GrowthOptionController option)
    {
        if (FindRange(option) is not { } range)
            return "";

        string gap = FindTitle(option)?.Length > LongestLine ? " " : "\n";
        return $"{gap}<color=#{HexColor.RGBToHex(Palette.Mist)}>range\u00A0{range}</color>";
    }

    /// <summary>The signs of cards say what they give.</summary>
    private static string DescribeNumber(GrowthOptionController option) => option.GrowthType switch
    {
        GrowthType.ReclaimCards or GrowthType.GainPowerCard => "",
        GrowthType.GainEnergy or GrowthType.CardPlayThisTurn => "+" + option.Number,
        _ => option.Number?.ToString() ?? "",
    };

    private static string? FindLand(GrowthType type) => type switch
    {
        GrowthType.AddPresenceJungleWetland => "JungleWetland",
        GrowthType.AddPresenceZezirInvaders or GrowthType.AddPresenceZezir => "Zezir",
        GrowthType.AddPresenceCoastal => "Coastal",
        GrowthType.AddPresenceNoBlight => "Without",
        GrowthType.AddPresenceWildOrPresence => "Wild",
        GrowthType.AddPresenceJungleOrBeasts => "Jungle",
        _ => null,
    };

    private static string DescribeShort(GrowthOptionController option) => TextHelper.ReplaceTemplates(option.GrowthType switch
    {
        GrowthType.ReclaimCards => $"Reclaim {option.Number}",
        GrowthType.GainPowerCard => "Power",
        GrowthType.CardPlayThisTurn => $"+{option.Number ?? 1} Play",
        GrowthType.GainEnergy => option.ElementType is { } element ? $"+{option.Number} per {{{element}}}" : $"+{option.Number} Energy",
        GrowthType.GatherPresenceEachOcean => "Gather {Ocean}",
        GrowthType.PushPresenceEachOcean => "Push {Ocean}",
        GrowthType.AddPresenceOcean => "{Ocean}",
        GrowthType.AddPresenceJungleWetland => "{JungleWetland} ",
        GrowthType.AddPresenceZezirInvaders => "{Zezir}/{Explorer} ",
        GrowthType.AddPresenceZezir => "{Zezir} ",
        GrowthType.AddPresenceCoastal => "{Coastal} ",
        GrowthType.AddPresenceNoBlight => "{Blight}<space=-1.5em>{Without} ",
        GrowthType.AddPresenceWildOrPresence => "{Wild}/{Presence} ",
        GrowthType.AddPresenceJungleOrBeasts => "{Jungle}/{Beast} ",
        _ => "",
    } + FindArrow(option).TrimStart());

    private static int? FindRange(GrowthOptionController option) => IsPresence(option.GrowthType) ? option.Number : null;

    /// <summary>How far the presence goes.</summary>
    private static string FindArrow(GrowthOptionController option) =>
        FindRange(option) is not { } range ? ""
        : option.GrowthType == GrowthType.MovePresence ? $" {{CurvedArrow{range}}}" : $" {{RangeArrow{range}}}";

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
        or GrowthType.AddPresenceCoastal or GrowthType.AddPresenceNoBlight or GrowthType.MovePresence
        or GrowthType.AddPresenceWildOrPresence or GrowthType.AddPresenceJungleOrBeasts;
}
