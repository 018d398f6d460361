using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>Defend 5. 1 air: reaches 1 land further.</summary>
public sealed class SapTheStrengthOfMultitudesPowerController : PowerController
{
    public SapTheStrengthOfMultitudesPowerController(GameController game, BaseController owner, Power power)
        : base(game, owner, power) => AddToAskList(AskType.PowerRange);

    public override int? AskPowerRange(BaseController? source, PowerController power) =>
        power == this && OwnerHasAir ? 1 : base.AskPowerRange(source, power);

    /// <summary>Without an option the question is about the target: what only the air reaches is out of reach when the air is not used.</summary>
    public override bool IsPowerUsingRequiredElements(PowerTargetController? target, Dictionary<ElementType, int>? elementsInUse, int? elementalOptionIndex)
    {
        bool isAirLeftOut = elementsInUse != null && elementsInUse.TryGetValue(ElementType.Air, out int air) && air == 0;

        return elementalOptionIndex == null && isAirLeftOut && OwnerHasAir
            ? GetPowerTargetChoices(overrideRange: Rules.GetPowerRange(this, this) - 1).Contains(target!)
            : base.IsPowerUsingRequiredElements(target, elementsInUse, elementalOptionIndex);
    }

    protected override Routine Use(LandController land)
    {
        yield return Defend(land, 5);
    }

    private bool OwnerHasAir => OwnerSpiritController?.GetNumberOfElements(ElementType.Air) >= 1;
}
