/*
 * Turns the result lists filled by prompts and actions into plain answers: whether something was
 * chosen, and what. A rule passes a list into a decision, lets it finish, and then reads the list
 * here. Empty lists, and prompts left without a choice, give false or null instead of an
 * exception. The last two methods test the exact class of an activation.
 */
namespace Quillmarsh.Emberveil.Engine.Controller;

// Reading the lists that decisions leave behind. Only the first prompt counts, unless an index is given.
public abstract partial class BaseController
{
    /// <summary>
    /// The pattern covers a null list, an empty list and a first prompt without a choice, all
    /// giving false. If the first prompt has no piece and the second has one, the answer is still
    /// false.
    /// </summary>
    public bool DidSelectPiece(List<SelectPieceActivation>? results) => results is [{ SelectedPiece: not null }, ..];

    public bool DidSelectPiece(SelectPieceActivation activation) => activation.SelectedPiece != null;

    /// <summary>
    /// Tests that a collection is there, not that it holds anything: an empty selection still
    /// counts as selected.
    /// </summary>
    public bool DidSelectPieces(List<SelectPiecesActivation>? results) => results is [{ SelectedPieces: not null }, ..];

    public bool DidSelectLocation(List<SelectLocationActivation>? results) => results is [{ SelectedLocation: not null }, ..];

    public bool DidGainPowerCard(List<GainPowerCardAction>? results) => GetGainedPowerCard(results) != null;

    public PowerCardController? GetGainedPowerCard(List<GainPowerCardAction>? results) => results?.FirstOrDefault()?.PowerCardBeingGained;

    /// <summary>
    /// Unlike DidSelectPiece this needs a list; null throws, while an empty list gives null.
    /// </summary>
    public PieceController? GetSelectedPiece(List<SelectPieceActivation> results) => results.FirstOrDefault()?.SelectedPiece;

    public IEnumerable<PieceController>? GetSelectedPieces(List<SelectPiecesActivation> results) => results.FirstOrDefault()?.SelectedPieces;

    /// <summary>
    /// False if any step on the way is null or if nothing was pushed. Without criteria a single
    /// pushed piece is enough.
    /// </summary>
    public bool DidPushPieces(List<PushPiecesActivation>? results, Func<PieceController, bool>? pieceCriteria = null) =>
        results?.FirstOrDefault()?.PiecesPushed?.Any(pieceCriteria ?? (_ => true)) == true;

    public IEnumerable<LandController>? GetLandsPushedInto(List<PushPiecesActivation>? results) => results?.FirstOrDefault()?.LandsPushedInto;

    /// <summary>
    /// An index outside the list gives null: with one prompt, index 0 reads it and index 1 finds
    /// nothing.
    /// </summary>
    public CardController? GetSelectedCard(List<SelectCardActivation> results, int index = 0) => results.ElementAtOrDefault(index)?.SelectedCard;

    public bool DidSelectCard(List<SelectCardActivation> results, int index = 0) => GetSelectedCard(results, index) != null;

    public LocationController? GetSelectedLocation(List<SelectLocationActivation> results, int index = 0) =>
        results.ElementAtOrDefault(index)?.SelectedLocation;

    /// <summary>
    /// The index is required here, so a call without one goes to the overload above, which also
    /// accepts a null list.
    /// </summary>
    public bool DidSelectLocation(List<SelectLocationActivation> results, int index) => GetSelectedLocation(results, index) != null;

    /// <summary>Derived classes are other kinds of prompt.</summary>
    public bool IsActivation<T>(Activation activation, Func<T, bool>? criteria = null)
        where T : Activation => activation.GetType() == typeof(T) && (criteria?.Invoke((T)activation) ?? true);

    /// <summary>
    /// T has no constraint, so the compiler allows the cast only by way of object. The exact type
    /// test before it keeps the cast from failing, and without criteria the type alone decides.
    /// </summary>
    public bool IsGameAction<T>(Activation action, Func<T, bool>? criteria = null) =>
        action.GetType() == typeof(T) && (criteria?.Invoke((T)(object)action) ?? true);
}
