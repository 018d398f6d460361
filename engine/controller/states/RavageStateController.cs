using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>Invaders ravage the lands of the ravage card. The player says in which order where that can matter.</summary>
public class RavageStateController(GameController gameController, State state) : StateController(gameController, state)
{
    public override bool DoesHaveExclusiveActivationsInRunState => true;

    public override StateController? GetNextStateController() => FindStateController(StateType.Build);

    public override string ToFriendlyString() => "Any land with Invaders deals damage to the Land and the Zezir. The Zezir then fight back.";

    public override Routine RunState(bool fromSavedGame)
    {
        if (Rules.RavageSlot.TopCard is not InvaderCardController card)
            yield break;

        // A loaded game keeps to the lands that the state began with.
        var lands = Rules.FindRecordedLandsOfState() ?? ChooseLands(card);

        // A game is saved between two ravages only while the player says the order, and he goes on saying it.
        bool isPlayerRavaging = lands.RemoveAll(Rules.HasLandBeenRavagedThisState) > 0;

        yield return Run(
            isPlayerRavaging || !Rules.CanRavagesBeAutoResolved(lands, ignoreInvaderDamage: false) ? LetPlayerRavage(lands) : RavageInOrder(lands));
    }

    private List<LandController> ChooseLands(InvaderCardController card)
    {
        var lands = Rules.FindLandsToRavage(this, card);
        Journal.RecordInvaderStateJournalEntry([.. lands.Select(land => land.Land)]);
        return lands;
    }

    /// <summary>An earlier ravage may have driven the invaders out of a later land.</summary>
    private Routine RavageInOrder(List<LandController> lands)
    {
        foreach (var land in lands)
            if (land.HasInvaders())
                yield return Do(Rules.RavageLand(this, land));
    }

    /// <summary>Where something else happens instead, the ravage must begin to be replaced.</summary>
    private Routine LetPlayerRavage(List<LandController> lands)
    {
        lands.RemoveAll(land => !Rules.CanLandBeRavaged(land) && !Rules.IsRavageReplaced(land));

        return Rules.SelectLocationsAndDoAction(
            this,
            lands.Contains,
            (prompt, land) => Rules.DoAction(Rules.RavageLand(prompt, (LandController)land)),
            SelectLocationReason.RavageLand,
            eliminateOptions: true,
            skipToAutoResolve: true,
            criteriaDescription: "lands to Ravage",
            saveBetweenActivations: true);
    }
}
