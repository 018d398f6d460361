namespace Quillmarsh.Emberveil.Engine.Controller;

// Blight comes from the blight card and spreads from lands that were blighted already.
public partial class GameController
{
    /// <summary>One action for each blight: each may spread on its own.</summary>
    public Routine AddBlight(
        BaseController? source, LandController destination, bool isFromCascade = false, bool destroyPresence = true, int numberOfBlight = 1)
    {
        for (int i = 0; i < numberOfBlight; i++)
        {
            if (!HasBlightLeft)
                yield return Run(CheckForNoMoreBlight(source));

            if (HasBlightLeft)
                yield return Run(DoAction(new AddBlightAction(this, source, destination, isFromCascade, destroyPresence)));
        }
    }

    /// <summary>The player picks the land beside it that gets the next blight.</summary>
    public Routine CascadeBlight(BaseController? source, LandController landToCascadeFrom)
    {
        if (!HasBlightLeft)
            yield break;

        var activation = CreateSelectLocationActivation(
            source,
            decisionMakers: null,
            landToCascadeFrom.GetAdjacentLands(source, includeOutOfPlayLands: false),
            SelectLocationReason.CascadingBlight,
            chosen => chosen.SelectedLocation is LandController land ? AddBlight(source, land, isFromCascade: true) : DoNothing());

        yield return Run(ActivateExclusive(source, [activation]));
    }

    /// <summary>Whom new blight would kill in the land: one presence of each spirit, however much blight comes.</summary>
    public IEnumerable<PresenceController> FindPresenceLostToBlight(BaseControllerSourced source, LandController land) =>
        land.PresenceControllersInPlay.DistinctBy(presence => presence.OwnerSpiritController).Where(presence => presence.OwnerSpiritController?.EnduresBlightOf(source) != true);

    /// <summary>An empty blight card turns over once, which fills it again.</summary>
    public Routine CheckForNoMoreBlight(BaseController? source)
    {
        if (!HasBlightLeft && BlightCardController is { ShouldFlipWhenHasNoBlight: true } blightCard)
            yield return Run(DoAction(FlipCard(source, blightCard)));
    }

    public int? GetBlightCardBlightedIslandNumberPerPlayer(BlightCardController blightCard)
    {
        if (blightCard.BlightCard.BlightedIslandNumberPerPlayer is not { } printed)
            return null;

        return printed + AskForSum(
            AskType.BlightCardBlightedIslandNumberPerPlayerAdjustment,
            controller => controller.AskForBlightCardBlightedIslandNumberPerPlayerAdjustment(blightCard));
    }

    private bool HasBlightLeft => BlightCardController is { BlightLocation.HasBlight: true };
}
