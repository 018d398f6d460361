using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>
/// The rules of one power: what it may be aimed at and what it does. Each power has a class of its own, found by the power's identifier.
/// </summary>
public partial class PowerController(GameController? gameController, BaseController? powerOwner, Power power)
    : BaseController(gameController), DamageSourceController
{
    private const string SkipToAddBlightKey = "SkipToAddBlightKey";

    public Power Power { get; } = power;

    /// <summary>The card with the power, or the spirit of an innate one.</summary>
    public BaseController? OwnerController { get; } = powerOwner;
    public PowerCardController? OwnerPowerCardController => OwnerController as PowerCardController;

    /// <summary>None for a card that lies in a common deck or discard. While the power is used, its owner stays who it was.</summary>
    public virtual SpiritController? OwnerSpiritController =>
        _use?.Owner ?? (IsInnate ? OwnerController as SpiritController : FindSpiritController(Power.OwnerSpirit));

    public override BaseModel? BaseModel => Power;
    public override string? Expansion => OwnerController?.Expansion;
    public DamageSource DamageSourceModel => Power;
    public virtual int? DamageToDeal => null;
    public virtual bool IsIslandPiece => false;
    public virtual bool IsSpirit => false;
    public virtual bool IsPower => true;
    public virtual bool IsScenario => false;

    /// <summary>For what is left of the power when it has been used: its text, with the thresholds that are reached.</summary>
    public override NamedRule? UsualRule => new(this, Title ?? "", string.Join(' ', Body.Concat(
        PowerElementOptions.Where(option => OwnerSpiritController?.DoesHaveEnoughElementsToUsePowerElementOption(option) == true).Select(option => option.Body))));

    public IReadOnlyList<string> Body => Power.Body ?? [];
    public IReadOnlyList<PowerElementOption> PowerElementOptions => Power.PowerElementOptions;
    public PowerType PowerType => Power.PowerType;
    public int? RangeDistance => Power.RangeDistance;
    public int? RangeSecondary => Power.RangeSecondary;
    public IReadOnlyList<LandType>? RangeLandTypes => Power.RangeLandTypes;
    public bool RangeSacredSite => Power.RangeSacredSite;
    public TargetType TargetType => Power.TargetType;

    /// <summary>True is fast. Other rules may have changed it for a while.</summary>
    public bool Speed => GameController?.GetPowerSpeed(null, this) ?? Power.Speed;

    /// <summary>As it stands on the power itself, without the rules that answer only when they are asked.</summary>
    public bool IsFastPower => Power.Speed;
    public bool IsSlowPower => !Power.Speed;

    public bool IsMajor => PowerType == PowerType.Major;
    public bool IsMinor => PowerType == PowerType.Minor;
    public bool IsUnique => PowerType == PowerType.Unique;
    public bool IsInnate => PowerType == PowerType.Innate;
    public bool DoesTargetSpirit => TargetType is TargetType.AnySpirit or TargetType.AnotherSpirit or TargetType.You;
    public bool DoesTargetLand => !DoesTargetSpirit;

    /// <summary>Outside the step in which they usually do.</summary>
    public virtual bool LetsInvadersRavage => false;

    /// <summary>A rule has granted another use that hasn't been made yet.</summary>
    public bool CanBeRepeatedThisTurn => Power.CanBeRepeatedThisTurn;

    /// <summary>The use under way is a repeat. What has been granted for later doesn't count.</summary>
    public bool IsRepeating() => _use is { IsRepeat: true };

    /// <summary>A use is under way.</summary>
    public bool IsResolving { get; private set; }

    public void SetIsResolving(bool isResolving) => IsResolving = isResolving;

    /// <summary>
    /// Set by a power from the step that adds blight to its end, and saved: a use that is taken up again there must not repeat what came before.
    /// </summary>
    public bool SkipToAddBlight
    {
        get => GetPropertyBool(SkipToAddBlightKey);
        set => SetPropertyBool(SkipToAddBlightKey, value);
    }
}
