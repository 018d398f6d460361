/*
 * Declares read-only style queries on elements, costs, power usage and sacred sites. They return
 * plain values or collections, not Routines, so they can sit inside conditions. Every body throws
 * NotImplementedException, which then surfaces from the condition that called it.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public partial class GameController
{
    /// <summary>
    /// Both the elementsInUse argument and the result may be null, so null and an empty dictionary
    /// are separate cases for callers.
    /// </summary>
    public Dictionary<ElementType, int>? GetElementsInUseForPower(PowerController power, Dictionary<ElementType, int>? elementsInUse) => throw new NotImplementedException();
    /// <summary>
    /// target, elementsInUse and elementalOptionIndex are nullable but have no defaults; each must
    /// be written out. An index of 0 is a value, not the same as null.
    /// </summary>
    public bool DoesPowerMeetElementalThreshold(PowerController power, PowerTargetController? target, Dictionary<ElementType, int>? elementsInUse, int? elementalOptionIndex) => throw new NotImplementedException();
    public bool DoesSpiritMeetThreshold(SpiritController spirit, PowerElementOption threshold, Dictionary<ElementType, int>? elementsInUse) => throw new NotImplementedException();
    public int GetSpiritEnergyPerTurn(SpiritController spirit) => throw new NotImplementedException();
    public int GetSpritCardPlaysPerTurn(SpiritController spirit) => throw new NotImplementedException();
    public int GetEnergyCostOfPowerCard(BaseController? source, PowerCardController powerCardController) => throw new NotImplementedException();
    /// <summary>
    /// The spirit may be left out here and in HasPowerBeenUsedThisTurn, which passes null.
    /// </summary>
    public int GetNumberOfPowerUsesThisTurn(PowerController power, SpiritController? spiritUsingPower = null) => throw new NotImplementedException();
    public bool HasPowerBeenUsedThisTurn(PowerController power, SpiritController? spiritUsingPower = null) => throw new NotImplementedException();
    /// <summary>
    /// Accepts a null power, unlike the usage queries, and makes the spirit argument mandatory
    /// though nullable.
    /// </summary>
    public bool IsPowerUsable(PowerController? power, SpiritController? spiritUsingPower) => throw new NotImplementedException();
    public List<PowerCardController> GetPowerCardsPlayedThisTurn(SpiritController? specificSpirit = null) => throw new NotImplementedException();
    public bool WasPowerModifiedBySource(BaseController source, PowerController power) => throw new NotImplementedException();
    public bool DoesLandContainSacredSiteOfSpirit(LandController land, SpiritController spirit, bool forPowerTargeting) => throw new NotImplementedException();
    /// <summary>
    /// Returns the spirits themselves, where DoesLandContainSacredSiteOfAnySpirit gives only a
    /// bool. forPowerTargeting has no default in any of the three sacred site queries, so use the
    /// same value when comparing their answers.
    /// </summary>
    public List<SpiritController> GetSpiritsWithSacredSitesInLand(LandController land, bool forPowerTargeting) => throw new NotImplementedException();
    public bool DoesLandContainSacredSiteOfAnySpirit(LandController land, bool forPowerTargeting) => throw new NotImplementedException();
    /// <summary>
    /// Accepts any IEnumerable, including a lazy one, and the type does not rule out an empty
    /// sequence.
    /// </summary>
    public bool AreAllPiecesTheSame(IEnumerable<PieceController> pieces) => throw new NotImplementedException();
}
