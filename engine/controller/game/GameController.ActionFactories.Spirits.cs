/*
 * Builds the actions for playing and using powers, for a spirit's energy, card plays and elements,
 * and for status effects, messages and the special actions of spirits and scenarios. Nothing is
 * run here: each method returns an action for the caller to run. Those for energy, card plays and
 * elements return null when the request comes to nothing, so their callers must allow for a
 * missing action. The others return an action whatever they are given.
 */
using System.Runtime.CompilerServices;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

// What spirits do and have: cards in play, powers, energy and elements, and the effects that last.
public partial class GameController
{
    public TimePassesAction TimePasses(BaseController? source) => new(this, source);

    public PlayPowerCardAction PlayPowerCard(BaseController? source, SpiritController spirit, PowerCardController powerCard, int? overrideCost = null) =>
        new(this, source, spirit, powerCard, overrideCost);

    public UnplayPowerCardAction UnplayPowerCard(BaseController? source, SpiritController spirit, PowerCardController powerCard) => new(this, source, spirit, powerCard);

    /// <summary>The action asks for a further target itself; those given here are not passed on.</summary>
    public UsePowerAction UsePower(
        BaseController? source,
        SpiritController? spiritUsingPower,
        PowerController powerToUse,
        PowerTargetController powerTarget,
        Dictionary<ElementType, int>? elementsInUse,
        BaseModel? repeatSource,
        bool shouldSpendEnergy,
        LandController? sourceLand,
        List<PowerTargetController>? extraTargets = null) =>
        new(this, source, spiritUsingPower, powerToUse, powerTarget, elementsInUse, repeatSource, shouldSpendEnergy, sourceLand, extraTargets: null);

    /// <summary>
    /// Zero and negative amounts give null, so a negative gain does not turn into a payment.
    /// </summary>
    public GainEnergyAction? GainEnergy(BaseController? source, SpiritController spiritToGainEnergy, int amountOfEnergy, bool isFromPresenceTrack = false) =>
        amountOfEnergy <= 0 ? null : new(this, source, spiritToGainEnergy, amountOfEnergy, isFromPresenceTrack);

    /// <summary>
    /// Null also when the spirit has no energy at all. A spirit with some but too little still gets
    /// an action, which carries the full amount: with 2 energy and a price of 5 it is built with 5.
    /// </summary>
    public PayEnergyAction? PayEnergy(BaseController? source, SpiritController spirit, int amountOfEnergy) =>
        amountOfEnergy <= 0 || spirit.Energy <= 0 ? null : new(this, source, spirit, amountOfEnergy);

    /// <summary>
    /// Only zero is dropped. A negative adjustment goes to the action with its sign.
    /// </summary>
    public AdjustCardPlaysAction? AdjustCardPlays(BaseController? source, SpiritController spiritMakingAdjustment, int adjustment) =>
        adjustment == 0 ? null : new(this, source, spiritMakingAdjustment, adjustment);

    /// <summary>
    /// A missing list counts as an empty one, and both give null.
    /// </summary>
    public GainElementsAction? GainElements(BaseController? source, SpiritController spirit, IEnumerable<ElementType>? elementTypes)
    {
        // Copied once, so that the count and the action work on the same elements. Repeated
        // elements stay, and each counts.
        List<ElementType> elements = [.. elementTypes ?? []];
        return elements.Count == 0 ? null : new(this, source, spirit, elements);
    }

    public LoseElementsAction? LoseElements(BaseController? source, SpiritController spirit, IEnumerable<ElementType>? elementTypes)
    {
        List<ElementType> elements = [.. elementTypes ?? []];
        return elements.Count == 0 ? null : new(this, source, spirit, elements);
    }

    /// <summary>
    /// Turns counts into a flat list for the overload above: a count of 2 puts the element in
    /// twice, while a missing, zero or negative count adds nothing. The order is that of
    /// Constants.AllElementTypes and not that of the dictionary. If nothing remains, the result is
    /// null.
    /// </summary>
    public LoseElementsAction? LoseElements(BaseController? source, SpiritController spirit, Dictionary<ElementType, int> elements) =>
        LoseElements(source, spirit, Constants.AllElementTypes.SelectMany(element => Enumerable.Repeat(element, Math.Max(0, elements.GetValueOrDefault(element)))));

    public ChangeSpiritPhaseStatusAction ChangeSpiritPhaseStatus(BaseController? source, SpiritController spirit, SpiritPhaseStatus? status) =>
        new(this, source, spirit, status);

    public AddStatusEffectAction AddStatusEffect(BaseController? source, StatusEffectController effect) => new(this, source, effect);

    public ExpireStatusEffectAction ExpireStatusEffect(BaseController? source, StatusEffectController effect) => new(this, source, effect);

    public CancelAction CancelAction(BaseController? source, GameAction actionToCancel) => new(this, source, actionToCancel);

    public ModifyPowersAction ModifyPowers(
        BaseController? source, IEnumerable<PowerController> powersToModify, bool resetPower, bool? powerSpeed = null, SpiritController? modifyBySpiritRule = null) =>
        new(this, source, powersToModify, resetPower, powerSpeed, modifyBySpiritRule);

    /// <summary>
    /// Without spirits the action gets an empty list and not null.
    /// </summary>
    public MessageAction SendMessage(
        BaseController? source, string message, MessagePriority messagePriority = MessagePriority.Standard, IEnumerable<SpiritController>? spirits = null) =>
        new(this, source, message, messagePriority) { Spirits = [.. spirits ?? []] };

    /// <summary>Comes first when the source is missing.</summary>
    [OverloadResolutionPriority(1)]
    public SpiritUniqueAction DoSpiritUniqueAction(BaseController? source, SpiritController spiritWithAction, IEnumerable<PieceController> piecesToAffect) =>
        DoSpiritUniqueAction(AsSources(source), spiritWithAction, piecesToAffect);

    /// <summary>
    /// The overload for a single source ends here, with one source or none.
    /// </summary>
    public SpiritUniqueAction DoSpiritUniqueAction(IEnumerable<BaseController> sources, SpiritController spiritWithAction, IEnumerable<PieceController> piecesToAffect) =>
        new(this, sources, spiritWithAction, piecesToAffect);

    public ScenarioUniqueAction DoScenarioUniqueAction(BaseController? source, LocationController? locationForAction) => new(this, source, locationForAction);

    /// <summary>
    /// A missing source becomes an empty array, so the list of sources holds no null entry.
    /// </summary>
    private static BaseController[] AsSources(BaseController? source) => source == null ? [] : [source];
}
