namespace Quillmarsh.Emberveil.Engine;

/// <summary>The kinds of action that a status effect can cancel, or do in place of a cancelled one.</summary>
public enum CancelActionType
{
    Explore = 0,
    Build = 1,
    DamageToPiece = 2,
    AddBlight = 3,
    DestroyPiece = 4,
    Ravage = 5,
    InvaderActions = 6,
}
