/*
 * Joins a power card's printed data with the rules of its power. Cost, elements, artist and owner
 * start from the card, while text, range, target, speed and rank are forwarded to the
 * PowerController built along with it. Without a GameController, EnergyCost falls back to the
 * printed cost.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>A major, minor or unique power card with the rules of its power.</summary>
public class PowerCardController : CardController
{
    /// <summary>
    /// The factory receives this card while its PowerController is still null, so the forwarded
    /// properties can't be read until it returns.
    /// </summary>
    public PowerCardController(GameController? gameController, PowerCard card)
        : base(gameController, card) => PowerController = PowerControllerFactory.CreatePowerController(gameController, this, card.Power)!;

    public PowerController PowerController { get; }
    public PowerCard? PowerCard => Card as PowerCard;
    public override string? ToString() => Title;

    /// <summary>With the adjustments of other rules. May be negative: playing the card then gives energy.</summary>
    public int EnergyCost => GameController?.GetEnergyCostOfPowerCard(null, this) ?? PowerCard!.EnergyCost;
    /// <summary>
    /// As printed: unlike EnergyCost, this asks no other rules.
    /// </summary>
    public IReadOnlyList<ElementType> ElementTypes => PowerCard!.ElementTypes;
    public string? ArtistName => PowerCard!.ArtistName;
    public SpiritController? OwnerSpiritController => FindSpiritController(PowerCard!.OwnerSpirit);

    public IReadOnlyList<string> PowerBody => PowerController.Body;
    public IReadOnlyList<string> Body => PowerController.Body;
    public IReadOnlyList<PowerElementOption> PowerElementOptions => PowerController.PowerElementOptions;
    public PowerType PowerType => PowerController.PowerType;
    public int? RangeDistance => PowerController.RangeDistance;
    public IReadOnlyList<LandType>? RangeLandTypes => PowerController.RangeLandTypes;
    public bool RangeSacredSite => PowerController.RangeSacredSite;
    public TargetType TargetType => PowerController.TargetType;

    /// <summary>True is fast.</summary>
    public bool Speed => PowerController.Speed;
    /// <summary>
    /// For the next fast phase ask PowerController.IsFastAhead, which also counts the elements and
    /// the owner's CanBeSwift.
    /// </summary>
    public bool IsFast => Speed;
    public bool IsSlow => !Speed;
    public bool IsMajor => PowerController.IsMajor;
    public bool IsMinor => PowerController.IsMinor;
    public bool IsUnique => PowerController.IsUnique;
}
