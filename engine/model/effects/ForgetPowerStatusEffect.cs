/*
 * Records which spirit loses which card, but does not remove the card itself. The identifier comes
 * from the class and the source alone, so two cards to be forgotten through the same source give
 * effects with equal identifiers.
 */
namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>A spirit will forget a power card when the turn ends.</summary>
public sealed class ForgetPowerStatusEffect(BaseModel? source, Spirit spirit, PowerCard powerCard)
    : StatusEffect(source, statusEffectType: StatusEffectType.ForgetPower)
{
    public Spirit SpiritForgettingPower { get; } = spirit;
    public PowerCard PowerCardBeingForgetten { get; } = powerCard;

    public override string? Title => $"{SpiritForgettingPower.Title} forgets {PowerCardBeingForgetten.Title} at the end of the turn";

    public override string ToString() =>
        $"[{nameof(ForgetPowerStatusEffect)}: Source={Source?.Title}, SpiritForgettingPower={SpiritForgettingPower}, "
        + $"PowerCardBeingForgetten={PowerCardBeingForgetten}]";
}
