using Quillmarsh.Emberveil.Engine.Model.Definitions;

namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>A usable power: that of a power card, or an innate power of a spirit.</summary>
public class Power : BaseModel, DamageSource
{
    private List<PowerElementOption>? _powerElementOptions;
    private readonly List<BaseModel> _repeatList = [];
    private List<Spirit>? _spiritRuleList = [];

    public Power(PowerDefinition definition, BaseModel owner)
    {
        Owner = owner;
        SetDefinition(definition);
        ResetPowerSpeed();
    }

    /// <summary>The card with the power, or the spirit of an innate one.</summary>
    public BaseModel Owner { get; private set; }

    /// <summary>The thresholds at which the power does more, as printed from top to bottom.</summary>
    public IReadOnlyList<PowerElementOption> PowerElementOptions => _powerElementOptions ?? [];

    /// <summary>Whatever allows the power to be used once more this turn.</summary>
    public IReadOnlyList<BaseModel> RepeatList => _repeatList;

    /// <summary>True is fast, false is slow. Rules may change what is printed for a turn.</summary>
    public bool Speed { get; private set; }

    /// <summary>The spirits whose special rule applies to the power at present.</summary>
    public IReadOnlyList<Spirit> SpiritRuleList => SpiritRules;

    public PowerDefinition? PowerDefinition => BaseDefinition as PowerDefinition;
    public override string? Title => PowerDefinition?.Title;
    public IReadOnlyList<string>? Body => Printed.Body;
    public PowerType PowerType => Printed.PowerType;
    public bool RangeSacredSite => Printed.RangeSacredSite;
    public IReadOnlyList<LandType>? RangeLandTypes => Printed.RangeLandTypes;
    public int? RangeDistance => Printed.RangeDistance;
    public int? RangeSecondary => Printed.RangeSecondary;
    public TargetType TargetType => Printed.TargetType;

    public int? DamageToDeal => null;
    public bool IsIslandPiece => false;
    public bool IsSpirit => false;
    public bool IsPower => true;
    public bool IsScenario => false;

    public bool CanBeRepeatedThisTurn => _repeatList.Count > 0;

    /// <summary>Whoever has the card in one of their card locations, whoever gained it first; none for a card in a common deck.</summary>
    public virtual Spirit? OwnerSpirit =>
        (PowerType == PowerType.Innate ? Owner : (Owner as PowerCard)?.OwnerLocation?.Owner) as Spirit;

    private PowerDefinition Printed => DefinitionLinks.Linked<PowerDefinition>(this);
    private List<Spirit> SpiritRules => _spiritRuleList ??= [];

    public override void SetDefinition(BaseDefinition? definition)
    {
        base.SetDefinition(definition);
        _powerElementOptions ??= [];
        DefinitionLinks.LinkByPosition(_powerElementOptions, PowerDefinition?.PowerElementOptionDefinitions, option => new PowerElementOption(option));
    }

    public void ResetPowerSpeed() => Speed = Printed.Speed;

    public void SetPowerSpeed(bool newSpeed) => Speed = newSpeed;

    public void AddToRepeatList(BaseModel source)
    {
        if (!_repeatList.Contains(source))
            _repeatList.Add(source);
    }

    public void RemoveFromRepeatList(BaseModel source) => _repeatList.Remove(source);

    public void ClearRepeatList() => _repeatList.Clear();

    public void AddToSpiritRuleList(Spirit spirit)
    {
        if (!SpiritRules.Contains(spirit))
            SpiritRules.Add(spirit);
    }

    public void RemoveFromSpiritRuleList(Spirit spirit) => SpiritRules.Remove(spirit);

    public void ClearSpiritRuleList() => SpiritRules.Clear();
}
