using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

// Where the invaders explore and build.
public partial class GameController
{
    /// <summary>Turns the explore card over. Each land of its kinds that is a source, or lies beside one, is explored once.</summary>
    public Routine Explore(BaseController? source)
    {
        if (ExploreCard is not { } exploreCard)
        {
            yield return Run(DoAction(GameOver(source, Engine.EndingResult.LoseTimeRunsOut)));
            yield break;
        }

        yield return Run(DoAction(FlipCard(source, exploreCard)));

        if (AdversaryController is { ShouldRunEscalationRoutine: true } adversary && ExploreCard is { Escalation: true })
            yield return Run(WorkFor(adversary.UsualRule, adversary.Escalation()));

        foreach (var (land, sourceLand) in FindLandsToExplore(source, exploreCard))
            yield return Run(DoAction(land.HasWilds ? RemoveTokens(source, [land.Wilds.First()]) : ExploreLand(source, land, sourceLand, ExploreCard)));
    }

    /// <summary>
    /// Builds in the lands that the card names. A phase keeps to the lands that it began with, also after loading and when
    /// it builds again.
    /// </summary>
    public Routine BuildInLands(BaseController? source, InvaderCardController? invaderCard, List<LandController>? lands = null)
    {
        if (invaderCard != null)
        {
            bool isPhase = source is StateController;
            lands = (isPhase ? FindRecordedLandsOfState() : null) ?? lands ?? ChooseLandsToBuildIn(source, invaderCard, isRecorded: isPhase);
        }

        foreach (var land in lands?.ToList() ?? [])
            yield return Run(DoAction(land.HasDiseases ? RemoveTokens(source, [land.Diseases.First()]) : BuildLand(source, land)));
    }

    /// <summary>
    /// Where the invaders are going to ravage, build or explore in a state, in the order of their turns. It only asks, so that the lands
    /// can be shown beforehand. Until the explore card lies face up, nobody knows where they explore.
    /// </summary>
    public List<LandController> FindLandsToActIn(StateController state) => state.StateType switch
    {
        StateType.Ravage => FindLandsOf(state, RavageSlot, FindLandsToRavage).FindAll(land => (IsTurnEnding || CanLandBeRavaged(land)) && !IsSpared(RavageLand(state, land), state)),
        StateType.Build => FindLandsOf(state, BuildSlot, FindLandsToBuildIn).FindAll(land => !land.HasDiseases && !IsSpared(BuildLand(state, land), state)),
        StateType.HighImmigration => FindLandsOf(state, _invaderCardSlots.Find(IsSlotOfAdversary), FindLandsToBuildIn)
            .FindAll(land => !land.HasDiseases && !IsSpared(BuildLand(state, land), state)),
        StateType.Explore or StateType.InvadersStartingAction when ExploreCard is { IsFlipped: true } card =>
        [
            .. FindLandsToExplore(state, card)
                .Where(entry => !entry.Land.HasWilds && !IsSpared(ExploreLand(state, entry.Land, entry.Source, card), state))
                .Select(static entry => entry.Land),
        ],
        _ => [],
    };

    /// <summary>Oceans, lands with towns or cities, and what the rules add and take away.</summary>
    public List<LandController> GetLandsToExploreFrom(BaseController? source)
    {
        var lands = FindLandControllers(source, land => land.IsOcean || land.HasInvaders(towns: true, cities: true), includeOutOfPlay: true).ToList();
        lands.AddRange(AskForLands(AskType.AddExploreSources, controller => controller.AskForExploreSourcesToAdd(source)).Except(lands));

        foreach (var land in AskForLands(AskType.RemoveExploreSources, controller => controller.AskForExploreSourcesToRemove(source)))
            lands.Remove(land);

        return lands;
    }

    public bool ShouldBuildInLand(LandController land) => AskIfShouldBuildInLand(land) ?? land.HasInvaders();

    public IEnumerable<LandController> GetLandsFromLastResolvedExploreCard()
    {
        var entries = Journal.FindJournalEntriesThisState<ExploreJournalEntry>(entry => entry.ExploreSlotInvaderCard != null);
        var lastCard = entries.Select(entry => entry.ExploreSlotInvaderCard).Distinct().LastOrDefault();
        return entries.Where(entry => entry.ExploreSlotInvaderCard == lastCard).Select(entry => FindLandController(entry.LandExplored)).OfType<LandController>();
    }

    private InvaderCardController? ExploreCard => ExploreSlot.TopCard as InvaderCardController;

    /// <summary>The invaders act again only when all that lasts for a turn is gone.</summary>
    internal bool IsTurnEnding => StateController is { StateType: StateType.SlowPower or StateType.TimePasses };

    /// <summary>The printed terrain counts, whatever rules have made of the land.</summary>
    internal static bool DoesCardNameLand(InvaderCardController card, LandController land, BaseController? source) =>
        card.LandTypes.Contains(land.LandType) || (card.LandTypes.Contains(LandType.Coastal) && land.IsCoastal(source));

    internal List<LandController>? FindRecordedLandsOfState() =>
        Journal.FindJournalEntriesThisState<InvaderStateJournalEntry>().FirstOrDefault() is { } entry
            ? [.. entry.LandsToActUpon.Select(FindLandController).OfType<LandController>()]
            : null;

    internal List<LandController> FindLandsToRavage(BaseController? source, InvaderCardController card) =>
        [.. FindLandControllers(source, land => land.HasInvaders() && DoesCardNameLand(card, land, source))];

    private List<LandController> FindLandsToBuildIn(BaseController? source, InvaderCardController card) =>
        [.. FindLandControllers(source, land => DoesCardNameLand(card, land, source) && ShouldBuildInLand(land))];

    /// <summary>Each land once, with the land from which the explorer comes.</summary>
    private IEnumerable<(LandController Land, LandController Source)> FindLandsToExplore(BaseController? source, InvaderCardController card)
    {
        var explored = new HashSet<LandController>();

        foreach (var sourceLand in GetLandsToExploreFrom(source))
        {
            var neighbours = sourceLand.GetAdjacentLands(source, includeOutOfPlayLands: false);
            var lands = FindLandControllers(source, land => (land == sourceLand || neighbours.Contains(land)) && DoesCardNameLand(card, land, source));

            foreach (var land in lands.ToList())
                if (explored.Add(land))
                    yield return (land, sourceLand);
        }
    }

    /// <summary>A state that has begun keeps to its lands.</summary>
    private List<LandController> FindLandsOf(StateController state, LocationController? slot, Func<BaseController?, InvaderCardController, List<LandController>> find) =>
        (state == StateController ? FindRecordedLandsOfState() : null) ?? (slot?.TopCard is InvaderCardController card ? find(state, card) : []);

    /// <summary>Something that lasts will stop it. What a player may still decide then isn't known.</summary>
    private bool IsSpared(InvaderAction action, StateController state) =>
        !IsTurnEnding && DoAnyStatusEffectsPreventInvaderAction(action, CancelActionType.InvaderActions, state.StateType);

    private static bool IsSlotOfAdversary(LocationController slot) => slot.LocationType == LocationType.AdversaryInvaderSlot;

    private List<LandController> ChooseLandsToBuildIn(BaseController? source, InvaderCardController invaderCard, bool isRecorded)
    {
        var lands = FindLandsToBuildIn(source, invaderCard);

        if (isRecorded)
            Journal.RecordInvaderStateJournalEntry([.. lands.Select(land => land.Land)]);

        return lands;
    }

    private List<LandController> AskForLands(AskType askType, Func<BaseController, List<LandController>?> question) =>
        [.. FindControllersInList(askType).SelectMany(controller => question(controller) ?? []).OfType<LandController>().Distinct()];
}
