using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public abstract class PieceController(GameController? gameController, Piece piece) : BaseController(gameController)
{
    public Piece Piece { get; } = piece;
    public override BaseModel? BaseModel => Piece;
    public bool IsPretendDestroyed { get; set; }
    public bool WasMovedThisRuleAction { get; private set; }
    public virtual bool IsOnIsland => throw new NotImplementedException();
    public virtual bool IsIslandPiece => Piece is IslandPiece;
    public virtual bool IsInPlay => throw new NotImplementedException();
    public LocationController? OwnerLocationController => throw new NotImplementedException();
    public LandController? OwnerLandController => OwnerLocationController as LandController;
    public PieceType PieceType => throw new NotImplementedException();
    public bool IsPresence => this is PresenceController;
    public bool IsBlight => throw new NotImplementedException();
    public bool IsToken => throw new NotImplementedException();
    public bool IsZezir => throw new NotImplementedException();
    public bool IsExplorer => throw new NotImplementedException();
    public bool IsTown => throw new NotImplementedException();
    public bool IsCity => throw new NotImplementedException();
    public bool IsInvader => throw new NotImplementedException();
    public bool IsBeast => throw new NotImplementedException();
    public bool IsWild => throw new NotImplementedException();
    public bool IsDisease => throw new NotImplementedException();
    public bool IsStrife => throw new NotImplementedException();
    public bool IsScenarioToken => throw new NotImplementedException();
    public IslandPieceController? ToIslandPiece() => this as IslandPieceController;
    public TokenController? ToToken() => this as TokenController;
    public PresenceController? ToPresence() => this as PresenceController;
    public bool IsInLand(LandController? landController = null) => throw new NotImplementedException();
    public bool IsInLand(Func<LandController, bool> landCriteria) => throw new NotImplementedException();
    public bool IsSameAs(PieceController otherPieceController) => throw new NotImplementedException();
    public void SetPieceMovedThisRuleAction() => WasMovedThisRuleAction = true;
    public void ResetRuleActionFlags() => WasMovedThisRuleAction = false;
    public string IdentifierAndLand => throw new NotImplementedException();
}
