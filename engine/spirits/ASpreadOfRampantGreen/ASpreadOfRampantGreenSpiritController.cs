using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.ASpreadOfRampantGreen;

/// <summary>
/// A presence may be destroyed to stop a ravage or build at its sacred site. Growth brings destroyed presence back, for 1 energy each on a blighted
/// island.
/// </summary>
public sealed class ASpreadOfRampantGreenSpiritController(GameController gameController, Spirit spirit) : SpiritController(gameController, spirit)
{
    private bool IsIslandBlighted => BlightCardController is { IsFlipped: true };

    public override void AddTriggers()
    {
        base.AddTriggers();
        ByRule("ChokingVines", () =>
        {
            Before<RavageAction>(ravage => CanPrevent(ravage, CancelActionType.Ravage, StateType.Ravage), PreventInvaderActionResponse);
            Before<BuildAction>(build => CanPrevent(build, CancelActionType.Build, StateType.Build), PreventInvaderActionResponse);
        });
        ByRule("RootsRemember", () =>
            After<MovePresenceAction>(IsMovePresenceActionFromGrow, move => Rules.DoAction(Rules.PayEnergy(this, this, CountRegrown(move)))));
    }

    public override Routine Setup()
    {
        yield return PlacePresence(FindHighestLand(LandType.Wetland), isHome: false);

        yield return StartingIslandBoardController.LandControllers.Where(IsQuietJungle).ToList() is [var onlyJungle]
            ? PlacePresence(onlyJungle)
            : LetPlacePresence(land => land.OwnerBoard == StartingIslandBoardController && IsQuietJungle(land), "jungles", isHome: true);
    }

    /// <summary>Powers bring nothing back, only growth does.</summary>
    public override IEnumerable<PresenceController> GetAddablePresence(BaseController? source)
    {
        var presence = base.GetAddablePresence(source);
        bool isGrowth = source is MovePresenceActivation { SourceController: GrowthOptionController };
        return isGrowth && (!IsIslandBlighted || Energy >= 1) ? presence.Concat(OutOfGame.AllPresenceControllers) : presence;
    }

    /// <summary>Whether growth has brought presence back for which the spirit has to pay.</summary>
    public bool IsMovePresenceActionFromGrow(MovePresenceAction mp) =>
        mp.SourceActivation is MovePresenceActivation { IsGrowthIcon: true } && IsIslandBlighted && CountRegrown(mp) > 0;

    /// <summary>The player may also let the invaders do it.</summary>
    public Routine PreventInvaderActionResponse(InvaderAction invaderAction)
    {
        var reason = invaderAction is BuildAction ? SelectPieceReason.DestroyToPreventBuild : SelectPieceReason.DestroyToPreventRavage;
        var answers = new List<SelectPieceActivation>();
        yield return Run(Rules.SelectAndDestroyPresence(
            this, this, presence => presence.IsInLand(invaderAction.LandTargetForInvaderAction), isOptional: true, reason, answers, numberOfPresence: 1));

        if (DidSelectPiece(answers))
            yield return Do(Rules.CancelAction(this, invaderAction));
    }

    /// <summary>Nobody is asked to pay for what won't happen anyway.</summary>
    private bool CanPrevent(InvaderAction action, CancelActionType type, StateType state) =>
        Rules.DoesLandContainSacredSiteOfSpirit(action.LandTargetForInvaderAction, this, forPowerTargeting: false)
        && !action.SourceChain.Contains(this)
        && !Rules.DoAnyStatusEffectsPreventInvaderAction(action, type, state);

    private int CountRegrown(MovePresenceAction move) => move.PieceOrigins.Count(origin => origin == OutOfGame);

    private static bool IsQuietJungle(LandController land) => land.IsJungle && !land.HasZezir;
}
