using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public abstract class SpiritController(GameController gameController, Spirit spirit) : BaseController(gameController), DamageSourceController, PowerTargetController
{
    public Spirit Spirit { get; set; } = spirit;
    public override BaseModel? BaseModel => Spirit;
    public DamageSource DamageSourceModel => Spirit;
    public PowerTarget PowerTarget => Spirit;
    public int? DamageToDeal => null;
    public bool IsIslandPiece => false;
    public bool IsSpirit => true;
    public bool IsPower => false;
    public bool IsScenario => false;
    public virtual int? PresenceLimit => null;
    public abstract Routine Setup();
    public virtual IEnumerable<PresenceController> GetAddablePresence(BaseController? source) => throw new NotImplementedException();
    public virtual bool CanMovePresenceToLand(BaseController? source, LandController land, bool ignoreLandTypeRestrictions) => throw new NotImplementedException();
    public virtual Routine PerformSpiritUniqueAction(BaseController source, IEnumerable<PieceController> piecesToAffect) { yield return null; }
    public virtual Routine PerformSpecialRule(BaseController source, string specialRuleIdentifier) { yield return null; }
    public virtual bool ShouldSpecialRuleActivationBeEnabled(SpecialRuleActivation activation) => false;
    public GrowthGroupController? AlwaysGrowthGroupController => throw new NotImplementedException();
    public IReadOnlyList<GrowthGroupController> GrowthGroupControllers => throw new NotImplementedException();
    public List<GrowthGroupController> AllGrowthGroupControllers => throw new NotImplementedException();
    public List<GrowthGroupController> UsableGrowthGroupControllers => throw new NotImplementedException();
    public int NumberOfGrowthGroupsToUse => throw new NotImplementedException();
    public int[]? GrowthGroupCosts => throw new NotImplementedException();
    public GrowthGroupController GetGrowthGroupControllerByIndex(int index) => throw new NotImplementedException();
    public int GetCostForGrowthGroup(int index) => throw new NotImplementedException();
    public int GetCostForGrowthGroup(GrowthGroupController group) => throw new NotImplementedException();
    public IReadOnlyList<PowerController> InnatePowerControllers => throw new NotImplementedException();
    public LocationController PlayArea => throw new NotImplementedException();
    public LocationController Deck => throw new NotImplementedException();
    public LocationController Discard => throw new NotImplementedException();
    public LocationController Hand => throw new NotImplementedException();
    public LocationController PowerProgressionDeck => throw new NotImplementedException();
    public LocationController OutOfGame => throw new NotImplementedException();
    public LocationController RevealLocation => throw new NotImplementedException();
    public LocationController? SpecialRuleLocation => throw new NotImplementedException();
    public int Energy => throw new NotImplementedException();
    public int RemainingCardPlays => throw new NotImplementedException();
    public int GetEnergyPerTurn() => throw new NotImplementedException();
    public int GetCardPlaysPerTurn() => throw new NotImplementedException();
    public SpiritPhaseStatus? SpiritPhaseStatus => throw new NotImplementedException();
    public Dictionary<ElementType, int> Elements => throw new NotImplementedException();
    public int GetNumberOfElements(ElementType elementType, Dictionary<ElementType, int>? elementsInUse = null) => throw new NotImplementedException();
    public int TotalNumberOfElements => throw new NotImplementedException();
    public Dictionary<ElementType, int> PresenceElements => throw new NotImplementedException();
    public int TotalNumberOfPresenceElements => throw new NotImplementedException();
    public int TotalNumberOfNonPresenceElements => throw new NotImplementedException();
    public bool DoesHaveEnoughElementsToUsePower(PowerController power) => throw new NotImplementedException();
    public bool DoesHaveEnoughElementsToUsePowerElementOption(PowerElementOption option) => throw new NotImplementedException();
    public IEnumerable<PresenceController> PresenceControllers => throw new NotImplementedException();
    public IEnumerable<PresenceController> PresenceOnTracks => throw new NotImplementedException();
    public IEnumerable<PresenceController> PresenceOnIsland => throw new NotImplementedException();
    public IReadOnlyList<PresenceTrackNodeController> PresenceTrackNodeControllers => throw new NotImplementedException();
    public IEnumerable<PresenceTrackNodeController> GetAllUncoveredNodesOnTracks(Func<PresenceTrackNodeController, bool> criteria) => throw new NotImplementedException();
    public IslandBoardController StartingIslandBoardController => throw new NotImplementedException();
    public SpecialRule? GetSpecialRule(string specialRuleIdentifier) => throw new NotImplementedException();
    public string? ShortTitle => throw new NotImplementedException();
    public string? SpiritUniqueActionDescription => throw new NotImplementedException();
    public bool IsCurrentlyUsingPowerProgression => throw new NotImplementedException();
    public int Offense => throw new NotImplementedException();
    public int Control => throw new NotImplementedException();
    public int Fear => throw new NotImplementedException();
    public int Defense => throw new NotImplementedException();
    public int Utility => throw new NotImplementedException();
    public void AddMovePresenceWithPieceTriggers(Func<PieceController, bool> pieceCriteria) => throw new NotImplementedException();
    public Routine MovePresenceWithTriggeringPiecesResponse(GameAction ga, Func<PieceController, bool> pieceCriteria) => throw new NotImplementedException();
    public DamageSourceController[] ToDamageSourceArray() => [this];
    public SpiritController[] ToArray() => [this];
}
