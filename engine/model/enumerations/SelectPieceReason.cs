namespace Quillmarsh.Emberveil.Engine;

/// <summary>Why the player is asked for pieces. The names are part of the identities of saved prompts.</summary>
public enum SelectPieceReason
{
    DestroyPresence = 0,
    DestroyPiece = 1,
    ReplacePiece = 2,
    RemovePiece = 3,
    DrownPiece = 4,
    MovePiece = 5,
    DealDamage = 6,
    MovePresence = 7,
    DestroyToPreventBuild = 8,
    DestroyToPreventRavage = 9,
    AddToken = 10,
    RemoveToken = 11,
    ReturnToken = 12,
}
