using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.OceansHungryGrasp;

/// <summary>
/// Invaders and Zezir that enter an ocean drown; the health of the invaders becomes energy. On boards with its presence the ocean is a
/// wetland for powers, presence and blight. Its presence never goes inland.
/// </summary>
public sealed class OceansHungryGraspSpiritController : SpiritController
{
    /// <summary>Saved: health that was too little for one energy more.</summary>
    private const string DrownedInvaderHealth = "DrownedInvaderHealth";

    public OceansHungryGraspSpiritController(GameController gameController, Spirit spirit)
        : base(gameController, spirit) =>
        ByRule("TidesReach", () =>
        {
            AddToAskList(AskType.LandType);
            AddToAskList(AskType.LandInPlay);
        });

    public override LandType? AskForLandType(LandController land) =>
        land.IsOcean && HasPresenceOnBoardOf(land, inPlayOnly: true) ? LandType.Wetland : null;

    /// <summary>
    /// Presence asks whether its own land is in play. It gets the count of all presence: only that in play would ask the same again, forever.
    /// </summary>
    public override bool? AskIfLandIsInPlay(BaseController? source, LandController land)
    {
        if (!land.IsOcean || !CanReachOceans(source))
            return null;

        return IsMovingPresence(source) || HasPresenceOnBoardOf(land, inPlayOnly: source is not PresenceController) ? true : null;
    }

    public override void AddTriggers()
    {
        base.AddTriggers();
        ByRule("Drowning", () =>
        {
            After<MovePiecesAction>(move => WillDrown(move, move.PiecesBeingMoved), DrownPiecesResponse);
            After<MovePieceAction>(move => WillDrown(move, [move.PieceBeingMoved]), DrownPieceResponse);
        });
    }

    public override Routine Setup()
    {
        yield return PlacePresence(StartingIslandBoardController.LandControllers.First(land => land.IsOcean));
        yield return LetPlacePresence(land => land.OwnerBoard == StartingIslandBoardController && land.IsCoastal(this), "coastal lands");
    }

    public override bool CanMovePresenceToLand(BaseController? source, LandController land, bool ignoreLandTypeRestrictions) =>
        ignoreLandTypeRestrictions || land.IsCoastal(source);

    public Routine DrownPiecesResponse(MovePiecesAction move) => Drown(move, move.PiecesBeingMoved);

    public Routine DrownPieceResponse(MovePieceAction move) => Drown(move, [move.PieceBeingMoved]);

    /// <summary>The pieces drown, except for those that a rule spares. What their health was at first counts, whatever has become of it.</summary>
    public override Routine PerformSpiritUniqueAction(BaseController source, IEnumerable<PieceController> piecesToAffect)
    {
        var destruction = Rules.DestroyPieces([source, this], piecesToAffect);
        yield return Do(destruction);

        var drowned = destruction?.PiecesBeingDestroyed ?? [];
        int health = drowned.OfType<IslandPieceController>().Where(piece => piece.IsInvader).Sum(piece => piece.NormalMaxHealth);
        var (energy, rest) = Math.DivRem(GetPropertyInt(DrownedInvaderHealth, 0)!.Value + health, NumberOfSpirits);
        yield return Do(Rules.GainEnergy(source, this, energy));
        SetPropertyInt(DrownedInvaderHealth, rest);
    }

    /// <summary>Powers, presence and blight. Invaders, fear cards and everybody else see only water.</summary>
    private static bool CanReachOceans(BaseController? source) =>
        source is PowerController or PresenceController or BlightPieceController or UsePowerAction or AddBlightAction or MovePresenceActivation
            or BaseControllerSourced { SourcePowerController: not null }
            or BaseControllerSourced { SourceUsePowerAction: not null }
            or BaseControllerSourced { SourceAddBlightAction: not null }
            or BaseControllerSourced { SourceActivation: MovePresenceActivation };

    private static List<PieceController> FindDrowning(IEnumerable<PieceController> pieces) =>
        [.. pieces.Where(piece => (piece.IsZezir || piece.IsInvader) && piece.IsInLand(land => land.IsOcean))];

    private bool IsMovingPresence(BaseController? source) =>
        (source as MovePresenceActivation ?? (source as BaseControllerSourced)?.SourceActivation as MovePresenceActivation)?.SpiritMovingPresence == this;

    private bool HasPresenceOnBoardOf(LandController land, bool inPlayOnly) =>
        land.OwnerBoard?.LandControllers.Any(near => near.PresenceOfSpirit(this, forPowerTargeting: false, inPlayOnly) > 0) == true;

    /// <summary>What the spirit itself moves knows how to swim.</summary>
    private bool WillDrown(MoveAction move, IEnumerable<PieceController> pieces) => FindDrowning(pieces).Count > 0 && !move.SourceChain.Contains(this);

    private Routine Drown(GameAction move, IEnumerable<PieceController> pieces)
    {
        yield return Do(Rules.DoSpiritUniqueAction([this, move], this, FindDrowning(pieces)));
    }
}
