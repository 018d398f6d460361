using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>A piece as rules see it: what it is, where it stands and whether it is in play.</summary>
public abstract class PieceController(GameController? gameController, Piece piece) : BaseController(gameController)
{
    public Piece Piece { get; } = piece;
    public override BaseModel? BaseModel => Piece;

    /// <summary>Set by rules that only pretend to destroy pieces. Not saved.</summary>
    public bool IsPretendDestroyed { get; set; }

    /// <summary>Not saved: no game is saved in the middle of a rule action.</summary>
    public bool WasMovedThisRuleAction { get; private set; }

    public LocationController? OwnerLocationController => FindLocationController(Piece.OwnerLocation);
    public LandController? OwnerLandController => OwnerLocationController as LandController;

    public virtual bool IsOnIsland => OwnerLandController is { } land && IsLandInPlay(land);
    public virtual bool IsIslandPiece => Piece.IsIslandPiece;
    public virtual bool IsInPlay => OwnerLocationController is { IsOutOfGame: false };

    public PieceType PieceType => Piece.PieceType;
    public bool IsPresence => this is PresenceController;
    public bool IsBlight => Piece.IsBlight;
    public bool IsToken => Piece.IsToken;
    public bool IsZezir => Piece is IslandPiece { IsZezir: true };
    public bool IsExplorer => Piece is IslandPiece { IsExplorer: true };
    public bool IsTown => Piece is IslandPiece { IsTown: true };
    public bool IsCity => Piece is IslandPiece { IsCity: true };
    public bool IsInvader => Piece is IslandPiece { IsInvader: true };
    public bool IsBeast => Piece is Token { IsBeast: true };
    public bool IsWild => Piece is Token { IsWild: true };
    public bool IsDisease => Piece is Token { IsDisease: true };
    public bool IsStrife => Piece is Token { IsStrife: true };
    public bool IsScenarioToken => Piece is Token { IsScenarioToken: true };

    /// <summary>For logs, like "Town3--A5".</summary>
    public string IdentifierAndLand => $"{Identifier}--{OwnerLandController?.ShortTitle}";

    public IslandPieceController? ToIslandPiece() => this as IslandPieceController;

    public TokenController? ToToken() => this as TokenController;

    public PresenceController? ToPresence() => this as PresenceController;

    /// <summary>In any land when none is given.</summary>
    public bool IsInLand(LandController? landController = null) => OwnerLandController is { } land && (landController == null || land == landController);

    public bool IsInLand(Func<LandController, bool> landCriteria) => OwnerLandController is { } land && landCriteria(land);

    /// <summary>Whether it would make no difference which of the two is chosen. Tokens are never the same.</summary>
    public bool IsSameAs(PieceController otherPieceController)
    {
        if (OwnerLocationController != otherPieceController.OwnerLocationController)
            return false;

        return (this, otherPieceController) switch
        {
            (IslandPieceController piece, IslandPieceController other) =>
                piece.IslandPieceType == other.IslandPieceType
                && piece.DamageTaken == other.DamageTaken
                && piece.MaxHealth == other.MaxHealth
                && piece.NumberOfStrifes == other.NumberOfStrifes,
            (PresenceController presence, PresenceController other) => presence.OwnerSpiritController == other.OwnerSpiritController,
            _ => IsBlight && otherPieceController.IsBlight,
        };
    }

    public void SetPieceMovedThisRuleAction() => WasMovedThisRuleAction = true;

    public void ResetRuleActionFlags() => WasMovedThisRuleAction = false;

    /// <summary>Other rules may answer differently for this very piece.</summary>
    protected bool IsLandInPlay(LandController land) => GameController?.IsLandInPlay(this, land) == true;
}
