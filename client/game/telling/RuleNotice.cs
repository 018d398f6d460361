using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>A place where the name of a rule can be read, with what it does. Clicks go through it.</summary>
public class RuleNotice : Component
{
    /// <summary>In real seconds, however fast the game is being told. While another rule waits, the shorter time is enough.</summary>
    private const float Stay = 6, ShortStay = 3.5f;
    private const float FadeDuration = 0.2f, AsideAlpha = 0.15f;

    // Set by the builder.
    public Image Picture = null!;
    public Label TitleLabel = null!, TextLabel = null!;
    public CanvasGroup Group = null!;

    private readonly HashSet<LandController> _lands = [];
    private Node? _light;
    private EventMarks? _marks;
    private float _age, _hints;

    /// <summary>None while the place is free.</summary>
    public NamedRule? Rule { get; private set; }

    /// <param name="rule">To be read now.</param>
    /// <param name="plate">Lights up with it.</param>
    public void Show(NamedRule rule, Node? plate)
    {
        (Rule, _age, _hints) = (rule, 0, 0);
        Picture.Sprite = FindPicture(rule.Owner);
        TitleLabel.Text = $"{rule.Title}<color=#{HexColor.RGBToHex(Palette.Mist)}><size=85%>  {NameOwner(rule.Owner)}</size></color>";
        TextLabel.Text = TextHelper.ReplaceTemplates(rule.Text);
        Group.Alpha = 0;
        Node.SetActive(true);
        _light = plate?.Light(plate.Rect!.Size.Y < HUDView.SmallPlate ? UiPictures.CellHighlight : UiPictures.PanelHighlight, Palette.Gold, "Rule Light").Node;
    }

    /// <summary>It wears the picture of the rule as long as the words are there.</summary>
    public void ShowLand(LandController land, EventMarks? marks)
    {
        if (!_lands.Add(land))
            return;

        _marks = marks;
        marks?.ShowRule(this, land, Rule!, Picture.Sprite);
    }

    public bool Covers(Node plate) => Rule != null && HUDView.IsOver(Node, plate);

    /// <summary>Their signs go.</summary>
    public void ForgetLands()
    {
        _lands.Clear();
        _marks?.HideAhead(this);
        _marks = null;
    }

    /// <summary>At once.</summary>
    public void Clear()
    {
        Rule = null;
        ForgetLands();
        Node.SetActive(false);

        if (_light is { IsDestroyed: false })
            _light.Destroy();

        _light = null;
    }

    /// <summary>Every frame.</summary>
    /// <param name="hints">The width of the drawer beside it.</param>
    /// <param name="isAwaited">Another rule needs the place.</param>
    /// <param name="isHidden">Something lies over it.</param>
    /// <param name="isCut">A window lies over a part of it. It is read afterwards.</param>
    public void Advance(float hints, bool isAwaited, bool isHidden, bool isCut)
    {
        if (Rule == null || isHidden)
            return;

        if (isCut)
        {
            Group.Alpha = 0;
            return;
        }

        if (_hints != hints)
            RuleNoticeTemplate.Fit(this, _hints = hints);

        _age += Clock.RealDelta;
        float fade = GameConstants.GetAnimationDuration(FadeDuration), rest = (isAwaited ? ShortStay : Stay) - _age;

        if (rest <= 0)
        {
            Clear();
            return;
        }

        bool isInTheWay = ChoicesBehind.IsUnderPointer(Node) && ChoicesBehind.IsAny(Group);
        Group.Alpha = fade <= 0 ? 1 : Math.Clamp(Math.Min(_age, rest) / fade, 0, isInTheWay ? AsideAlpha : 1);
    }

    private static string NameOwner(BaseController owner) => owner switch
    {
        AdversaryController adversary => adversary.ShortTitle ?? "",
        ScenarioController => "Scenario",
        SpiritController spirit => spirit.ShortTitle ?? "",
        BlightCardController => "Blight card",
        FearCardController => "Fear card",
        PowerController power => power.OwnerSpiritController?.ShortTitle ?? "",
        _ => "",
    };

    private static Sprite? FindPicture(BaseController owner) => owner switch
    {
        StateController => Assets.Sprite("emblems/Emberveil"),
        SpiritController => Assets.Sprite("emblems/Flower_" + owner.Identifier),
        BlightCardController => Assets.Sprite("icons/Blight"),
        FearCardController => Assets.Sprite("icons/Fear"),
        PowerController { IsInnate: true } => Assets.Sprite($"{UiPictures.InnateArt}[{owner.Identifier}]"),
        _ => Assets.Sprite($"{UiPictures.SmallArt}[{owner.Identifier}]"),
    };
}
