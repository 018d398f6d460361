using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

// The prompts that carry out growth options. In a loaded game each begins where it was left.
public partial class GrowStateController
{
    /// <summary>
    /// Adds the option's prompts to those of its group and gives them back; none when there is nothing to do. Two options to gain a
    /// card share one prompt. The response runs when a card was gained; for everything else the caller sees to that.
    /// </summary>
    public List<Activation> CreateActivationsForGrowthOption(
        GrowthGroupController group, int optionIndex, List<Activation> groupPrompts, Func<Activation?, Routine?> postActivationResponse)
    {
        var spirit = group.OwnerSpiritController;
        var option = group.GrowthOptionControllers[optionIndex];

        if (option.GrowthType == GrowthType.GainPowerCard)
            return AddGainCardPrompt(group, option, groupPrompts, postActivationResponse) is { } gainCardPrompt ? [gainCardPrompt] : [];

        List<Activation> prompts = option.GrowthType switch
        {
            GrowthType.GatherPresenceEachOcean => CreateGatherPrompts(spirit, option),
            GrowthType.PushPresenceEachOcean => CreatePushPrompts(spirit, option),
            GrowthType.AddPresence when WasPresenceAdded(spirit, option) => [],
            _ => [CreateMovePresencePrompt(spirit, option)],
        };

        foreach (var prompt in prompts)
            prompt.AddResponse(used => CompleteUse(used, group, optionIndex));

        groupPrompts.AddRange(prompts);
        return prompts;
    }

    /// <summary>What follows the choice of an ocean. Other oceans may be left without presence around them.</summary>
    public Routine GatherPresenceIntoOceans(BaseController source, SpiritController spirit, SelectLocationActivation a, ActivationGroup group)
    {
        yield return Run(Rules.ActivateGather(source, spirit, (LandController)a.SelectedLocation!, IsPresenceOf(spirit), 1, 1));

        foreach (var prompt in group.Activations.OfType<SelectLocationActivation>().ToList())
            if (prompt.LocationChoices[0] is LandController ocean && !HasPresenceAround(source, ocean, spirit))
                Rules.Deactivate(prompt, [prompt]);
    }

    private MovePresenceActivation CreateMovePresencePrompt(SpiritController spirit, GrowthOptionController option)
    {
        bool isForOcean = option.GrowthType == GrowthType.AddPresenceOcean;
        bool isOnlyMove = option.GrowthType == GrowthType.MovePresence;

        return Rules.CreateMovePresenceActivation(
            option,
            spirit,
            range: isForOcean ? null : option.Number,
            GetLandCriteria(option.GrowthType, spirit),
            isGrowthIcon: true,
            ignoreLandTypeRestrictions: isForOcean,
            presenceCriteria: isOnlyMove ? presence => presence.IsOnIsland : null,
            isOptional: false,
            allowRepositioning: !isOnlyMove);
    }

    private Func<LandController, bool>? GetLandCriteria(GrowthType type, SpiritController spirit) => type switch
    {
        GrowthType.AddPresenceJungleWetland => land => land.IsJungle || land.IsWetland,
        GrowthType.AddPresenceZezirInvaders => land => land.HasZezir || land.HasInvaders(),
        GrowthType.AddPresenceZezir => land => land.HasZezir,
        GrowthType.AddPresenceOcean => land => land.IsOcean,
        GrowthType.AddPresenceCoastal => land => land.IsCoastal(this),
        GrowthType.AddPresenceNoBlight => land => !land.HasBlight,
        GrowthType.AddPresenceWildOrPresence => land => land.HasWilds || land.HasPresenceOfSpirit(spirit),
        GrowthType.AddPresenceJungleOrBeasts => land => land.IsJungle || land.HasBeasts,
        _ => null,
    };

    private bool WasPresenceAdded(SpiritController spirit, GrowthOptionController option) =>
        Journal.FindJournalEntriesThisState<MovePresenceJournalEntry>(
            entry => entry.MoveSource == option.GrowthOption && entry.SpiritsMovingPresence.Contains(spirit.Spirit)).Count > 0;

    private List<Activation> CreateGatherPrompts(SpiritController spirit, GrowthOptionController option)
    {
        var oceans = Rules.IslandController.LandControllers.Where(land => land is { IsOcean: true, IsInPlay: true }).ToList();
        var group = new ActivationGroup(Rules, option, numberOfActivationsToUse: null);
        return AddToGroup(group, oceans.Where(ocean => !IsOceanDone(spirit, ocean) && HasPresenceAround(this, ocean, spirit)).Select(Create));

        // With one ocean there is no choice between them.
        Activation Create(LandController ocean) => oceans.Count == 1
            ? Rules.CreateGatherPiecesActivation(option, spirit.ToArray(), ocean, 1, 1, IsPresenceOf(spirit), piecesThatCanBeGathered: null)
            : Rules.CreateSelectLocationActivation(
                option, spirit.ToArray(), [ocean], SelectLocationReason.Gather, prompt => GatherPresenceIntoOceans(option, spirit, prompt, group));
    }

    private List<Activation> CreatePushPrompts(SpiritController spirit, GrowthOptionController option)
    {
        var oceans = Rules.IslandController.LandControllers
            .Where(land => land.IsOcean && !IsOceanDone(spirit, land) && land.PresenceControllersInPlay.Any(IsPresenceOf(spirit)));
        var group = new ActivationGroup(Rules, option, numberOfActivationsToUse: null);

        return AddToGroup(group, oceans.Select(ocean => Rules.CreatePushPiecesActivation(
            option, spirit.ToArray(), ocean, 1, 1, IsPresenceOf(spirit), pushToLandCriteria: null, additionalSources: null)));
    }

    /// <summary>Another step of the group may have taken the last presence out of an ocean. There is nothing to push there any more.</summary>
    private void EndIdlePushes(GrowthGroupController group)
    {
        foreach (var push in FindActivations<PushPiecesActivation>(prompt => prompt.PieceChoices.Count == 0))
        {
            if (group.GrowthOptionControllers.IndexOf(push.SourceController) is not { } optionIndex)
                continue;

            push.DeactivateSelf();
            CompleteUse(push, group, optionIndex);
        }
    }

    private static List<Activation> AddToGroup(ActivationGroup group, IEnumerable<Activation> prompts)
    {
        List<Activation> members = [.. prompts];
        members.ForEach(group.AddActivationToGroup);
        return members;
    }

    private static Func<PieceController, bool> IsPresenceOf(SpiritController spirit) =>
        piece => piece is PresenceController presence && presence.OwnerSpiritController == spirit;

    private static bool HasPresenceAround(BaseController source, LandController ocean, SpiritController spirit) =>
        ocean.GetAdjacentLands(source).Any(land => land.PresenceControllersInPlay.Any(IsPresenceOf(spirit)));

    /// <summary>An option with one prompt for each ocean is done with the last of them; until then the ocean is marked.</summary>
    private Routine? CompleteUse(Activation? prompt, GrowthGroupController group, int optionIndex)
    {
        if (prompt?.ActivationGroup is not { IsFinished: false })
            Complete(group, optionIndex);
        else if (FindOcean(prompt) is { } ocean)
            group.OwnerSpiritController.SetPropertyBool(GetOceanDoneKey(ocean), true);

        return null;
    }

    private static LandController? FindOcean(Activation prompt) => prompt switch
    {
        SelectLocationActivation { SelectLocationReason: SelectLocationReason.Gather } selection => selection.SelectedLocation as LandController,
        PushPiecesActivation push => push.LandToPushFrom,
        _ => null,
    };

    private bool IsOceanDone(SpiritController spirit, LandController ocean) => spirit.GetPropertyBool(GetOceanDoneKey(ocean));

    /// <summary>The mark is never cleared: it belongs to the current state only.</summary>
    private string GetOceanDoneKey(LandController ocean) => $"{Constants.GrowStateActivationUsedKey}{Rules.Game.StateIndex}{ocean.Identifier}";
}
