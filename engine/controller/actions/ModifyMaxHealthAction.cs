/*
 * Changes the maximum health of a set of island pieces by one signed amount, then lets the rules
 * destroy those left without health. DoAction makes the change piece by piece; AfterAction builds
 * the destroy action from the same set and runs it, but only if the change succeeded.
 */
namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>Makes pieces tougher or weaker. Who has no health left then is destroyed.</summary>
public class ModifyMaxHealthAction(GameController gameController, BaseController? source, IEnumerable<IslandPieceController> piecesToModify, int healthModifier)
    : GameAction(gameController, source)
{
    /// <summary>
    /// Copied at construction, so a lazy or later altered sequence can't give DoAction and
    /// AfterAction different pieces.
    /// </summary>
    public IReadOnlyList<IslandPieceController> PiecesToModify { get; } = [.. piecesToModify];
    public int HealthModifier { get; } = healthModifier;
    public DestroyPiecesAction? DestroyPiecesAction { get; private set; }

    public override bool ShouldUseRoutines => false;
    public override bool ShouldCallAfterAction => true;

    public override void DoAction()
    {
        foreach (var piece in PiecesToModify)
            piece.ModifyMaxHealth(HealthModifier);
    }

    public override Routine AfterAction()
    {
        if (!IsSuccessful)
            yield break;

        // Stored before it runs, so its results can be read from this action afterwards; it stays
        // null if the change failed.
        DestroyPiecesAction = Rules.DestroyPiecesWithoutHealth(this, PiecesToModify);
        yield return Do(DestroyPiecesAction);
    }

    public override string ToFriendlyString(bool pastTense)
    {
        string pieces = PiecesToModify.Count == 0
            ? "There are no pieces to modify the health of!"
            : PiecesToModify.ToCommaList(selectPredicate: piece => piece.Identifier);

        return $"Modifying max health of {pieces} by {HealthModifier}";
    }

    public override string ToString() =>
        $"[{GetType().Name}: PiecesToModify:=[{PiecesToModify.ToCommaList(selectPredicate: piece => piece.Identifier)}] HealthModifier={HealthModifier}]";
}
