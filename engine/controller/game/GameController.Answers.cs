/*
 * Turns the activations that a selection prompt left in a list into the chosen card, piece,
 * location, spirit or land. Each DidSelect method asks its GetSelected partner and tests for null,
 * so the two cannot disagree. The prompt has to be finished first, as an unanswered one reads like
 * a skipped one.
 */
namespace Quillmarsh.Emberveil.Engine.Controller;

// Reading the answers from a list of results. Where there is no such prompt or it was skipped, nothing was selected.
public partial class GameController
{
    public bool DidSelectCard(List<SelectCardActivation> storedResults, int index = 0) => GetSelectedCard(storedResults, index) != null;

    /// <summary>
    /// An index outside the list gives null and does not throw, so an empty list is a valid
    /// argument. The list itself must not be null.
    /// </summary>
    public CardController? GetSelectedCard(List<SelectCardActivation> storedResults, int index = 0) => storedResults.ElementAtOrDefault(index)?.SelectedCard;

    public bool DidSelectPiece(List<SelectPieceActivation> storedResults, int index = 0) => GetSelectedPiece(storedResults, index) != null;

    public PieceController? GetSelectedPiece(List<SelectPieceActivation> storedResults, int index = 0) => storedResults.ElementAtOrDefault(index)?.SelectedPiece;

    public bool DidSelectLocation(List<SelectLocationActivation> storedResults, int index = 0) => GetSelectedLocation(storedResults, index) != null;

    public LocationController? GetSelectedLocation(List<SelectLocationActivation> storedResults, int index = 0) =>
        storedResults.ElementAtOrDefault(index)?.SelectedLocation;

    public bool DidSelectSpirit(List<SelectSpiritActivation> storedResults, int index = 0) => GetSelectedSpirit(storedResults, index) != null;

    public SpiritController? GetSelectedSpirit(List<SelectSpiritActivation> storedResults, int index = 0) =>
        storedResults.ElementAtOrDefault(index)?.SelectedSpirit;

    /// <summary>
    /// False as well when a location was chosen that is not a land, so DidSelectLocation can be
    /// true for the same results.
    /// </summary>
    public bool DidSelectLand(List<SelectLocationActivation> storedResults, int index = 0) => GetSelectedLand(storedResults, index) != null;

    public LandController? GetSelectedLand(List<SelectLocationActivation> storedResults, int index = 0) =>
        GetSelectedLocation(storedResults, index) as LandController;
}
